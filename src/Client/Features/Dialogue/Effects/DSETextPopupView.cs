namespace Velmorin.Client.Features;

/// <summary>A title on a ribbon that is as wide as its words need.</summary>
public sealed class DSETextPopupView : Node, IDisposable
{
    const int DefaultSize = 64;
    const float RibbonHeight = 200, RibbonEnds = 340;

    /// <summary>So much of the ribbon's width is band that can be written on.</summary>
    const float BandShare = 0.7f;

    readonly UIStateChanger stateChanger = new() { CustomTransitions = [new("*", "*", 0.35f, Ease.OutCubic)] };
    readonly Picture ribbon = new(TitleRibbon.Teal) { PreserveAspect = false };
    readonly Label text = new(Style(DefaultSize)) { Fit = TextFit.Shrink };

    protected override Node Layout() => new Node { ribbon.AtCenter(), text.AtCenter(0, 29) }.AtCenter(0, 40)
        .When(UIStateChanger.OnState, alpha: 1, place: node => node.AtCenter(), of: stateChanger);

    public void SetText(string words) => text.Text = words;

    public void SetPosition(Vector2 position) => Position = position;

    /// <summary>The most that the text may take; 0 is the screen's width.</summary>
    public void SetWidth(float width) => text.Width = width > 0 ? width : Game.CanvasSize.X;

    public void SetSize(int size) => text.Style = Style(size > 0 ? size : DefaultSize);

    public void Show()
    {
        var words = text.LaidOut().Width;
        ribbon.Sized(Math.Max(words + RibbonEnds, words / BandShare), RibbonHeight);
        stateChanger.Go(UIStateChanger.OnState);
    }

    public Task Hide(CancellationToken token) => stateChanger.SetState(UIStateChanger.OffState, cancelPrevious: true, token: token);

    public void Reset()
    {
        SetSize(DefaultSize);
        SetPosition(Vector2.Zero);
        stateChanger.Go(UIStateChanger.OffState, instant: true);
    }

    public void Dispose() => Reset();

    static TextStyle Style(int size) => Texts.Waiting with { Size = size, LineHeight = size * 1.125f };
}
