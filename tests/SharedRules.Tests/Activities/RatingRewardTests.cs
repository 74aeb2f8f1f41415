/*
 * Checks which reward a place in a rating earns, how a faulty config row is reported, and when a
 * reward can be claimed. The first two tests only read a config sheet built in memory. The last
 * one plays claim commands through a DualRun, which it moves into the claim phase before it sets
 * the player's place.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class RatingRewardTests
{
    const string Rush = "ranking_rush_stage";
    const int RushRating = 3;

    /// <summary>
    /// The fallback goes by the places and not by the order of the list: place 50 with "4-10,1-3"
    /// gets "4-10". A gap falls back in the same way, so place 7 with "1-5,11-20" gets "11-20".
    /// </summary>
    [Theory]
    [InlineData("1-1,2-3,4-10", 1, "1")]
    [InlineData("1-1,2-3,4-10", 3, "2-3")]
    [InlineData("1-1,2-3,4-10", 11, "4-10")]
    [InlineData("1-5,11-20", 7, "11-20")]
    [InlineData("4-10,1-3", 50, "4-10")]
    [InlineData("4-10,1-10", 11, "4-10")]
    [InlineData("", 1, null)]
    public void A_place_earns_what_its_range_does_or_else_the_last(string ranges, int place, string? range)
    {
        // Without RemoveEmptyEntries the empty case would hand an empty piece to int.Parse, which
        // throws; with it the sheet simply has no ranges.
        var entries = ranges.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(text => text.Split('-').Select(int.Parse).ToArray())
            .Select(places => new RatingRewardRangeEntry { startPlace = places[0], endPlace = places[1] }).ToList();
        // The range's own text serves as the reward id, so the assertion can read from the reward
        // which range was picked.
        foreach (var entry in entries) entry.rewards.Add(new RewardBase("resource", entry.GetRangeText(), 1));
        var sheet = ActivitySheets.Ratings("rewards=" + RulesJson.Write(new RatingRewardsConfig { ranges = entries }));

        Assert.Equal(range, sheet.GetRewardsForPlace(1, place).SingleOrDefault()?.RewardId);
    }

    /// <summary>
    /// The expected id is the character after "id=", so these rows must begin with a one-digit id.
    /// </summary>
    [Theory]
    [InlineData("id=1")]
    [InlineData("id=2 rating_type=custom")]
    [InlineData("id=2 rewards={")]
    public void A_faulty_row_is_named(string row) => Assert.StartsWith($"[RatingRewardsConfigProvider] Failed to parse id:[{row[3]}] exception:",
        Assert.Throws<SheetException>(() => ActivitySheets.Ratings("rating_type=CUSTOM:a:b", row)).Message);

    [Fact]
    public void A_place_is_paid_once_in_the_claim_phase_of_its_own_event()
    {
        var run = new DualRun().StartActivity(Rush);
        run.AssertRefused(Claim(run), "is not in its claim phase");
        run.WaitForClaimPhase(Rush).AssertRefused(Claim(run, rating: 1), "is not in its claim phase");
        // No claim was made yet: TestEvents reports a value that is not a valid place as already
        // claimed.
        run.ChangeEvents(events => events.Place = int.MaxValue).AssertRefused(Claim(run), "already claimed");

        // Place 3 is paid by the first claim only, so the 150 gems below would be more if the
        // second one went through.
        run.ChangeEvents(events => events.Place = 3).Run(Claim(run)).AssertRefused(Claim(run), "already claimed");

        Assert.Equal(150UL, run.Profile.GetResourceCount("gems", run.Rules));
    }

    static ClaimRatingRewardsCommand Claim(DualRun run, int rating = RushRating) => new() { ActivityGuid = run.GuidOf(Rush), RatingId = rating };
}
