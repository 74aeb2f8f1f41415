/*
 * Visits the garden scene, where tapping the heroine fills a bar, and checks actions, outfits,
 * changes of pose and failed loading. Most tests go in through Visit, which waits until the eyes
 * are open, because a change of pose happens behind a blink that blocks clicks. Her, Points and
 * EyesAreShut look up the live state on each use, so they stay right after a pose has changed. The
 * two theories near the end need no running game: they call the rules for choosing an animation
 * and a phrase directly.
 */
using static Velmorin.Client.Features.InteractiveScenePoseDataAsset;
using State = Velmorin.Client.Features.InteractiveSceneActionButton.State;

namespace Velmorin.Playthrough;

public sealed class GardenVisitTests : PlayedGame
{
    const string Garden = "InteractiveSceneWindow/", Actions = Garden + "actionsDial/", Dresses = Garden + "wardrobeDial/";

    /// <summary>
    /// Single throws if there is no figure or more than one, so these tests rely on the heroine
    /// being the one figure on show.
    /// </summary>
    FigureState Her => All<Figure>().Single().State!;

    float Points => Find<InteractiveScenePointsBar>(Garden + "pointsBar").Value01;

    bool EyesAreShut => Find<InteractiveSceneBlinkController>(Garden + "blink").BlocksClicks;

    [Fact]
    public void An_action_is_filled_the_outfit_changed_and_the_pose_changes_behind_a_blink()
    {
        Start(profile => profile.Profile.PlayerRank = 3);
        Show<ProfileWindow>();
        Tap("ProfileWindow/scenesButton");
        Tap(All<ProfileSceneWindowElement>()[0]);
        Until(() => !EyesAreShut);
        Keep("closed");
        Tap(Actions + "openButton");
        Tap(Dresses + "openButton");
        Tap(Actions + "stand_highfive");
        Tap(Dresses + "dress3");
        Assert.Contains("outfit/raincoat", Her.Skins);

        // Taps in quick succession do not all count: five bring 0.4, yet two later ones pass 0.7.
        // If each of the five had added an equal 0.08, seven would only reach 0.56.
        for (var i = 0; i < 5; i++) TapHer();
        Until(() => Her.Current!.Animation == "idle");
        Assert.Equal(0.4f, Points, 0.001f);
        TapHer();
        TapHer();
        Keep("standing", after: 0.9);
        Until(() => Points > 0.7f);
        TapHer();
        Until(() => Points == 1);
        // The key is pressed while the finishing animation plays. It must neither break off the
        // cheer nor unselect the action.
        Press(Key.Digit1);
        Assert.Equal(("cheer", State.Selected), (Her.Current!.Animation, StateOf(Actions + "stand_highfive")));
        Keep("full", after: 0.1);
        Until(() => Points == 0);

        Press(Key.Digit5);
        // The eyes must be shut at once, before the new pose is there, so this is checked without
        // a wait.
        Assert.True(EyesAreShut);
        Until(() => !EyesAreShut);
        Assert.Equal("seat/bench", Her.Skins[^1]);
        Assert.Contains("outfit/raincoat", Her.Skins);
        TapHer();
        Keep("bench", after: 1.4);
        // The raincoat was worn for the visit only; the saved look still has its old dress.
        Assert.Equal("dress1", Profile.CharacterCustomization.Settings[Heroine.CharacterName].Slots["dress"]);
        Assert.True(Profile.InteractiveScene.Scenes["garden"].Poses["bench"].Actions["tea"].Seen);
    }

    [Fact]
    public void What_is_locked_stays_shut_and_the_dot_goes_when_all_else_was_tried()
    {
        Start();
        Visit();
        Tap(Actions + "openButton");
        Tap(Actions + "bench_wave");
        Press(Key.W);
        Assert.Equal(State.Locked, StateOf(Actions + "bench_wave"));
        Assert.Equal(Heroine.Skeleton, Her.Data.Name);
        Assert.Contains("outfit/jumper", Her.Skins);

        // The dot has to outlast these keys and go with Digit3, the last thing left to try. The
        // locked action tapped above does not hold it back.
        foreach (var key in new[] { Key.Digit1, Key.Digit2, Key.Digit9, Key.E }) Press(key);
        Assert.True(Get<GameUi>().HasDot(Dots.Scenes));
        Press(Key.Digit3);
        Assert.False(Get<GameUi>().HasDot(Dots.Scenes));
    }

    [Fact]
    public void Leaving_in_the_middle_of_a_blink_leaves_nothing_behind()
    {
        Start(profile => profile.Profile.PlayerRank = 3);
        Visit();
        Press(Key.Digit1);
        TapHer();
        // Escape has to arrive while the blink started by this key is still running. The points
        // gained by the tap before it give the later check for 0 its meaning.
        Host.Press(Key.Digit4);
        Press(Key.Escape);
        Visit();
        Assert.Equal((Heroine.Skeleton, 0), (Her.Data.Name, Points));
    }

