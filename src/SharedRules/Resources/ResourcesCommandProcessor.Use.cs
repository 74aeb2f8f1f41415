/*
 * Turns the use of a storage item into its effect on the profile. UseResource checks the count,
 * FindUse picks the effect and returns it as an action that hasn't run yet, then the items are
 * spent and the action runs. A null action means a refusal, and nothing is spent. FindUse tells
 * items apart by parts of their ids and of the ids they turn into, so the order of its tests
 * decides which effect wins. Effects that rest on chance advance the profile's seed once they are
 * applied.
 */
namespace Velmorin.SharedRules;

/// <summary>Using an item turns it into what it stands for.</summary>
public sealed partial class ResourcesCommandProcessor
{
    /// <summary>Older clients fill embassy slots without ambassadors too.</summary>
    static readonly Version SkipsEmptySlotsSince = new(1, 0, 77);

    /// <summary>Older clients don't count for quests whom a card hires.</summary>
    static readonly Version CountsHiredSince = new(1, 0, 72);

    /// <summary>One reward for each fellow who is drawn; none when the player has nobody of the item's temperament.</summary>
    public static List<RewardBase> DrawFellowBuffs(VelmorinGameProfile profile, ResourceConfigData item, ulong count, RulesHost rules) =>
    [
        .. FellowModule.GetFellowsThisCoreType(profile, item.exchange_resource_id, count, rules.FellowModule).GroupBy(id => id)
            .Select(draws => new RewardBase(RewardType.FellowBuff, draws.Key, (ulong)draws.Count() * item.exchange_resource_count_recieve[0])),
    ];

    /// <summary>What so many of an item would give a fellow or a housemate now; null when it raises nothing.</summary>
    public static RewardBase? GetGift(VelmorinGameProfile profile, ResourceConfigData item, ulong count, string characterId)
    {
        // Checked, so a product beyond the int range throws instead of wrapping; 3 items of 200
        // give 600. Whether the player owns the character is left to the caller.
        if (item.TurnsInto("fellow_power")) return new(RewardType.FellowBuff, characterId, checked((int)(count * item.exchange_resource_count_recieve[0])));
        // Intimacy wins when an item's targets hold both words.
        var type = item.TurnsInto("intimacy") ? RewardType.FamilyBuffIntimacy : item.TurnsInto("blessing") ? RewardType.FamilyBuffBlessing : null;
        return type is null ? null : new(type, characterId, FamilyModule.GetCountBuffGachapon(profile, item, count));
    }

    void UseResource(VelmorinGameProfile profile, UseResourceCommand cmd)
    {
        // Whatever can't be done turns out before the items are spent.
        if (HasEnough(profile, cmd.ResourceId, cmd.CountUse) && FindUse(profile, cmd) is { } use)
        {
            profile.SpendResource(cmd.ResourceId, cmd.CountUse, Rules, cmd);
            use();
        }
    }

    /// <summary>Null when the item can't be used now; the log says why.</summary>
    Action? FindUse(VelmorinGameProfile profile, UseResourceCommand cmd)
    {
        var (id, count) = (cmd.ResourceId, cmd.CountUse);
        // Tested before the lookup below, so this item needs no definition of its own.
        if (id == ResourcesUtils.RestoreEmbassyEnergy)
        {
            return cmd.IsAllSlots
                ? () => FillAllSlots(profile, count)
                : () => profile.Village.VillageEmbassySlots.FindAll(slot => slot.SlotId == cmd.Params1).ForEach(slot => AddEnergy(slot, count));
        }
        var item = Rules.ResourcesProvider.GetResource(profile, id) ?? throw new KeyNotFoundException($"There is no resource {id}.");
        var gain = item.exchange_resource_count_recieve;
        // Contains also catches longer ids built around the basic card's id. A card that is
        // combined skips this and the next test and is treated by what it turns into.
        if (!cmd.IsCombine && id.Contains(ResourcesUtils.BasicHireCard, StringComparison.Ordinal))
        {
            // Who is hired is settled before the card is spent; Hire then books the result. A card
            // without an exchange adds 0 employees.
            var hired = VillageUseItemsHelper.UseHireCardResult(profile, count);
            return () => Hire(profile, hired, gain.FirstOrDefault(), cmd);
        }
        if (!cmd.IsCombine && id is ResourcesUtils.BasicEarningCard or ResourcesUtils.EarningCard)
        {
            var seconds = VillageUseItemsHelper.GetEarningCardSeconds(item, count);
            return () =>
            {
                profile.AddResource(ResourcesUtils.Gold, VillageUseItemsHelper.UseEarningCardResult(profile, item, count), Rules, cmd);
                profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.EarningCardMinutes, seconds / 60);
            };
        }
        // Has to stand before the fellow_power test: an id such as "randomfellow_power" would
        // match both.
        if (item.TurnsInto("randomfellow"))
        {
            var rewards = DrawFellowBuffs(profile, item, count, Rules);
            // Throws before anything is spent, so the player keeps the item when no fellow fits.
            if (rewards.Count == 0)
            {
                throw new ArgumentOutOfRangeException($"unknown method output: randomfellow has type resource {item.id} and " +
                    $"{item.exchange_resource_id[0]} or  not fellow with this CoreType");
            }
            return () =>
            {
                Rules.RewardsApplier.ApplyRewards(profile, rewards, cmd);
                // The fellows were drawn from the present state of the profile; moving the seed
                // afterwards keeps the next item from repeating the draw.
                profile.AdvanceSeed();
            };
        }
        if (item.TurnsInto("fellow_power"))
        {
            // GetGift can't be null here, because fellow_power is the first thing it tests.
            return profile.HasFellow(cmd.StringParams1)
                ? Strengthen(GetGift(profile, item, count, cmd.StringParams1)!)
                : Refuse($"Dont have such a \"{cmd.StringParams1}\"!");
        }
        if (item.TurnsInto("fellow_id")) return ExchangeCharacter("fellows", "Fellow", RewardType.Fellow, Rules.FellowModule.CanBeExchanged);
        if (item.TurnsInto("family_id")) return ExchangeCharacter("family", "Family", RewardType.Family, Rules.FamilyModule.CanBeExchanged);
        // "family_" is also part of "family_id", so the exchange for a family member must be
        // tested first.
        if (item.TurnsInto("family_") && !item.TurnsInto("randomfamily"))
        {
            if (GetGift(profile, item, count, cmd.StringParams1) is not { } gift) return () => { };
            return profile.HasFamily(cmd.StringParams1)
                ? Strengthen(gift)
                : Refuse($"No owned data for \"{cmd.StringParams1}\" in profile!");
        }
        // Such items go through UseSelectCommand, which carries the choice.
        if (item.HasChoice) return Refuse($"What {id} turns into has to be chosen");
        if (item.exchange_resource_id is [{ Length: > 0 }, ..])
        {
            // Multiplies before it divides: 25 items at a price of 10 and a gain of 3 give 75 / 10
            // = 7. A price of 0 gives 0.
            var resources = item.Exchange(count);
            return () => Add(profile, resources, cmd);
        }
        return Refuse($"Unknown resource id: {id}");

