namespace Velmorin.Client.Ui;

/// <summary>
/// The buttons at the foot of a dialog: the quiet one on the left, the main one on the right. They have one width, unless
/// one needs more than its share.
/// </summary>
public sealed class ButtonRow : Container
{
    const float Gap = 24;
    const float MostWidth = 380;

    public ButtonRow() => Padding = new(0, 20, 0, 4);

    protected override Vector2 MeasureContent(float maxWidth)
    {
        var sizes = Placed().ConvertAll(b => b.PreferredSize());
        if (sizes.Count == 0) return Vector2.Zero;
        return new(Math.Min(maxWidth, sizes.Sum(s => s.X + Gap) - Gap + Padding.Across), sizes.Max(s => s.Y) + Padding.Down);
    }

    protected override void ArrangeChildren()
    {
        var buttons = Placed();
        if (buttons.Count == 0) return;
        var room = Size.X - Padding.Across - Gap * (buttons.Count - 1);
        var wanted = buttons.ConvertAll(b => b.PreferredSize().X);
        var share = Math.Min(room / buttons.Count, MostWidth);
        var large = wanted.Where(w => w > share).ToList();
        var rest = buttons.Count - large.Count;
        // Where not even that is enough, all shrink alike and their texts with them.
        if (rest > 0 && large.Count > 0) share = Math.Min(share, Math.Max((room - large.Sum()) / rest, wanted.Min()));
        var widths = wanted.ConvertAll(w => Math.Max(w, share));
        var shrink = Math.Min(1, room / widths.Sum());

        var left = Padding.Left + (room - widths.Sum() * shrink) / 2;
        for (var i = 0; i < buttons.Count; i++)
        {
            var width = widths[i] * shrink;
            Arrange(buttons[i], left, Padding.Top, width, Size.Y - Padding.Down);
            left += width + Gap;
        }
    }
}
