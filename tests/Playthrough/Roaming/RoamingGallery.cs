namespace Velmorin.Playthrough;

public sealed class RoamingGallery : VoyageTest
{
    RoamingEncounter Meeting(string id, int outcome = 0) => new(Player.Table<RoamingConfig>().Find(id)!, outcome, outcome);

    [Fact]
    public void Street()
    {
        Start(Sample.FirstHour);
        Show<RoamingWindow>();
        Keep(after: 1.4);
        Tap("RoamingWindow/roamingEncountersButton");
        Keep("encounters");
        Press(Key.Escape);
        Look(new RoamingQuickWindow.ShowData([Meeting("osric"), Meeting("rafe"), Meeting("sunniva"), Meeting("dario"), Meeting("kofi", 2)]), "quick");
        Look(new RoamingRewardWindow.ShowData(Meeting("bram")), "bond");
        Look(new RoamingRewardWindow.ShowData(Meeting("osric")), "gift");
        Look(new RoamingRewardWindow.ShowData(Meeting("kofi"), "tamsin"), "power");
        Look(new RoamingTryItOutWindow.ShowData(_ => { }, Meeting("dario").Row), "try-it-out");
        Look(new RoamingGivePowerWindow.ShowData(_ => { }), "give-power");
        Show<RoamingNextDateWindow>();
        Keep("next-date");
        Show(new RoamingBarWindow.ShowData((_, _) => { }, Meeting("joren").Row));
        Keep("bar-guests");
        Tap(All<BondCard>().First(card => card.Id == "bram"));
        Keep("bar-drinks");
    }

    void Look<T>(IShows<T> data, string name) where T : UIWindowBase
    {
        var window = Show(data);
        Keep(name, after: 1);
        Host.Run(() => Windows.Hide(window));
    }
}
