namespace Velmorin.SharedRules.Tests;

/// <summary>What the rows of stages and walks need beyond the things that their cells name.</summary>
public sealed class JourneySheetsTests
{
    static readonly Dictionary<string, string> english = Table<LanguageDataProvider>().translations["English"].Value;

    static T Table<T>() where T : IConfigDataProvider => TestContent.Sheets.GetConfigDataProvider<T>();

    [Fact]
    public void Every_event_can_be_won_and_told() => Assert.All(Table<StageRandomEventsConfigProvider>().stageEventsEvents.Values, row =>
    {
        Assert.All([row.WinReward, row.LoseReward], reward => Assert.True(ulong.TryParse(reward.RewardValue, out _)));
        if (row.Type == StageRandomEventType.reward) return;

        string[] texts = row.Type == StageRandomEventType.question ? ["win_result", "lose_result", "win_choice", "lose_choice"] : ["win_result", "lose_result"];
        Assert.All(texts, text => Assert.Contains($"#stage_event_{row.Id}_{text}", english.Keys));
        if (row.Type == StageRandomEventType.question)
        {
            Assert.Matches("^[12]$", row.Specific);
            return;
        }

        var request = StageFellowsRequest.Parse(Table<FellowDataProvider>(), row.Specific);
        Assert.InRange(request.Count, 1, Table<FellowDataProvider>().FellowDictionary.Values.Count(fellow => fellow.Type == request.Type));
    });

    [Fact]
    public void Every_walk_has_its_amounts_and_every_bond_a_family_member() => Assert.All(Table<RoamingConfig>().roamings, row =>
    {
        Assert.NotEmpty(row.random_rewards);
        Assert.NotEmpty(row.random_rewards_value);
        Assert.Contains(row.random_rewards_weights.Count, new[] { 0, row.random_rewards.Count });
        if (!row.random_rewards.Contains(RoamingCommandProcessor.RoamingTypeBound) && !row.has_in_bar) return;

        Assert.InRange(row.random_rewards.IndexOf(RoamingCommandProcessor.RoamingTypeBound), 0, row.random_rewards_value.Count - 1);
        Assert.NotNull(Table<FamilyDataProvider>().GetConfigData(row.id));
        Assert.All(["#bound", $"#{row.id}_bound_description_bar"], key => Assert.Contains(key, english.Keys));
    });
}
