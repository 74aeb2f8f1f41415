/*
 * Lists the poses the data offers as cards in two columns and leads on to the scene of the one
 * pressed. The list is filled at each focus, so locks and badges are up to date after a visit.
 */
namespace Velmorin.Client.Features;

/// <summary>The places where the heroine can be visited; those that are open come first.</summary>
public sealed class ProfileScenesWindow(GameUi ui, InteractiveSceneBadgeManager badges) : UIWindowBase
{
    readonly ScrollList scenes = new(new Grid(ProfileSceneWindowElement.CardWidth, ProfileSceneWindowElement.CardHeight, 24, columns: 2));

    protected override Node Layout() => new Dialog("#profile_visits", width: 1444, height: 670, icon: "tulip") { scenes.Growing() };

    protected override void OnFocus() => Populate();

    void Populate()
    {
        // Rows are named after their pose below. Resetting the names first keeps a row that is not
        // filled this time from carrying an old one.
        foreach (var row in scenes.Rows.Children) row.Name = nameof(ProfileSceneWindowElement);
        var poses = ui.Player.Table<InteractiveSceneDataProvider>().GetShownPoses();
        // True sorts before false here, and the sort is stable, so the order of the data holds
        // within the open and the locked poses.
        scenes.Show(poses.OrderByDescending(badges.IsUnlocked), () => new ProfileSceneWindowElement(), (row, pose) =>
        {
            row.Name = $"{nameof(ProfileSceneWindowElement)}_{pose.SceneId}_{pose.PoseId}";
            row.Init(pose, badges.IsUnlocked(pose), badges.PoseHasUnseenContent(pose), () => Open(pose));
        });
    }

    void Open(InteractiveScenePoseEntry pose)
    {
        if (pose.BinaryUnlock is not { } condition || ui.CheckUnlocked(condition)) ui.Go(new Doors.Scene(pose.SceneId, pose.PoseId));
    }
}