    [Fact]
    public void A_pose_without_outfits_wears_the_saved_one_and_one_without_data_is_left()
    {
        // With its list of outfits emptied, the pose falls back on the saved dress3, which is the
        // raincoat.
        Sheets = With(Changed<InteractiveSceneDataProvider>("\"dress1,dress2,dress3,dress5\"", ""));
        Start(profile => profile.CharacterCustomization.Settings[Heroine.CharacterName].Slots["dress"] = "dress3");
        Visit();
        Assert.Contains("outfit/raincoat", Her.Skins);
        Press(Key.Escape);

        ExpectError("Couldn't find pose data asset", "Pose 0 PoseData is null");
        // The table is changed in the running game, after the first visit, so only the next visit
        // meets the missing address.
        Player.Table<InteractiveSceneDataProvider>().Scenes["garden"][0].PoseDataAssetAddress = "lost";
        Get<GameUi>().Go(new Doors.Scene("garden", ""));
        Wait(1);
        Assert.False(IsShown<InteractiveSceneWindow>());
    }

    [Fact]
    public void A_damaged_backdrop_leaves_the_old_pose_and_the_eyes_open()
    {
        Start(profile => profile.Profile.PlayerRank = 3);
        Visit();
        // Only the forest backdrop fails to load; other assets pass. The failed change must leave
        // the old skeleton, an unselected action and open eyes.
        OwnAssets().Obstacle = address => address == "scene-forest" ? Task.FromException(new IOException("torn")) : Task.CompletedTask;
        ExpectError("torn");

        Tap(Actions + "openButton");
        Tap(Actions + "bench_tea");
        Until(() => !EyesAreShut);

        Assert.Equal((Heroine.Skeleton, State.Default), (Her.Data.Name, StateOf(Actions + "bench_tea")));
    }

    [Fact]
    public void All_pose_data_names_what_exists()
    {
        Start();
        Visit();
        foreach (var pose in Player.Table<InteractiveSceneDataProvider>().GetShownPoses())
        {
            var data = Host.Run(() => Load(Game.Assets, pose.PoseDataAssetAddress, default))!;
            // The finishing pair is stored apart from the threshold pairs, so it is added here;
            // the base pair joins in the check below.
            var pairs = data.Actions.SelectMany(action => action.Pairs.Select(entry => entry.Pair).Append(action.FinishPair));
            Assert.All(pairs.Append(new(data.BaseIdleAnim, data.BaseTapAnim)), pair => Assert.True(Her.Data.HasAnimation(pair.Idle!) && Her.Data.HasAnimation(pair.Tap!)));
            Assert.All(data.Actions.SelectMany(action => action.Reactions).Concat(data.BaseReactions),
                reaction => Assert.True(Get<LocalizationManager>().HasKey(reaction.PhraseKey), reaction.PhraseKey));
        }
    }

    /// <summary>
    /// The pair with the highest threshold reached before the tap plays, and the later of two
    /// equals wins: 0.45 plays low2 although the tap ends at 0.65. Below all thresholds the first
    /// of the lowest plays, so 0.1 gives low. At 0.8 the pair has no tap animation and base steps
    /// in, while the gain of -1 takes nothing away. A sum of 1 plays finish, but 0.9998 does not.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 0.1f, "low", 0.2f)]
    [InlineData(0.5f, 0.2f, "high2", 0.7f)]
    [InlineData(0.45f, 0.2f, "low2", 0.65f)]
    [InlineData(0.8f, -1, "base", 0.8f)]
    [InlineData(0.7f, 0.2998f, "high2", 0.9998f)]
    [InlineData(0.95f, 0.05f, "finish", 1)]
    public void A_tap_plays_the_pair_of_the_points_before_it(float points, float gain, string plays, float after)
    {
        var action = new ActionData { AddPoints01 = gain, FinishPair = new("idle", "finish") };
        action.Pairs = [Pair(0.5f, "high"), Pair(0.3f, "low"), Pair(0.8f, ""), Pair(0.5f, "high2"), Pair(0.3f, "low2")];
        var runtime = new InteractiveSceneRuntime { SelectedAction = action, Points01 = points };
        runtime.SetPose(0, new() { BaseTapAnim = "base" });

        Assert.Equal(plays, runtime.GetTapData().TapAnim);
        Assert.Equal(after, runtime.GetTapData().PointsAfter, 0.00001f);

        static ThresholdAnimPair Pair(float threshold, string tap) => new(threshold, new("idle", tap));
    }

    /// <summary>
    /// Weights 3 and 0 split the draw between 0.79 and 0.81, so a weight of 0 still has a share;
    /// adding one to each would give 4 / 5 = 0.8. In the last row the phrase said before is left
    /// out, and seldom wins even at chance 0. The phrase "end" stands first but is not drawn, as
    /// this tap does not finish anything.
    /// </summary>
    [Theory]
    [InlineData(null, 0.79f, "often")]
    [InlineData(null, 0.81f, "seldom")]
    [InlineData("often", 0, "seldom")]
    public void A_phrase_is_drawn_by_weight_and_not_twice_in_a_row(string? last, float chance, string said)
    {
        var tap = new InteractiveSceneRuntime.TapData
        {
            Reactions =
            [
                new() { PhraseKey = "end", Conditions = [new(InteractiveSceneReactionCondition.IsFinishing)] },
                new() { PhraseKey = "often", Weight = 3 },
                new() { PhraseKey = "seldom", Weight = 0 },
            ],
        };
        Assert.Equal(said, InteractiveSceneReactionPresenter.Pick(tap, last, chance));
    }

    void Visit()
    {
        Show(new InteractiveSceneWindow.ShowData("garden"));
        Until(() => !EyesAreShut);
    }

    void TapHer() => Host.Tap(Garden + "characterClickButton");

    State StateOf(string path) => Find<InteractiveSceneActionButton>(path).Shown;
}
