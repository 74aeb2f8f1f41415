/*
 * Runs a visit from loading to leaving. OnShowStart loads the scene and its first pose behind a
 * shut blink, builds the dials, and only then opens the view. Clicks and keys meet in
 * OnActionClicked and OnDressClicked, which check locks before anything changes; an action of
 * another pose loads that pose behind a new blink. The state of the visit lives in sceneData and
 * runtime, which Release replaces both before a show and on hiding. What the player has seen is
 * recorded by commands as poses, actions and outfits are taken.
 */
using ActionSelection = Velmorin.Client.Features.InteractiveSceneActionsPresenter.ActionSelection;

namespace Velmorin.Client.Features;

/// <summary>A visit: she answers taps with the chosen action, tries outfits on, and changes her pose behind a blink.</summary>
public sealed partial class InteractiveSceneWindow(GameUi ui, InteractiveSceneBadgeManager badges, SoundManager sound)
    : UIWindowBase<InteractiveSceneWindow.ShowData>
{
    /// <param name="PoseId">Empty for the scene's first.</param>
    public sealed record ShowData(string SceneId, string PoseId = "") : IShows<InteractiveSceneWindow>;

    const string ActionInput = "InteractiveScene/Action", DressInput = "InteractiveScene/Dress";
    const double ShutSeconds = 0.1666;

    static readonly Key[] dressKeys = [Key.Q, Key.W, Key.E, Key.R];

    /// <summary>
    /// The helpers need the nodes of the layout, so OnCreated makes them, once for the window and
    /// not for each visit.
    /// </summary>
    InteractiveSceneLoader loader = null!;
    InteractiveSceneActionsPresenter actions = null!;
    InteractiveSceneWardrobePresenter wardrobe = null!;
    InteractiveSceneSkeletonPlayer skeletonPlayer = null!;
    InteractiveSceneReactionPresenter reactions = null!;
    InteractiveSceneRuntime runtime = new();

    /// <summary>Null until the first pose stands.</summary>
    InteractiveSceneLoader.LoadResult? sceneData;

    /// <summary>
    /// Usable only while sceneData is set: InitAsync stores it before TakePose, and the key handler
    /// checks it.
    /// </summary>
    InteractiveScenePoseEntry Pose => sceneData!.Poses[runtime.CurrentPoseIndex];

    protected override void OnCreated()
    {
        loader = new(ui.Player, background, characterLoader, visitor);
        actions = new(actionsDial, badges);
        wardrobe = new(wardrobeDial, badges, characterLoader.Target);
        skeletonPlayer = new(characterLoader.Target);
        reactions = new(ui, bubble);
        characterClickButton.SetOnClickAction(OnCharacterClicked);
        // Counts up from Digit1, so the nine keys are 1 to 9, without 0.
        Game.Input.Bind(ActionInput, [.. Enumerable.Range(0, 9).Select(i => Key.Digit1 + i)]);
        Game.Input.Bind(DressInput, dressKeys);
    }

    protected override void PrepareForShow()
    {
        // Clears whatever an earlier visit left, then shuts the blink so that loading happens out
        // of sight.
        Release();
        blink.Shut();
        sound.PlayMusicWhile(Showing, "bgm_tender");
        Listen(ActionInput, OnActionKey);
        Listen(DressInput, OnDressKey);
    }

    protected override void OnShowStart() => Showing.Start(InitAsync);

    protected override void OnHide() => Release();

    void Release()
    {
        // Taps end first, so that a running sequence doesn't go on to write its points into the
        // fresh runtime.
        CancelTap();
        pointsBar.Set(0, instant: true);
        actions.Clear();
        wardrobe.Clear();
        reactions.Clear();
        loader.Release();
        (sceneData, runtime) = (null, new());
    }

    async Task InitAsync(CancellationToken token)
    {
        // Null covers an empty scene id, a failed load and a locked start pose; the window then
        // closes itself.
        if (await LoadStartPose(token) is not var (scene, index))
        {
            HideWindow();
            return;
        }
        // Set only once the figure is loaded. Until then the key handler ignores input.
        sceneData = scene;
        actions.Build(scene, OnActionClicked);
        wardrobe.Build(scene.Poses[index], OnDressClicked);
        // The visit starts in the pose's first outfit. An empty list, or an empty id in first
        // place, means none.
        TakePose(index, scene.Poses[index].DressItems is [{ Length: > 0 } first, ..] ? first : null);
        PlayCurrentIdle();
        // Comes last, so the idle animation already plays when the view opens.
        await blink.SetOpenness(1, token);
    }

    async Task<(InteractiveSceneLoader.LoadResult Scene, int Index)?> LoadStartPose(CancellationToken token)
    {
        if (string.IsNullOrEmpty(Data.SceneId))
        {
            LogUtil.LogError(this, "InteractiveSceneWindow.ShowData is null or SceneId is empty", memberName: nameof(InitAsync));
            return null;
        }
        if (await loader.LoadScene(Data.SceneId, token) is not { } scene) return null;
        var index = ResolveStartPoseIndex(scene.Poses, Data.PoseId);
        // Checked before the visuals are loaded, so a locked pose costs no loading of figure and
        // background.
        if (scene.Poses[index].BinaryUnlock is { } condition && !ui.CheckUnlocked(condition)) return null;
        return await loader.LoadVisualsForPose(scene.Poses[index], token) ? (scene, index) : null;
    }

    /// <summary>
    /// An empty id means pose 0. An unknown one gives -1 from FindIndex, which is logged and raised
    /// to 0.
    /// </summary>
    static int ResolveStartPoseIndex(InteractiveScenePoseEntry[] poses, string poseId)
    {
        var index = string.IsNullOrEmpty(poseId) ? 0 : Array.FindIndex(poses, pose => pose.PoseId == poseId);
        if (index < 0) LogUtil.LogWarning(nameof(InteractiveSceneWindow), $"PoseId \"{poseId}\" not found in limited poses list. Using pose 0.");
        return Math.Max(0, index);
    }

    /// <summary>Once its figure and its picture are there.</summary>
    void TakePose(int index, string? dress)
    {
        var data = sceneData!.PoseDataAssets[index];
        // Must come before the lines below that use Pose, since Pose goes by the runtime's current
        // index.
        runtime.SetPose(index, data);
        // Poses after the first may lack data; scale and bubble then stay as the last pose left
        // them.
        if (data is not null) (characterLoader.Target.Scale, bubble.Position) = (data.SkeletonScale, data.BubblePosition);
        if (!badges.IsPoseSeen(Pose)) ui.Player.Execute(new InteractiveSceneMarkPoseSeenCommand { SceneId = Pose.SceneId, PoseId = Pose.PoseId });
        Wear(dress);
    }

    void OnActionClicked(ActionSelection selection)
    {
        // Ignores choices while a finishing tap plays or the blink blocks clicks, so a pose can't
        // change in the middle of either.
        if (finishTapInProgress || blink.BlocksClicks) return;
        // A locked action only explains itself; the tap that is playing goes on.
        if (badges.FindLock(sceneData!.Poses[selection.PoseIndex], selection.Action) is { } locked)
        {
            ui.Refuse(ui.WhyLocked(locked));
            return;
        }
        // Stops the running tap and empties the queue, so that it can't play on over the new
        // action or during a pose change.
        CancelTap();
        Showing.Start(token => SelectActionAsync(selection, token));
    }

    async Task SelectActionAsync(ActionSelection selection, CancellationToken token)
    {
        // An action of the pose on stage needs no loading, so there is no blink.
        if (selection.PoseIndex == runtime.CurrentPoseIndex)
        {
            Select(selection.Action);
            return;
        }
        await blink.SetOpenness(0, token);
        bubble.InstantHide();
        if (await loader.LoadVisualsForPose(sceneData!.Poses[selection.PoseIndex], token))
        {
            // The outfit is carried over from the old pose. Wear decides whether the new pose has
            // it and may mark it.
            TakePose(selection.PoseIndex, wardrobe.SelectedDress);
            Select(selection.Action);
        }
        else PlayCurrentIdle();
        // Added after the load, however long that took, and also when it failed; then the view
        // opens in both cases.
        await Game.Frame.Delay(ShutSeconds, token);
        await blink.SetOpenness(1, token);
    }

    void Select(InteractiveScenePoseDataAsset.ActionData action)
    {
        runtime.SelectedAction = action;
        // An action without an id can be chosen but is not recorded. One that was seen before
        // sends no second command.
        if (action.ActionId.Length > 0 && !badges.IsActionSeen(Pose, action.ActionId))
            ui.Player.Execute(new InteractiveSceneMarkActionSeenCommand { SceneId = Pose.SceneId, PoseId = Pose.PoseId, ActionId = action.ActionId });
        actions.Select(action);
        PlayCurrentIdle();
    }

    void OnDressClicked(string dressId)
    {
        if (!badges.IsDressUnlocked(Pose, dressId))
        {
            // The lock is explained only if the character's wardrobe knows the outfit; otherwise
            // the refusal carries an empty text.
            ui.Refuse(badges.WardrobeOf(Pose).Pick(CharacterWardrobe.DressSlot, dressId) is { } dress ? ui.WhyLocked(dress) : "");
            return;
        }
        this.PlaySound("cloth");
        Wear(dressId);
    }

    void Wear(string? dressId)
    {
        // The dial keeps the outfits of the first pose, and the rules refuse a mark for one that this pose lacks.
        if (dressId is not null && Pose.DressItems.Contains(dressId) && !badges.IsDressSeen(Pose, dressId))
            ui.Player.Execute(new InteractiveSceneMarkDressSeenCommand { SceneId = Pose.SceneId, PoseId = Pose.PoseId, DressId = dressId });
        // Reached even when nothing is marked, also with null for no outfit, so dial and figure
        // follow each choice.
        wardrobe.Select(dressId, Pose);
    }

    void Listen(string input, Action<string> onKey)
    {
        var action = Game.Input.Action(input);
        action.Performed += Heard;
        // Tied to this showing: without it, each further visit would add a handler and one key
        // press would count several times.
        Showing.OnEnd(() => action.Performed -= Heard);

        void Heard(float _, string control)
        {
            // Keys are dropped until the first pose stands and while the window isn't at rest.
            if (sceneData is not null && IsAtRest) onKey(control);
        }
    }

    void OnActionKey(string control)
    {
        if (!int.TryParse(control, CultureInfo.InvariantCulture, out var number)) return;
        // Pressing the key of the current action does nothing, so it doesn't cut off a running
        // tap.
        if (actions.Find(number) is { } selection && selection.Action != runtime.SelectedAction) OnActionClicked(selection);
    }

    void OnDressKey(string control)
    {
        var index = Array.FindIndex(dressKeys, key => key.ControlName() == control);
        // The place of the key is the place of the outfit: R has index 3 and takes the fourth. An
        // unknown control gives -1, for which ElementAtOrDefault returns null, as it does past the
        // end.
        if (Pose.DressItems.ElementAtOrDefault(index) is { Length: > 0 } dress) OnDressClicked(dress);
    }
}
