namespace Velmorin.Client.Features;

/// <summary>The street where walks begin. <c>RoamingWindow.Walks</c> takes them, and opens what follows.</summary>
public sealed partial class RoamingWindow(GameUi ui, DialogueModule dialogues, KeptScenes keptScenes, PlayerPrefsWrapper prefs,
    GameProfileProvider account, SoundManager sound) : UIWindowBase
{
    const double StepSeconds = 0.3;

    Player Player => ui.Player;

    ulong Energy => Player.Count(ResourcesUtils.RoamingEnergy);

    public override GoToPath GetGoToPath() => new GoToPath().For(["roaming_sum_total", "roaming_daily_go", "roaming_sum"], point: _ => roamingButton);

    protected override void OnCreated()
    {
        roamingButton.SetOnClickAction(() => Roaming(isSkipAnimCheckBox.State ? Math.Max(1, Math.Min(Energy, (ulong)Player.Constants.roaming_quick_max)) : 1));
        roamingEncountersButton.SetOnClickAction(() => Windows.Show<RoamingEncountersWindow>());
        roamingResource.OnPlus = () => ui.Show(new NotEnoughWindow.ShowData(ResourcesUtils.RoamingEnergy, 1));
    }

    protected override void PrepareForShow()
    {
        Showing.Every(1, UpdateRoamingResourceLabel);
        Player.OnChanged(Showing, UpdateRoamingResourceLabel);
        Showing.Start(() => heroine.ShowHeroine(Player));
        sound.PlayMusicWhile(Showing, "bgm_playful");
    }

    protected override void OnShowStart() => this.PlaySound("gulls");

    protected override void OnFocus()
    {
        // The walks that were just taken may have unlocked it.
        var unlock = Player.Constants.roaming_auto_unlock;
        isSkipAnimCheckBox.Init(prefs.HasKey(GetPrefsKey()), Player.IsUnlocked(unlock), "#roaming_quick",
            onClick: isOn => prefs.SetFlag(GetPrefsKey(), isOn), onLocked: _ => ui.CheckUnlocked(unlock));
        if (flows == 0) Run(CheckSpecialWindowsToShow);
        UpdateRoamingResourceLabel();
    }

    protected override void OnHide() => heroine.Release();

    string GetPrefsKey() => account.UserId + "RoamingWindowIsSkipAnimPrefsKey";

    /// <summary>Without energy it tells when the next comes.</summary>
    void UpdateRoamingResourceLabel()
    {
        roamingResource.Amount = Energy > 0
            ? Energy.OutOf(Player.RestoreLimit(ResourcesUtils.RoamingEnergy))
            : ui.TimeText(Player.TimeToRestore(ResourcesUtils.RoamingEnergy));
        roamingButton.SetBadgeState(Energy > 0);
    }

    /// <summary>The street comes nearer for a moment.</summary>
    async Task SetOut()
    {
        if (heroine.Target.HasAnimation("wave"))
        {
            heroine.Target.Play("wave");
            heroine.Target.Queue("idle", loop: true);
        }
        await this.Play(street.ScaleTo(1.06f, StepSeconds, Ease.InOutSine));
        _ = this.Play(street.ScaleTo(1, StepSeconds, Ease.InOutSine));
    }
}
