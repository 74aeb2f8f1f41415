using System.Numerics;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Ui.Controls;

/// <summary>The buttons at the foot of a dialog, all of one width: the quiet one on the left, the main one on the right.</summary>
public sealed class ButtonRow(float gap = 24, float mostWidth = 420) : Container
{
    protected override Vector2 MeasureContent(float maxWidth)
    {
        var buttons = Placed();
        Vector2 widest = Vector2.Zero;
        foreach (var button in buttons) widest = Vector2.Max(widest, button.PreferredSize());
        return new(Math.Min(maxWidth, buttons.Count * (widest.X + gap) - gap + Padding.Across), widest.Y + Padding.Down);
    }

    protected override void ArrangeChildren()
    {
        var buttons = Placed();
        if (buttons.Count == 0) return;
        var room = Size.X - Padding.Across;
        var width = Math.Min((room + gap) / buttons.Count - gap, mostWidth);
        var left = Padding.Left + (room - buttons.Count * (width + gap) + gap) / 2;
        foreach (var button in buttons)
        {
            Arrange(button, left, Padding.Top, width, button.PreferredSize(width).Y);
            left += width + gap;
        }
    }
}
