namespace Velmorin.Playthrough;

public sealed class KeptScenesTests : VoyageTest
{
    string? Scene => (TopWindow as DialogueWindow)?.CurrentDialogueId;

    [Theory]
    [InlineData("sea", "stage_1_3_1")]
    [InlineData("agreement", "stage_1_6_1_after_negotiate")]
    [InlineData("walk", "roam_rafe_3")]
    [InlineData("date", "date_amara_1")]
    public void A_scene_that_is_cut_short_comes_first_in_the_next_game_until_it_has_ended(string kind, string scene)
    {
        Start((profile, rules) =>
        {
            rules.RewardsApplier.ApplyRewards(profile, new RewardBase(RewardType.Family, "amara", 1), new ProduceGoldCommand());
            profile.Roaming.RoamingProgress["rafe"] = new() { BoundProgress = 2, InteractionTimes = 2 };
            profile.Resources.Resources[ResourcesUtils.Gold] = 1_000_000;
            profile.Resources.Resources[ResourcesUtils.RoamingEnergy] = profile.Resources.Resources[ResourcesUtils.DateEnergy] = 1;
        });
        BeginScene(kind);
        // Another is due as well, and waits.
        Change(profile => profile.Tutorial.TutorialProgress.Remove("seen_meet_amara"));

        Restart();
        Assert.Equal(scene, Scene);
        Tap("DialogueWindow/NextButton");
        Restart();
        Assert.Equal(scene, Scene);
        Tap("DialogueWindow/SkipButton");
        Until(() => Scene == "meet_amara");
        SkipScenes();

        Restart();
        Assert.False(IsShown<DialogueWindow>());
    }

    /// <summary>The command has run. Its scene begins at once, or after what it has brought.</summary>
    void BeginScene(string kind)
    {
        switch (kind)
        {
            case "sea":
                PutShipAt(8);
                Show<StageWindow>(hideOtherWindows: true);
                Tap(Go);
                break;
            case "agreement":
                PutShipAt(20);
                SetPower(100);
                Show<StageNegotiateWindow>();
                Tap("StageNegotiateWindow/negotiateButton");
                Until(() => TopWindow is StageNegotiateRewardsWindow);
                break;
            case "walk":
                Show<RoamingWindow>();
                Tap("RoamingWindow/roamingButton");
                break;
            default:
                Show<FamilyCollectionWindow>();
                Tap("FamilyCollectionWindow/dateButton");
                break;
        }
    }
}
