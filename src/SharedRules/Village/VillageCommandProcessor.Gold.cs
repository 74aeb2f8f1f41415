/*
 * Pays gold into the profile for commands that carry a client time. Each handler first passes the
 * command to ClientTimeIsValid, then measures the time against a stamp stored in the profile, adds
 * the gold and moves the stamp on. Production and offline rewards share LastProducedGoldTime, so a
 * span paid by one is not paid again by the other; farm taps keep a stamp of their own.
 */
namespace Velmorin.SharedRules;

/// <summary>Gold that the village pays: every second, after an absence, and for a tap on the farm.</summary>
public sealed partial class VillageCommandProcessor
{
    const float ClaimFarmGoldPeriod = 0.3f;
    const float ClaimFarmGoldPeriodDiff = 0.1f;

    /// <summary>A player who converts sooner is of no interest to the advertiser.</summary>
    static readonly TimeSpan offerwallDelay = TimeSpan.FromHours(3);

    /// <summary>
    /// The first tap passes because no stamp exists yet. Later ones need more than 0.3 + 0.1 = 0.4
    /// seconds since the last paid tap: 0.5 passes, 0.3 does not.
    /// </summary>
    public static bool CanCollectFromFarm(VelmorinGameProfile profile, CollectResourceFromFarmCommand cmd) =>
        profile.Village.LastCollectFromFarmDateTime is not { Length: > 0 } last
        || (cmd.ClientUtcDateTime.ToDateTimeISOFormat() - last.ToDateTimeISOFormat()).TotalSeconds > ClaimFarmGoldPeriod + ClaimFarmGoldPeriodDiff;

    void ProduceGold(VelmorinGameProfile profile, ProduceGoldCommand cmd)
    {
        ClientTimeIsValid(profile, cmd);
        var now = cmd.ClientUtcDateTime.ToDateTimeISOFormat();
        // A new player's first seconds may come together.
        var last = profile.Resources.LastProducedGoldTime is { Length: > 0 } time
            ? time.ToDateTimeISOFormat()
            : profile.Profile.AccountCreatedTime.ToDateTimeISOFormat().AddMinutes(-1);
        // Count is the number of seconds claimed, and a tenth of it is tolerated: a claim of 60
        // needs at least 54 seconds since the last stamp. A refusal leaves the stamp where it was.
        if ((now - last).TotalSeconds < cmd.Count * 0.9f)
        {
            Refuse("[ProduceGold] Client time is too close to last gold production time: " +
                $"{now.ToISOFormat()} - {last.ToISOFormat()}");
            return;
        }
        var income = GoldCalculator.GetTotalGoldIncomeValue(profile) + GoldCalculator.GetFarmAutoTapIncomeValue(profile, Rules);
        // A claim longer than the offline maximum is paid only up to that maximum.
        var seconds = Math.Min(cmd.Count, (ulong)GoldCalculator.GetOfflineRewardMaxTime(profile, Rules, now));
        profile.AddResource(ResourcesUtils.Gold, seconds * income, Rules, cmd);
        // The stamp moves to the command's time, not by the seconds paid, so seconds cut off above
        // are not paid later.
        profile.Resources.LastProducedGoldTime = cmd.ClientUtcDateTime;
        ReportOfferwall(profile, now);
    }

    void ApplyOfflineRewards(VelmorinGameProfile profile, ApplyOfflineRewardsCommand cmd)
    {
        ClientTimeIsValid(profile, cmd);
        // Even an absence of no time pays a second, but each time only once.
        if (profile.Village.LastOfflineRewardsDateTime == cmd.ClientUtcDateTime) return;
        if (Rules.GoldCalculator.CalculateOfflineGoldRewards(profile, cmd.ClientUtcDateTime.ToDateTimeISOFormat(),
            profile.Resources.LastProducedGoldTime.ToDateTimeISOFormat(), out var gold))
        {
            profile.AddResource(ResourcesUtils.Gold, gold, Rules, cmd);
            // Both stamps move together: the first ends the span that is paid, the second lets the
            // check above recognise a repeated command. When no reward is calculated, neither
            // moves.
            profile.Resources.LastProducedGoldTime = profile.Village.LastOfflineRewardsDateTime = cmd.ClientUtcDateTime;
        }
    }

    void CollectResourceFromFarm(VelmorinGameProfile profile, CollectResourceFromFarmCommand cmd)
    {
        ClientTimeIsValid(profile, cmd);
        var farm = BuildingOf(profile, VillageBuildingType.FishFarm);
        var income = ConfigOf(profile, VillageBuildingType.FishFarm).GetEmployeeIncome(farm.level);
        if (!CanCollectFromFarm(profile, cmd))
        {
            Refuse("[CollectResourceFromFarm] Player doesn't have enough time to collect resource from farm");
            return;
        }
        profile.Village.LastCollectFromFarmDateTime = cmd.ClientUtcDateTime;
        profile.AddResource(ResourcesUtils.Gold, (ulong)income, Rules, cmd);
        profile.Statistic.CollectResourceFromFarmTotal++;
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.CollectResourceFromFarm, 1);
    }

    /// <summary>Tells the advertiser who brought the player that he stayed. A report that fails is sent again later.</summary>
    void ReportOfferwall(VelmorinGameProfile profile, DateTime now)
    {
        var player = profile.Profile;
        if (!player.IsConvertedInfoSaved && player.QueryParams is { Count: > 1 } parameters && parameters.ContainsKey("offerid") &&
            now - player.AccountCreatedTime.ToDateTimeISOFormat() > offerwallDelay)
        {
            // Set before the send, so that gold produced while the report is under way does not
            // send another. The callback then stores the real result, and false lets a later
            // production try again.
            player.IsConvertedInfoSaved = true;
            Rules.AnalyticsService.SendOfferwallAsync(parameters, isSaved => player.IsConvertedInfoSaved = isSaved);
        }
    }
}
