/*
 * Turns gifts from the player's resources into intimacy or blessing power of one member. Gift
 * finds the member, takes the gifts, and then lets the two gift tables decide which fixed bonus
 * grows. The gain that Grant returns goes to quests and ratings through the local Report, while
 * the statistics are set from the new totals.
 */
using static System.FormattableString;

namespace Velmorin.SharedRules;

/// <summary>Gifts, which bring members closer or make their blessing stronger.</summary>
public sealed partial class FamilyModule
{
    internal void Gift(VelmorinGameProfile profile, FamilyGiftCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (!TryFind(profile, cmd.Id, out var member, out _)) return;
        // Paying comes before the grant, so a refused payment leaves the member and the statistics
        // as they were.
        if (!profile.TrySpendResource(cmd.GiftId, cmd.Count, rules, cmd))
        {
            LogUtil.LogError(this, Invariant($"Not enough gifts {cmd.GiftId}: {profile.GetResourceCount(cmd.GiftId, rules)}/{cmd.Count}"));
            return;
        }
        // What is in neither list is taken all the same, but changes nothing.
        var isIntimacy = GetIntimacyGifts(profile).TryGetValue(cmd.GiftId, out var points);
        // Intimacy wins when a gift is in both tables. For a gift in neither, the failed lookup
        // sets points to 0 and the intimacy branch grants 0. A gift worth 5 points given 3 times
        // asks for 15.
        if (isIntimacy || !GetBlessingPowerGifts(profile).TryGetValue(cmd.GiftId, out points))
        {
            var gain = member.FixedIntimacyBonus.Grant(GiftsBuffName, (decimal)points * cmd.Count);
            profile.Statistic.MaxIntimacyFamily = (ulong)GetTotalIntimacy(profile);
            Report(gain, QuestProgressTypes.FamilyIncreaseIntimacy, "intimacy");
        }
        else
        {
            var gain = member.FixedBlessingPowerBonus.Grant(GiftsBuffName, (decimal)points * cmd.Count);
            profile.Statistic.MaxBlessingFamily = (ulong)GetTotalBlessingPower(profile);
            Report(gain, QuestProgressTypes.FamilyIncreaseBlessing, "blessing");
        }
        rules.GoldCalculator.UpdateBuildingsCache(profile);
        // Counts gifts and not points, so gifts that bring no points are counted too.
        profile.Statistic.FamilyGiftTotal[member.Id] = profile.Statistic.FamilyGiftTotal.GetValueOrDefault(member.Id) + cmd.Count;
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.FamilyReceiveGift, cmd.Count);

        void Report(int gain, string questType, string ratingId)
        {
            profile.QuestsData.AddQuestProgressByType(questType, gain);
            profile.ReportRating(RatingProgressType.custom, ratingId, gain, rules, cmd);
        }
    }
}
