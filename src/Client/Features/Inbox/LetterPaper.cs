namespace Velmorin.Client.Features;

/// <summary>A letter's paper, as high as what is written on it. Its edge is striped, so it gives way by whole stripes.</summary>
sealed class LetterPaper : Node
{
    const string Address = "letter-paper";
    const float FullWidth = 1040, FullHeight = 800, Foot = 120, Stripes = 118, Margin = 76 + 62;

    [Unnamed] readonly Node upper = new() { new Picture(Address).At(0, 0, FullWidth, FullHeight) };

    public LetterPaper()
    {
        (Width, Height, TakesPointer) = (FullWidth, FullHeight, true);
        Add(upper.FillTop(FullHeight - Foot).Clipped(), new Node { new Picture(Address).AtBottom(0, FullWidth, FullHeight) }.FillBottom(Foot).Clipped());
    }

    /// <param name="letter">Spreads over the room that the stripes leave.</param>
    public void Fit(Column letter)
    {
        letter.MinHeight = 0;
        var spare = FullHeight - Margin - letter.PreferredSize(letter.Width).Y;
        Height = FullHeight - Stripes * Math.Max(0, MathF.Floor(spare / Stripes));
        upper.Height = Height - Foot;
        letter.MinHeight = Height - Margin;
    }
}
