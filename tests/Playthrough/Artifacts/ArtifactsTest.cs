/*
 * Sets up the state that the artifact tests start from and names the controls they tap. Skill and
 * Piece build server data, StartOwning puts it into a new profile, and OpenPages shows one of the
 * pieces. Owned then reads the result back from the profile by uid.
 */
namespace Velmorin.Playthrough;

/// <summary>A player with Tamsin, who is diligent, Kofi, and exactly the artifacts that a test names.</summary>
public abstract class ArtifactsTest : FellowsTest
{
    protected const string Window = "FellowArtifactsWindow/", Pedestal = Window + "artifactContainer/", Pages = Window + "artifactUpgradeContainer/";
    protected const string Skills = Pages + "skillsPage/", Yes = "TwoButtonsWindow/rightConfirmButton", No = "TwoButtonsWindow/leftCancelButton";
    protected const string Polish = ResourcesUtils.ArtifactUpgradeResource, Salt = ResourcesUtils.ArtifactAwakenResource;
    protected const string Flux = ResourcesUtils.ArtifactAdvancedEnhanceResource;
    protected const CoreType Hers = CoreType.Diligent, Other = CoreType.Brave;

    /// <summary>
    /// Without the last two arguments no result is waiting, which is written as type No with value
    /// 0.
    /// </summary>
    protected static ArtifactEnhanceServerData Skill(CoreType type, int value, CoreType waiting = CoreType.No, int waitingValue = 0) =>
        new() { CoreType = type, Value = value, LastCoreTypeResult = waiting, LastValueResult = waitingValue };

    /// <summary>
    /// A piece named without skills gets one, Diligent 1.
    /// </summary>
    protected static OwnedArtifactData Piece(string uid, string id, int level = 1, string wearer = "", params ArtifactEnhanceServerData[] skills) =>
        new() { UId = uid, Id = id, Level = level, OwnerFellowId = wearer, Skills = skills.Length > 0 ? [.. skills] : [Skill(Hers, 1)] };

    protected void StartOwning(params OwnedArtifactData[] artifacts) => Start(profile =>
    {
        profile.Fellows.Collection = [At(5), At(5, "kofi")];
        profile.Artifacts.OwnedArtifacts = [.. artifacts];
        // Counts kinds, not pieces: two lanterns add one id.
        profile.Statistic.ArtifactUniqueTotal = [.. artifacts.Select(artifact => artifact.Id).Distinct()];
    });

    /// <summary>
    /// Throws when the uid is missing or occurs twice, so a test must give each piece its own.
    /// </summary>
    protected OwnedArtifactData Owned(string uid) => Profile.Artifacts.OwnedArtifacts.Single(artifact => artifact.UId == uid);

    protected void OpenPages(string uid) => Show(FellowArtifactsWindow.ShowData.Of(ArtifactItem.AllOwned(Player).Single(artifact => artifact.UId == uid)));

    /// <summary>
    /// Looks for dots anywhere under the path, not only on the control itself.
    /// </summary>
    protected bool HasDot(string path) => All<NotificationDot>(path).Count > 0;
}
