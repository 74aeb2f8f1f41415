/*
 * Collects two boost limits and a choice about events, and hands the limits to the auto controller
 * when the player confirms. The limits take effect only through Confirm, while the checkbox stores
 * its state at once. One unlock condition governs the cards, the checkbox and the OK button, and
 * is read from the constants at each use.
 */
namespace Velmorin.Client.Features;

/// <summary>How many boosts the crew may buy, and whether it settles events. While it is locked, each control only tells why.</summary>
public sealed class StageFullAutoWindow(GameUi ui, StageFullAutoController fullAuto, PlayerPrefsWrapper prefs) : UIWindowBase<StageFullAutoWindow.ShowData>
{
    public sealed record ShowData(Action Confirmed) : IShows<StageFullAutoWindow>;

    /// <summary>
    /// The presence of the key is what counts when the window reads it: HasKey alone decides
    /// whether the box starts ticked.
    /// </summary>
    public const string isAutoHandeEventsPrefsKey = "StageFullAutoWindow_Mode";

    readonly BoostLimitCard goldBoosts = new(ui, ResourcesUtils.Gold, "#stage_full_auto_window_max_gold");
    readonly BoostLimitCard specialResourceBoosts = new(ui, ResourcesUtils.StageBoostResource, "#stage_full_auto_window_max_special_resource");
    readonly UICheckBox autoHandleCheckBox = new();
    readonly UIButton okButton = Buttons.Main("#label_ok", ButtonSize.Normal with { MinWidth = 400 }).AnswersEnter();

    BinaryQuest Unlock => ui.Player.Constants.stage_full_auto_unlock;

    protected override Node Layout() => new Dialog("#stage_full_auto", width: 1160, icon: "ships-wheel", explains: true)
    {
        new ShipAtSea(ui.Player, 1084, 320),
        goldBoosts,
        specialResourceBoosts,
        new Row(20) { autoHandleCheckBox.Growing(), okButton }.Padded(new(16, 10, 0, 4)),
    };

    public override void ShowWindowInfo() => Life.Start(() => Windows.Show<BigInfoWindow, string>("#stage_full_auto_window_info"));

    protected override void OnCreated()
    {
        okButton.ShowsLock(() => ui.Player.IsUnlocked(Unlock));
        okButton.SetOnClickAction(Confirm);
    }

    protected override void PrepareForShow()
    {
        goldBoosts.Init(ui.Player.Constants.stage_full_auto_boost_for_gold_max, Unlock);
        specialResourceBoosts.Init(ui.Player.Constants.stage_full_auto_boost_for_special_resource_max, Unlock);
        // A tick is kept even if the window is then closed without OK. While locked, a click goes
        // to onLocked and stores nothing.
        autoHandleCheckBox.Init(prefs.HasKey(isAutoHandeEventsPrefsKey), ui.Player.IsUnlocked(Unlock), "#stage_full_auto_settle_events",
            onClick: isOn => prefs.SetFlag(isAutoHandeEventsPrefsKey, isOn), onLocked: _ => ui.CheckUnlocked(Unlock));
    }

    void Confirm()
    {
        // A second press while the window is already leaving must not activate and confirm again.
        if (IsLeaving || !ui.CheckUnlocked(Unlock)) return;
        // Activated before the callback runs, so that whoever is told finds the controller active
        // and its limits set.
        fullAuto.Activate(goldBoosts.Value, specialResourceBoosts.Value);
        Data.Confirmed();
        HideWindow();
    }
}
