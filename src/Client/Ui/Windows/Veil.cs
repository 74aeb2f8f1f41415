using SkiaSharp;
using Velmorin.Engine.Drawing;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Ui.Windows;

/// <summary>Darkens what lies behind a window and keeps the pointer from it.</summary>
public sealed class Veil : Shape
{
    public Veil(SKColor color) : base(new ShapeStyle(Form.Rectangle, color))
    {
        this.Fill();
        TakesPointer = true;
    }
}
