/*
 * Builds the profile of a player who has none yet. CreateDefaultProfile takes the time, draws a
 * redeem code that the caller's check reports as unused, and fills in the sections whose start
 * values differ from their own defaults. The finished object is returned; nothing is stored here.
 */
namespace Velmorin.SharedRules;

public sealed class VelmorinGameProfileCreator : GameProfileCreator
{
    /// <summary>
    /// Drawn codes hold letters only, so this one, all digits, can never collide with them.
    /// </summary>
    const string FixedRedeem = "285113";
    const string RedeemLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";

    public override Type GetProfileType() => typeof(VelmorinGameProfile);

    /// <summary>The sections begin as their records are made; what differs from that stands here.</summary>
    public override async Task<UserProfile> CreateDefaultProfile(Guid userId, string serverName, string clientVersion,
        string clientConfigHash, string rawUserId, IReadOnlyDictionary<string, string>? queryParams,
        Func<string, Task<bool>> profileIdExistsAsync, bool isProductionServer, string platform)
    {
        // Read once, so that the account's creation and its last command begin at the same moment.
        var now = RulesClock.TimeOfDay.ToISOFormat();
        // Braces without "new" set members of the sections that the profile has already made, so
        // what isn't named keeps its default. A null queryParams becomes an empty map.
        return new VelmorinGameProfile
        {
            _id = userId,
            PlayerRedeem = userId == Guid.Empty ? FixedRedeem : await GenerateUniquePlayerRedeem(profileIdExistsAsync),
            ConfigsHash = clientConfigHash,
            ServerName = serverName,
            Profile =
            {
                Version = clientVersion,
                LastClaimedUpdateGameRewardVersion = clientVersion,
                QuilloraRawUserId = rawUserId,
                LastClaimedDailyProfileReward = DateTime.MinValue.ToISOFormat(),
                LastCommandTime = now,
                AccountCreatedTime = now,
                IsQA = !isProductionServer,
                QueryParams = new SortedTextMap<string>(queryParams ?? new Dictionary<string, string>()),
                LastPlatform = platform,
            },
            Village = { VillageQuestId = { ["village"] = 1 } },
            Fellows = { Collection = [] },
            Family = { Collection = [] },
            CharacterCustomization = { Settings = { ["Dirodevad"] = CharacterCustomizationUtils.DefaultCustomizationSetting() } },
            Stage = { stage_num = 1, inner_id = 1 },
            PvPData = { CounterLevel = 1, LastClaimTime = DateTime.MinValue.ToISOFormat() },
        };
    }

    /// <summary>
    /// Draws until the check answers false, so a check that always answers true never lets it end.
    /// Six letters out of 26 give 308,915,776 codes.
    /// </summary>
    public static async Task<string> GenerateUniquePlayerRedeem(Func<string, Task<bool>> playerRedeemExistsAsync)
    {
        while (true)
        {
            // The one draw that the client never repeats: it happens on the server before the profile exists.
            var redeem = System.Security.Cryptography.RandomNumberGenerator.GetString(RedeemLetters, 6);
            if (!await playerRedeemExistsAsync(redeem)) return redeem;
        }
    }
}
