/*
 * Pins how reward lists are read from text and added up. Rewards come either from three parallel
 * comma lists for type, id and value, or from one line with semicolons between them. The tests
 * compare them through Text, which relies on a reward printing as type,id,value.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class RewardBaseTests
{
    static string Text(IEnumerable<RewardBase> rewards) => string.Join(";", rewards);

    /// <summary>
    /// Spaces around the entries are trimmed. Three empty columns give one blank reward, which
    /// prints as ",,", and not an empty list.
    /// </summary>
    [Fact]
    public void Lists_side_by_side()
    {
        var row = Sheet.Parse("Shops.csv", """
            reward_type,reward_id,reward_value,premium_reward_type,premium_reward_id,premium_reward_value
            "resource, fellow","gems,f02 ","50,1",,,
            """).Rows[0];

        Assert.Equal("resource,gems,50;fellow,f02,1", Text(row.Rewards()));
        Assert.Equal(",,", Text(row.Rewards("premium_")));
        Assert.Equal("resource,gold,5;resource,gems,7", Text(RewardBase.CreateResourceRewards("gold,gems", "5,7")));
        Assert.True(row.Rewards().IsEqual(row.Rewards()));
        Assert.False(row.Rewards().IsEqual([row.Rewards()[0]]));
    }

    /// <summary>
    /// Too few ids are logged and thrown, whereas a surplus value is only logged and the one
    /// matching reward is kept. An empty id is an error once a type is given.
    /// </summary>
    [Fact]
    public void Lists_that_don_t_fit_together()
    {
        using var log = RecordingLog.Start();

        Assert.ThrowsAny<Exception>(() => RewardBase.CreateRewards("resource,fellow", "gems", "1,1"));
        Assert.Equal("[RewardBase] CreateRewards: reward_type count (2) != reward_id count (1). reward_type:resource,fellow, rewardIds:gems",
            Assert.Single(log.Errors));
        Assert.Single(RewardBase.CreateRewards("resource", "gems", "1,2"));
        Assert.EndsWith("reward_value count (2). reward_type:resource, rewardIds:1,2", log.Errors.Last());
        Assert.Equal("not correct (empty) reward_id for reward_type resource",
            Assert.Throws<ArgumentException>(() => RewardBase.CreateRewards("resource", "", "1")).Message);
    }

    /// <summary>
    /// A part with two fields is logged and skipped; the rewards around it survive.
    /// </summary>
    [Fact]
    public void A_line_of_rewards()
    {
        using var log = RecordingLog.Start();

        Assert.Equal("resource,gems,10;fellow,f02,1", Text(RewardBase.ParseRewardsLine("resource, gems,10;gold,5;fellow,f02,1")));
        Assert.Equal("[RewardBase] ParseRewardsLine: Invalid reward: gold,5", Assert.Single(log.Errors));
        Assert.Empty(RewardBase.ParseRewardsLine(""));
    }

    /// <summary>
    /// Gold adds up to 5 + 7 = 12. The null and the value "many" add nothing, and "Gold" stays
    /// apart because ids are case-sensitive. Results keep the order of first appearance.
    /// </summary>
    [Fact]
    public void Adding_up()
    {
        RewardBase gold = new("resource", "gold", 5);

        var combined = RewardBase.CombineRewards([gold, null, new("resource", "gems", 1UL), new("resource", "gold", 7),
            new("resource", "Gold", 1), new("resource", "gold", "many")]);

        Assert.Equal("resource,gold,12;resource,gems,1;resource,Gold,1", Text(combined));
        // The sum goes into a new reward, so the one passed in keeps its 5.
        Assert.Equal("5", gold.RewardValue);
        Assert.Empty(RewardBase.CombineRewards(null));
    }
}