        Action Strengthen(RewardBase gift) => () => Rules.RewardsApplier.ApplyRewards(profile, gift, cmd);

        Action? ExchangeCharacter(string characters, string character, string rewardType, Func<string, VelmorinGameProfile, bool> canBeExchanged)
        {
            // Splits at the first underscore alone, so "card_ann_b" yields "ann_b". An id without
            // an underscore is refused.
            if (id.Split('_', 2) is not [_, var characterId]) return Refuse($"Can't exchange resource {id} for {characters}!");
            if (!canBeExchanged(characterId, profile))
            {
                return Refuse($"{character} {characterId} isn't exchangeable or already is in collection!");
            }
            // The count has to reach the price, but a larger one still grants a single character.
            return count < item.exchange_resource_price
                ? Refuse($"{character} {characterId} needs {item.exchange_resource_price} of {id}, not {count}")
                : () => Rules.RewardsApplier.ApplyRewards(profile, new RewardBase(rewardType, characterId, 1), cmd);
        }

        // Returns null so that a branch can log and refuse in one expression. The log names
        // UseResource, whichever branch refused.
        Action? Refuse(string reason)
        {
            LogUtil.LogError(this, reason, memberName: nameof(UseResource));
            return null;
        }
    }

    void Hire(VelmorinGameProfile profile, List<VillageHireCardResult> hired, ulong employeesOfCard, CommandDataBase cmd)
    {
        foreach (var (type, cards) in hired)
        {
            // With 5 employees a card, 3 cards add 15. The building must exist in the village, or
            // this throws.
            profile.Village.FindBuilding(type)!.employeeCount += (int)(employeesOfCard * cards);
            if (profile.Profile.ApplicationVersion >= CountsHiredSince)
            {
                profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.HireEmployees, employeesOfCard * cards);
            }
        }
        profile.AdvanceSeed();
        // Once after the loop, so that the income is worked out with all the new employees in
        // place.
        Rules.GoldCalculator.RefreshBuildingsIncome(profile, cmd);
    }

    /// <summary>Gives each group of ambassadors what it needs for its graduation, as far as it goes.</summary>
    void FillAllSlots(VelmorinGameProfile profile, ulong energy)
    {
        var embassy = Rules.Config<EmbassyRewardsConfigDataProvider>(profile).embassyConfig;
        foreach (var slot in profile.Village.VillageEmbassySlots)
        {
            if (slot.Ids.Count == 0 && profile.Profile.ApplicationVersion >= SkipsEmptySlotsSince) continue;
            // A slot with more than one ambassador needs double. With a target of 100, a progress
            // of 40 and two ambassadors the need is 120; a slot that holds 50 then takes 70.
            var need = (embassy[slot.Rarity].education_target - slot.Progress) * (slot.Ids.Count > 1 ? 2 : 1);
            // The floor of 0 matters: a slot with more than it needs would otherwise give a
            // negative number, which becomes huge as a ulong.
            var added = Math.Min(energy, (ulong)Math.Max(need - slot.Energy, 0));
            AddEnergy(slot, added);
            // Slots are served in list order, so later ones get what earlier ones left, possibly
            // 0.
            energy -= added;
        }
    }

    /// <summary>
    /// Adds no more than the room left below int.MaxValue, so the sum can't overflow. A slot at 10
    /// takes at most 2147483637.
    /// </summary>
    static void AddEnergy(VillageEmbassySlotServerData slot, ulong energy) =>
        slot.Energy += (int)Math.Min(energy, (ulong)(int.MaxValue - Math.Max(slot.Energy, 0)));
}
