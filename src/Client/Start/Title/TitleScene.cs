namespace Velmorin.Client.Start;

/// <summary>The parts of the title, alike from the first frame to the loading screen.</summary>
static class TitleScene
{
    public const string Picture = "title-background";

    public static Picture Backdrop() => new Picture(Picture) { PreserveAspect = false }.Fill();

    public static Node Name() => new Label(Texts.TitleWord, "Velmorin").AtTop(91);

    public static Node Tagline()
    {
        var ribbon = new ShapeStyle(new Ribbon(20), Shapes.Second.Fill) { Edge = new(Colors.DeepSea, 4) };
        var words = new Label(Texts.OnCapsule with { Size = 32, Color = Colors.Cream }, "#title_tagline");
        return new Row { words }.Padded(new(70, 12)).On(ribbon).AtTop(361);
    }
}
