/*
 * Shows the player's page and lets it be turned to the bio and the mirror, which are further pages
 * of the same window. OnFocus refills it through InitUI, so whatever was changed in a window
 * opened from here is picked up on return. Claims and upgrades go out as commands and then run
 * InitUI again, since the page holds no copy of the profile. A rank upgrade also sets
 * isNewRankShown and starts Celebrate, which hides the heroine, waits for the new-rank window and
 * then hands over the rewards.
 */
namespace Velmorin.Client.Features;

/// <summary>The player's own page: name, portrait and rank, the way to the next rank, and the heroine in full.</summary>
public sealed partial class ProfileWindow(GameUi ui, ITutorialModule tutorial) : UIWindowBase
{
    const string ProfilePage = "profile", BioPage = "bio", CustomizationPage = "customization";
    /// <summary>
    /// Upper bound for the search in InitUI, which normally ends earlier, at the first phrase
    /// without a translation.
    /// </summary>
    const int MostPhrases = 1000;

    /// <summary>
    /// True from a successful upgrade until the new-rank window is closed or this one hides.
    /// Meanwhile it blocks another upgrade and keeps the speech bubble off.
    /// </summary>
    bool isNewRankShown;

    Player Player => ui.Player;

    int Rank => Player.Profile.Profile.PlayerRank;

    /// <summary>
    /// Looked up at each access, so after a successful upgrade it is already the row of the rank
    /// just reached.
    /// </summary>
    ProfileConfigData RankRow => ProfileCommandProcessor.RankOf(Player.Profile, Player.Rules);

    /// <summary>
    /// Keyed by rank. InitUI takes Count for the number of the last rank, which holds as long as
    /// ranks run from 1 without a gap.
    /// </summary>
    OrderedDictionary<int, ProfileConfigData> Ranks => Player.Table<ProfileConfigsProvider>().profileLevels;

    public override GoToPath GetGoToPath() => new GoToPath()
        .For(["reach_rank_total"], point: _ => rankUpButton)
        .For(["assign_fellow_to_building_total"], point: _ => fellowsButton)
        .For([QuestProgressTypes.DailyRankReward], point: _ => dailyRewardButton);

    protected override void OnCreated()
    {
        rankUpButton.SetOnClickAction(UpgradeProfile);
        dailyRewardButton.SetOnClickAction(ClaimDailyReward);
        nicknameButton.SetOnClickAction(() => Windows.Show<ChangeNameWindow>());
        portraitButton.SetOnClickAction(() => Windows.Show<ProfileChangePortraitWindow>());
        scenesButton.SetOnClickAction(() => Windows.Show<ProfileScenesWindow>());
        fellowsButton.SetOnClickAction(() => Windows.Show<ProfileNewFellowsWindow>());
        infoButton.SetOnClickAction(() => Windows.Show<RankOverviewWindow>());
        settingsButton.SetOnClickAction(() => Windows.Show<SettingsWindow>());
        bioButton.SetOnClickAction(() => TurnTo(BioPage));
        hideAllButton.SetOnClickAction(() => controls.Active = !controls.Active);
        customizationButton.SetOnClickAction(OpenCustomization);
    }

    protected override void PrepareForShow()
    {
        // The window may have been hidden on another page, so it goes back to the first one
        // without a visible turn.
        pages.Go(ProfilePage, instant: true);
        bioPage.Init(() => TurnTo(ProfilePage));
        sliders.Empty();
    }

    protected override void OnFocus()
    {
        InitUI();
        Showing.Start(() => heroine.ShowHeroine(Player));
    }

    protected override void OnHide()
    {
        // The window can hide at any moment, even during a celebration, so both figures are
        // released and the heroine and the flag are put back for the next showing.
        heroine.Release();
        customizationView.Release();
        (heroine.Active, isNewRankShown) = (true, false);
    }

    /// <summary>At the mirror the back key asks before the changes are dropped.</summary>
    public override void OnClosePress()
    {
        if (customizationView.Active) customizationView.OnClosePress();
        else base.OnClosePress();
    }

    /// <summary>Begins afresh here and not at each focus, or "keep trying" in the mirror's own question would drop the changes.</summary>
    void OpenCustomization()
    {
        TurnTo(CustomizationPage);
        // Both callbacks are LeaveCustomization, so either way out of the mirror leads back to the
        // profile page.
        Showing.Start(token => customizationView.Init(Heroine.CharacterName, Heroine.Skeleton, LeaveCustomization, LeaveCustomization, token));
    }

