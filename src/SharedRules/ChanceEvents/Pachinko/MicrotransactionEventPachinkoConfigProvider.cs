/*
 * Turns sheet rows into pachinko reward sets. The base class reads the id, skips duplicates and
 * calls Read, which hands the list columns to parsers for their entries. Entries are split at ";"
 * and their fields at ":"; one with the wrong number of fields is logged and left out, while the
 * rest of the row stays. A missing or invalid gold price or daily roll count leaves out the whole
 * row.
 */
using Tier = Velmorin.SharedRules.MicrotransactionEventPachinkoFinalRewardTier;
using TileType = Velmorin.SharedRules.MicrotransactionEventPachinkoField.TileType;

namespace Velmorin.SharedRules;

/// <summary>What lies on the pachinko board and at its foot.</summary>
public sealed class MicrotransactionEventPachinkoConfigProvider : RewardSetsConfigProvider<MicrotransactionEventPachinkoConfigData>
{
    public override string SheetName => "MicrotransactionEventPachinko";

    private protected override MicrotransactionEventPachinkoConfigData? Read(int id, RewardSetRow row)
    {
        // Later draws go by this order, so special rewards stay ahead of ultra rare ones although
        // the enum ranks them the other way.
        List<MicrotransactionEventPachinkoFinalRewardData> finals =
        [
            .. Finals(row, "final_rewards_common", Tier.Common), .. Finals(row, "final_rewards_rare", Tier.Rare),
            .. Finals(row, "final_rewards_special", Tier.Special), .. Finals(row, "final_rewards_ultrarare", Tier.UltraRare),
        ];
        var (tiles, permanent) = (Tiles(row, "field_tiles"), Tiles(row, "permanent_field_tiles"));
        // The cell gives the select weight first, the constructor takes it last: "a,b,1:3:7"
        // becomes WeightSelect 3 and WeightField 7.
        var additional = row.Entries("additional_field_tiles", entry => Parts(entry) is [var reward, var select, var weight]
            ? new MicrotransactionEventPachinkoAdditionalFieldTileData(RewardSetRow.Reward(reward), SheetRow.NumberOrZero(weight), SheetRow.NumberOrZero(select))
            : null, "invalid additional field tile format!");
        var pity = row.Entries("pity_rewards", RewardSetRow.Guarantee, "invalid guaranteed reward format!");
        if (!row.TryNumber("roll_price_gold", out ulong price) || !row.TryNumber("daily_gold_rolls", out int rolls)) return null;
        return new()
        {
            Id = id,
            FinalRewards = finals,
            FieldTiles = tiles,
            PermanentFieldTiles = permanent,
            AdditionalFieldTiles = additional,
            RollPriceGold = price,
            DailyGoldRolls = rolls,
            PityRewards = pity,
        };
    }

    static List<MicrotransactionEventPachinkoFinalRewardData> Finals(RewardSetRow row, string column, Tier tier) =>
        row.Entries(column, entry => Parts(entry) is [var reward, var item, var gold]
            ? new MicrotransactionEventPachinkoFinalRewardData(tier, RewardSetRow.Reward(reward), SheetRow.NumberOrZero(item), SheetRow.NumberOrZero(gold))
            : null, "invalid final reward format!");

    /// <summary>
    /// The "empty" case must come first, since "empty:5" also fits the reward form and Reward would
    /// throw on it.
    /// </summary>
    static List<MicrotransactionEventPachinkoFieldTileData> Tiles(RewardSetRow row, string column) =>
        row.Entries<MicrotransactionEventPachinkoFieldTileData>(column, entry => Parts(entry) switch
        {
            ["empty", var weight] => new(TileType.Empty, null, SheetRow.NumberOrZero(weight)),
            [var reward, var weight] => new(TileType.Reward, RewardSetRow.Reward(reward), SheetRow.NumberOrZero(weight)),
            _ => null,
        }, "invalid field tile format \"{0}\"!");

    static string[] Parts(string entry) => entry.Split(':', StringSplitOptions.TrimEntries);
}
