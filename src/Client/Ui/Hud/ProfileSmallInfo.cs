namespace Velmorin.Client.Ui;

/// <summary>The badge of the player who plays; a tap opens the profile. It is filled whenever its window comes to the top.</summary>
public sealed class ProfileSmallInfo(GameUi ui) : PlayerBadge
{
    Action? afterShowProfileInfoAction;

    /// <summary>False: new garden scenes behind it light no dot.</summary>
    public bool TellsOfScenes { get; init; } = true;

    public void Init()
    {
        var own = ui.Player.Profile.Profile;
        Init(own.ProfileImage, own.PlayerName, ui.Localization.GetTranslation("#profile_level_number").Replace("%lvl%", own.PlayerRank.Digits()));
        SetBadgeState(ui.Player.IsUnlocked(ui.Player.Constants.profile_small_info_can_show_badge) && ProfileNotifIsActive());
    }

    public bool ProfileNotifIsActive() => ui.HasDot(Dots.Profile) || (TellsOfScenes && ui.HasDot(Dots.Scenes));

    /// <summary>Runs once, after the next tap.</summary>
    public void SetAfterShowProfileInfoAction(Action? action) => afterShowProfileInfoAction = action;

    /// <summary>What a quest points at.</summary>
    public Node GetGoToProfilePath() => this;

    internal static bool HasSomethingToClaim(Player player) => ProfileCommandProcessor.CanClaimDailyReward(player.Profile, player.Rules)
        || ProfileCommandProcessor.CanUpgradeProfile(player.Profile, player.Rules)
        || ProfileCommandProcessor.CanClaimNewFellow(player.Profile, player.Rules);

    protected override void OnCreated()
    {
        FindAbove<UIWindowBase>()?.CameToTop += Init;
        SetOnClickAction(OpenProfile);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        afterShowProfileInfoAction = null;
    }

    void OpenProfile()
    {
        var after = afterShowProfileInfoAction;
        afterShowProfileInfoAction = null;
        ui.Go(new Doors.Profile());
        after?.Invoke();
    }
}
