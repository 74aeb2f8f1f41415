namespace Velmorin.Client.Ui;

/// <summary>
/// Lets somebody speak by themselves: one of their lines soon after the window opens, and another for each tap. Lay it over the
/// figure; the bubble stands within it, wherever it was placed.
/// </summary>
public sealed class CharacterPhraseBubbleIndependent : UIButton
{
    readonly GameUi ui;
    readonly CharacterPhraseBubble characterPhraseBubble;
    IReadOnlyList<string> localizationKeys;

    public CharacterPhraseBubbleIndependent(GameUi ui, CharacterPhraseBubble bubble, params IReadOnlyList<string> keys)
    {
        (this.ui, characterPhraseBubble, localizationKeys, PressedScale) = (ui, bubble, keys, 1);
        Add(bubble);
        SetOnClickAction(ShowReaction);
    }

    public float ShowDelaySec { get; init; } = 1;

    public void SetEnableState(bool canShow) => Active = canShow;

    public void OverrideText(IReadOnlyList<string> keys) => localizationKeys = keys;

    public void ShowReaction()
    {
        characterPhraseBubble.InstantHide();
        if (localizationKeys.Count == 0) return;
        var line = ui.Localization.GetTranslation(localizationKeys[Random.Shared.Next(localizationKeys.Count)]).WithNameOf(ui.Player);
        WhileActive.Start(() => characterPhraseBubble.ShowText(line));
    }

    protected override void OnEnabled()
    {
        var active = WhileActive;
        active.Start(async () =>
        {
            await active.Delay(ShowDelaySec);
            ShowReaction();
        });
    }
}
