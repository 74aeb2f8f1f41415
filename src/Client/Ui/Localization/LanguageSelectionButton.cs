namespace Velmorin.Client.Ui;

public sealed record LanguageSelectionButtonVM(SystemLanguage Language, Action<SystemLanguage> LanguageSelected)
{
    public string LanguageCode => Language.ToString().Replace("Chinese", "Chinese ", StringComparison.Ordinal);
}

/// <summary>One language, as its own speakers call it. Below stands its English name.</summary>
public sealed class LanguageSelectionButton : Node
{
    readonly UIButton button = Buttons.Quiet("", ButtonSize.Normal with { Padding = 14 });
    readonly Label englishName = new(Texts.Small);

    protected override Node Layout() => new Column(12) { button, englishName.Centered() }.Fill();

    public void Init(LanguageSelectionButtonVM language, SystemLanguage current)
    {
        button.InitCenteredText(language.Language.OwnName);
        button.SetOnClickAction(() => language.LanguageSelected(language.Language));
        var isCurrent = language.Language == current;
        button.SetVisualState(isCurrent ? UIButton.ButtonVisualState.Green : UIButton.ButtonVisualState.Beige, isCurrent ? Colors.White : Colors.Ink);
        englishName.Text = language.LanguageCode;
    }
}