    void LeaveCustomization()
    {
        TurnTo(ProfilePage);
        // Turning a page is no change of focus, so OnFocus does not do this; the heroine is shown
        // again here to wear what was chosen.
        Showing.Start(() => heroine.ShowHeroine(Player));
    }

    void TurnTo(string page)
    {
        this.PlaySound("page_turn");
        pages.Go(page);
    }

    void InitUI()
    {
        var (profile, rules) = (Player.Profile, Player.Rules);
        // Brings back controls that hideAllButton had hidden, so they return with the next refill.
        controls.Active = true;
        (portrait.Address, playerName.Text) = (profile.Profile.ProfileImage, profile.Profile.PlayerName);
        (medal.Rank, levelText.Text, rankName.Text) = (Rank, ui.Text("#profile_short_level_number", Rank.Digits()), RankMedal.NameOf(Rank));
        sliders.Init(slides: true);
        // The last rank has no goals left to show, and their room.
        sliders.Active = rankUpButton.Active = rankOnTheWay.Active = Rank < Ranks.Count;
        // Exactly one of the two blocks is visible. With 20 ranks, rank 19 still shows its goals,
        // and rank 20 shows lastRank instead.
        lastRank.Active = !rankOnTheWay.Active;
        (lastMedal.Rank, lastRankName.Text) = (Rank, RankMedal.NameOf(Rank));
        // This sets the look and the badge; UpgradeProfile asks the same question again when
        // pressed and does not rely on it.
        rankUpButton.LooksReady = ProfileCommandProcessor.CanUpgradeProfile(profile, rules);
        rankUpButton.SetBadgeState(rankUpButton.LooksReady);
        var giftWaits = ProfileCommandProcessor.CanClaimDailyReward(profile, rules);
        dailyRewardButton.SetBadgeState(giftWaits);
        ShowChest(giftWaits);
        fellowsButton.SetBadgeState(ProfileCommandProcessor.CanClaimNewFellow(profile, rules));
        scenesButton.SetBadgeState(ui.HasDot(Dots.Scenes));
        speechBubble.SetEnableState(!isNewRankShown && Player.IsUnlocked(Player.Constants.profile_speech_bubble_unlock));
        // Phrases are numbered from 0 and the search stops at the first missing key: with 0, 1 and
        // 3 translated, the bubble gets 0 and 1.
        speechBubble.OverrideText([.. Enumerable.Range(0, MostPhrases).Select(i => $"#profile_speech_bubble_{i.Digits()}").TakeWhile(Localization.HasKey)]);
    }

    void UpgradeProfile()
    {
        // The cost stands in the row of the current rank, so it must be read before the command
        // raises the rank. Fame is checked first, and the message about missing earnings comes
        // when fame suffices.
        if (isNewRankShown || !ui.Affords(ResourcesUtils.Fame, RankRow.fame)) return;
        if (!ProfileCommandProcessor.CanUpgradeProfile(Player.Profile, Player.Rules))
        {
            ui.Inform("#profile_upgrade_earning_not_enough");
            return;
        }
        if (!Player.Execute(new UpgradeProfileCommand())) return;
        (heroine.Active, isNewRankShown) = (false, true);
        // Runs on Life and not on Showing, so it is not bound to this one showing of the window.
        Life.Start(() => Celebrate(RankRow));
        // Must come after the flag is set, because InitUI reads it to keep the speech bubble off.
        InitUI();
    }

    async Task Celebrate(ProfileConfigData reached)
    {
        // The rewards wait until this window is closed, so the two do not cover each other.
        await Windows.ShowAndWait<NewRankWindow, int>(reached.level);
        (heroine.Active, isNewRankShown) = (true, false);
        await ui.ShowRewards(reached.instant_rank_up_rewards);
    }

    async Task ClaimDailyReward()
    {
        // Before its time the button opens the window with the remaining wait instead. After a
        // claim the page is refilled if the claim succeeded, which updates the badge and the
        // chest.
        if (!ProfileCommandProcessor.CanClaimDailyReward(Player.Profile, Player.Rules)) await Windows.Show<RankDailyRewardWindow>();
        else if (ui.Claim(new ProfileClaimDailyRewardCommand(), [RankRow.reward])) InitUI();
    }
}
