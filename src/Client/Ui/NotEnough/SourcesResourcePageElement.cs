namespace Velmorin.Client.Ui;

/// <summary>One place where a resource can be earned. The whole row leads there.</summary>
public sealed class SourcesResourcePageElement : UIButton
{
    readonly IconTile icon = new(size: 80);
    readonly Label title = new Label(Texts.RowTitle).Shrinking();
    readonly UIButton goButton = Buttons.Quiet("#label_go", ButtonSize.Small with { MinWidth = 150 });

    public SourcesResourcePageElement()
    {
        (Height, PressedScale) = (96, 0.98f);
        Add(new Row(20) { icon, title.Growing(), goButton }.Padded(new(10, 0, 18, 4)).On(Shapes.Card).Fill());
        goButton.SetOnClickAction(Click);
    }

    /// <param name="isFirst">Only the first row's button is coral.</param>
    public void Init(ResourcesGoToData source, bool isFirst, ResourcesGoToController goTo)
    {
        title.Text = source.TitleKey;
        icon.Picture.Address = SourceIcons.Of(source.SourceName);
        goButton.SetVisualState(isFirst ? ButtonVisualState.Green : ButtonVisualState.Beige);
        SetOnClickAction(() => goTo.GoTo(source));
    }
}
