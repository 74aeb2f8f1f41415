namespace Velmorin.Playthrough;

/// <summary>A player with exactly the fellows and things that a test names.</summary>
public abstract class FellowsTest : PeopleTest
{
    protected const string Info = "FellowInfoWindow/";

    protected FellowInfoWindow InfoWindow => Assert.IsType<FellowInfoWindow>(TopWindow);

    protected FellowOwnedData Tamsin => Profile.Fellows.Collection!.Single(fellow => fellow.Id == "tamsin");

    /// <summary>All limits below the level are broken.</summary>
    protected static FellowOwnedData At(int level, string id = "tamsin") => new() { Id = id, Level = level, LastLimitBreakLevel = (level - 1) / 10 * 10 };

    protected void StartWith(params FellowOwnedData[] fellows) => Start(profile => profile.Fellows.Collection = [.. fellows]);

    protected void Open(FellowInfoPageType page = FellowInfoPageType.LevelUp, string id = "tamsin") =>
        Show(new FellowInfoWindow.ShowData(id) { Page = page });
}
