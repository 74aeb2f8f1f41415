namespace Velmorin.Client.Features;

/// <summary>After a talk that was lost: three ways to grow stronger.</summary>
public sealed class LosePvPWindow(GameUi ui, QuestGoToController goTo) : UIWindowBase<LosePvPWindow.ShowData>
{
    /// <param name="Title">In the player's language.</param>
    public sealed record ShowData(string Title) : IShows<LosePvPWindow>;

    readonly TitleRibbon titleText = new(ribbon: TitleRibbon.Violet, width: 1200, textSize: 42);
    readonly UIButton fellowsButton = Hint("fellows", "#label_tab_fellows");
    readonly UIButton artifactsButton = Hint("artifact-compass", "#home_artifacts");
    readonly UIButton itemsButton = Hint("package", "#storage_tab_items");
    readonly UIButton closeButton = Buttons.Main("#label_ok", ButtonSize.Large with { MinWidth = 380 }).HidesWindow().AnswersEnter();

    Constants Constants => ui.Player.Constants;

    protected override void OnCreated()
    {
        fellowsButton.SetOnClickAction(() => TryOpen(Constants.change_main_fellow_button_unlock, QuestProgressTypes.FellowLevelUp));
        artifactsButton.SetOnClickAction(() => TryOpen(Constants.change_main_home_button_unlock, QuestProgressTypes.ArtifactsLevelUp));
        itemsButton.SetOnClickAction(() => TryOpen(Constants.change_main_storage_unlock, Constants.resources_go_to_storage.Exists(id => ui.Player.Count(id) > 0)
            ? "spend_resources_for_power_only_go_to"
            : "gacha_fountain_of_wishes_only_go_to"));
    }

    protected override void OnShowStart()
    {
        titleText.Text = Data.Title;
        foreach (var (order, hint) in new[] { fellowsButton, artifactsButton, itemsButton }.Index()) hint.Arrive(new(0, -60), order * Podium.Interval);
        this.PlaySound("defeat");
    }

    void TryOpen(BinaryQuest unlock, string questType)
    {
        if (ui.Player.IsUnlocked(unlock)) goTo.Lead(new(questType, "1", ""));
        else ui.Inform(ui.WhyLocked(unlock));
    }

    protected override Node Layout() => new FullScreen(veil: Colors.RewardVeil)
    {
        titleText.AtTop(70),
        new Label(Texts.Strong(32, Colors.Cream).InMiddle(), "#pvp_lose_hint").AtTop(340),
        new Row(44) { new[] { fellowsButton, artifactsButton, itemsButton }.Select(hint => new Node { hint.Fill() }.Sized(300, 340)) }.AtTop(440),
        closeButton.AtBottom(84),
    };

    static UIButton Hint(string icon, string words)
    {
        var hint = new UIButton { PressedScale = 0.96f };
        hint.Add(new Column(20) { new Picture(icon).Sized(190, 190).Centered(), new Label(Texts.Heading.InMiddle(), words).Shrinking() }
            .Padded(20).Spreading(Spread.Center).On(Shapes.Paper).Fill());
        return hint;
    }
}
