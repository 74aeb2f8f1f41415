namespace Velmorin.Client.Ui;

/// <summary>All languages, the current one highlighted. A choice starts the game over in that language.</summary>
public sealed class ChangeLanguageWindow(IGameReload game) : UIWindowBase
{
    readonly Grid elements = new(cellWidth: 262, cellHeight: 132, gap: 14, columns: 5) { Centered = true };

    protected override Node Layout() => new Dialog("#label_language", width: 1444) { elements };

    protected override void PrepareForShow() => elements.Show(
        Localization.GetSupportedLanguages().Select(language => new LanguageSelectionButtonVM(language, SelectLanguage)),
        () => new LanguageSelectionButton(),
        (button, language) => button.Init(language, Localization.CurrentLanguage));

    public void SelectLanguage(SystemLanguage language)
    {
        Localization.ChangeLanguage(language);
        game.ReloadGame();
    }
}
