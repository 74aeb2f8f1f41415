namespace Velmorin.Playthrough;

/// <summary>A player with exactly the housemates and things that a test names.</summary>
public abstract class FamilyTest : PeopleTest
{
    protected const string House = "FamilyCollectionWindow/", Info = "FamilyInfoWindow/";

    protected FamilyOwnedData Amara => Profile.Family.Collection!.Single(member => member.Id == "amara");

    protected static FamilyOwnedData Housemate(string id = "amara", int intimacy = 0, FamilyBond bond = FamilyBond.Acquainted) =>
        new() { Id = id, Bond = bond, FixedIntimacyBonus = { ["Gifts"] = intimacy } };

    protected void StartWith(params FamilyOwnedData[] members) => Start(profile => profile.Family.Collection = [.. members]);

    protected FamilyInfoWindow Open(FamilyInfoPageType page, string id = "amara") => Show(new FamilyInfoWindow.ShowData(id) { Page = page });

    /// <summary>From the press to the result; says how many of the dates were announced as new.</summary>
    protected int SitThroughScenes()
    {
        var announced = 0;
        while (true)
        {
            Until(() => TopWindow is { IsAtRest: true } and (FamilyDateNewWindow or DialogueWindow or FamilyDateResultWindow), 10);
            if (TopWindow is FamilyDateResultWindow) return announced;
            if (TopWindow is FamilyDateNewWindow) announced++;
            Tap(TopWindow is DialogueWindow ? "DialogueWindow/SkipButton" : "FamilyDateNewWindow/closeButton");
        }
    }
}
