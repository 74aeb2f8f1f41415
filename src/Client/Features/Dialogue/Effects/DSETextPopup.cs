/*
 * Shows titles in pooled views and keeps those in use by name. A hide takes the name out first and
 * releases the view after its transition, so a leaving view is still a child but no longer in
 * popups. ResetEffect therefore goes by the children.
 */
namespace Velmorin.Client.Features;

/// <summary>Titles over the scene. Each stays under its name until the scene takes it away.</summary>
public sealed class DSETextPopup : DSEBaseEffect
{
    readonly Dictionary<string, DSETextPopupView> popups = [];

    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes => [DialogueSceneEffectType.ShowTextPopup, DialogueSceneEffectType.HideTextPopup];

    /// <summary>
    /// Made on first use, since Dependencies is null until Init; the reset that comes before finds
    /// no children and doesn't touch it.
    /// </summary>
    ObjectPool<DSETextPopupView> Pool => field ??= Dependencies.Pools.GetPool(() => new DSETextPopupView());

    public override Task Play(DialogueSceneEffectData data, SkipEffectData skip) =>
        data.Type == DialogueSceneEffectType.ShowTextPopup ? ShowTextPopup((DSETextPopupData)data) : HideTextPopup((DSETextPopupData)data);

    /// <summary>
    /// A name in use is hidden first, and checked again because another call may take it during
    /// that wait. Text, width and size must be set before view.Show, which measures the ribbon by
    /// them.
    /// </summary>
    public async Task ShowTextPopup(DSETextPopupData data)
    {
        while (popups.ContainsKey(data.Name)) await HideTextPopup(data);
        var view = popups[data.Name] = Pool.Get();
        view.Name = "DSETextPopup_" + data.Name;
        Add(view);
        view.SetText(Controller.GetLocalization(data.Text));
        view.SetPosition(data.Position);
        view.SetWidth(data.Width);
        view.SetSize(data.FontSize);
        view.Show();
        Sound("page_turn");
    }

    public async Task HideTextPopup(DSETextPopupData data)
    {
        if (!popups.Remove(data.Name, out var view)) return;
        await view.Hide(SceneEndCt);
        Pool.Release(view);
    }

    /// <summary>Those that are on their way out go too.</summary>
    public override void ResetEffect()
    {
        foreach (var view in Children.OfType<DSETextPopupView>().ToArray()) Pool.Release(view);
        popups.Clear();
    }
}
