namespace Velmorin.Client.Ui;

public sealed record LanguageSelectionButtonVM(SystemLanguage Language, Action<SystemLanguage> LanguageSelected)
{
    public string LanguageCode => Language.ToString().Replace("Chinese", "Chinese ", StringComparison.Ordinal);
}

/// <summary>One language. Below its name stands how its own speakers call it.</summary>
public sealed class LanguageSelectionButton : Node
{
    readonly UIButton button = Buttons.Quiet("", ButtonSize.Normal with { Text = 26, Padding = 14 });
    readonly Label ownName = new(Texts.Small);

    protected override Node Layout() => new Column(12) { button, ownName.Centered() }.Fill();

    public void Init(LanguageSelectionButtonVM language, SystemLanguage current)
    {
        button.InitCenteredText(language.LanguageCode);
        button.SetOnClickAction(() => language.LanguageSelected(language.Language));
        var isCurrent = language.Language == current;
        button.SetVisualState(isCurrent ? UIButton.ButtonVisualState.Green : UIButton.ButtonVisualState.Beige, isCurrent ? Colors.White : Colors.Ink);
        ownName.Text = language.Language.OwnName;
    }
}
