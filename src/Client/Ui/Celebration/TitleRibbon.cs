namespace Velmorin.Client.Ui;

/// <summary>The heading of a happy moment, on a ribbon.</summary>
public sealed class TitleRibbon : Picture
{
    public const string Coral = "title-ribbon-coral", Teal = "title-ribbon-teal", Violet = "title-ribbon-violet";

    const float FullWidth = 960;

    readonly Label title;

    public TitleRibbon(string text = "", string ribbon = Coral, float width = FullWidth, float textSize = 58) : base(ribbon)
    {
        var scale = width / FullWidth;
        (Width, Height) = (width, 200 * scale);
        title = new Label(Texts.Title(textSize * scale, Colors.Cream).InMiddle() with { Edge = new(Colors.Ink.WithAlpha(110), 3 * scale) }, text);
        Add(title.Shrinking().AtTop(16 * scale, 640 * scale, 100 * scale));
    }

    public string Text
    {
        set => title.Text = value;
    }
}
