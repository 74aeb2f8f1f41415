namespace Velmorin.Client.Features;

/// <summary>The places where a rush's score can be raised, each with the way there.</summary>
public sealed class ImprovementSourceWindow(QuestGoToController goTo) : UIWindowBase<ImprovementSourceWindow.ShowData>
{
    public sealed record ShowData(List<QuestProgressConfigData> ImprovementList) : IShows<ImprovementSourceWindow>;

    readonly Column sources = new(14);

    protected override void PrepareForShow() => sources.Show(Data.ImprovementList, () => new SourceElement(), (row, source) => row.InitSource(source, goTo));

    protected override Node Layout() => new Dialog("#ranking_climb_higher", width: 800, icon: "trophy") { sources };
}

public sealed class SourceElement : ListRow
{
    readonly IconTile icon = new(size: 80);
    readonly Label infoText = new Label(Texts.RowTitle).Shrinking();
    readonly UIButton goToButton = Buttons.Quiet("#label_go", ButtonSize.Small with { MinWidth = 176 });

    public void InitSource(QuestProgressConfigData source, QuestGoToController goTo)
    {
        infoText.Text = "#improvements_name_go_to_" + source.quest_type;
        icon.Picture.Address = SourceIcons.Of(source.quest_type);
        goToButton.SetOnClickAction(() => goTo.Lead(source));
    }

    protected override Node Layout() => new Row(20) { icon, infoText.Growing(), goToButton };
}
