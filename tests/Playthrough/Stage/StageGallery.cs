namespace Velmorin.Playthrough;

public sealed class StageGallery : VoyageTest
{
    [Fact]
    public void Voyage()
    {
        Start(Sample.Veteran);
        Show<StageWindow>(hideOtherWindows: true);
        Give("gold", 1_000_000_000_000);
        Tap(Go);
        Keep(after: 0.4);
        LetWait("evteam_race", "evquiz_gull", "evgift_bottle");
        Tap("StageWindow/fullAutoButton");
        Tap("StageFullAutoWindow/goldBoosts/plusButton");
        Keep("full-auto");
        Press(Key.Escape);
        Tap("StageWindow/eventsButton");
        Keep("events");
        TapFirst("selectButton");
        Tap(All<FellowPreview>()[2]);
        Keep("fellows");
        Tap("StageEventFellowsWindow/quickAssignButton");
        Press(Key.Enter);
        Keep("result", after: 0.8);
        Press(Key.Enter);
        TapFirst("selectButton");
        Keep("question");
    }

    [Theory]
    [InlineData(2)]
    [InlineData(6)]
    public void Few_to_choose_from(int fellows)
    {
        Start(Sample.Veteran, (profile, _) => profile.Fellows.Collection!.RemoveRange(fellows, profile.Fellows.Collection.Count - fellows));
        Show<StageWindow>(hideOtherWindows: true);
        LetWait("evteam_race");
        Tap("StageWindow/eventsButton");
        TapFirst("selectButton");
        Tap(All<FellowPreview>()[0]);
        Assert.Equal((fellows, false), (All<FellowPreview>().Count, Sees("StageEventFellowsWindow/filter")));
        Keep($"fellows-{fellows}");
    }

    [Fact]
    public void Negotiation()
    {
        Start(Sample.FirstHour);
        PutShipAt(20);
        SetPower(88);
        Give("gold", 1_000_000_000);
        Show<StageNegotiateWindow>();
        Tap("StageNegotiateWindow/goldBoostButton");
        Keep();
        Tap("StageNegotiateWindow/goldBoostButton");
        Press(Key.Enter);
        Until(IsShown<StageNegotiateRewardsWindow>);
        Keep("agreed", after: 1);
    }
}
