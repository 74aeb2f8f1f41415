/*
 * Reads login calendars from their sheet, one row to a calendar, and keys them by id. The
 * constructor of a row parses its three reward columns into numbered days, matching the columns by
 * position. Day numbers are taken from the type column; those in the other two are skipped.
 */
namespace Velmorin.SharedRules;

/// <summary>The calendars that pay for coming back.</summary>
public sealed class LoginBonusConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<string, LoginBonusConfigData> LoginBonuses = [];

    public override string SheetName => "LoginBonus";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        LoginBonuses = data.ById(row => new LoginBonusConfigData(row));
    }
}

public sealed class LoginBonusConfigData(SheetRow row) : ActivityBoundConfigData(row)
{
    public readonly int limit = row.Int("limit");
    public readonly BinaryQuest UnlockData = row.Unlock();
    public readonly List<LoginBonusRewards> rewards =
        row.Read("reward_type", types => LoginBonusRewards.Parse(types, row.Text("reward_id"), row.Text("reward_value")));

    /// <param name="Day">Counted from 1.</param>
    public sealed record LoginBonusRewards(ulong Day, List<RewardBase> Rewards)
    {
        /// <summary>Reads "1:resource;2:fellow", "1:gems;2:linh" and "1:50;2:1" side by side.</summary>
        public static List<LoginBonusRewards> Parse(string reward_type, string reward_id, string reward_value)
        {
            var (types, ids, values) = (reward_type.Split(';'), reward_id.Split(';'), reward_value.Split(';'));
            // A mismatch is logged and parsing goes on: with fewer ids or values than types the
            // indexing below throws, while surplus entries are not read.
            if (types.Length != ids.Length || ids.Length != values.Length)
            {
                LogUtil.LogError(nameof(LoginBonusRewards),
                    "LoginBonusConfigData: reward_type.Length != reward_id.Length || reward_id.Length != reward_value.Length. " +
                    $"reward_type: {reward_type}, reward_id: {reward_id}, reward_value: {reward_value}");
            }
            // The columns of the example above give day 1 with resource, gems, 50 and day 2 with
            // fellow, linh, 1. ToList runs the parsing now, so a malformed entry fails while the
            // config loads and not at a claim.
            return types.Select((type, i) => new LoginBonusRewards(
                ulong.Parse(type.Split(':')[0], CultureInfo.InvariantCulture),
                RewardBase.CreateRewards(AfterDay(type), AfterDay(ids[i]), AfterDay(values[i])))).ToList();

            // An entry without a colon throws here, and text after a second colon is dropped.
            static string AfterDay(string entry) => entry.Split(':')[1];
        }
    }
}
