namespace Velmorin.Client.Features;

/// <summary>The mirror as a window of its own, for the story. The only way out is to choose a look.</summary>
public sealed class CharacterCustomizationWindow(GameUi ui, ITutorialModule tutorial, SoundManager sound) : UIWindowBase<CharacterCustomizationWindow.ShowData>
{
    /// <param name="CharacterAssetName">Address of the figure.</param>
    public sealed record ShowData(string CharacterId, string CharacterAssetName) : IShows<CharacterCustomizationWindow>;

    readonly CharacterCustomizationView customizationView = new(ui, tutorial, hasClothes: false) { RequireApplyConfirmation = true };

    protected override Node Layout() => new FullScreen { customizationView };

    protected override void PrepareForShow()
    {
        sound.PlayMusicWhile(Showing, "bgm_home");
        customizationView.Release();
        Showing.Start(token => customizationView.Init(Data.CharacterId, Data.CharacterAssetName, onCancel: null, onApply: HideWindow, token));
    }

    public override void OnClosePress()
    {
    }

    protected override void OnHide() => customizationView.Release();
}
