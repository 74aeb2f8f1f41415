using System.Globalization;
using SkiaSharp;

namespace Velmorin.Engine;

public enum WindowMode
{
    Normal,
    Maximized,
    FullScreen,
}

/// <summary>Where the player has put the window.</summary>
/// <param name="Area">In points of the desktop, without the frame. A window that fills the screen goes back there.</param>
public sealed record WindowPlace(SKRectI Area, WindowMode Mode = WindowMode.Normal)
{
    /// <summary>Null for any text that <see cref="ToString"/> has not written.</summary>
    public static WindowPlace? Read(string text)
    {
        var numbers = Array.ConvertAll(text.Split(' '), Number);
        if (numbers is not [int left, int top, int width and > 0, int height and > 0, int mode]) return null;
        return new(SKRectI.Create(left, top, width, height), (WindowMode)mode);

        static int? Number(string word) => short.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : null;
    }

    public override string ToString() => FormattableString.Invariant($"{Area.Left} {Area.Top} {Area.Width} {Area.Height} {(int)Mode}");

    /// <summary>Wholly on the screen that shows most of it, smaller if it must be. Null when it lies on none of them.</summary>
    public SKRectI? AreaOn(IEnumerable<SKRectI> screens)
    {
        var (screen, most) = (SKRectI.Empty, 0L);
        foreach (var other in screens)
        {
            var shown = SKRectI.Intersect(other, Area);
            if ((long)shown.Width * shown.Height > most) (screen, most) = (other, (long)shown.Width * shown.Height);
        }
        if (most == 0) return null;
        var size = Fitted(Area.Size, screen);
        var left = Math.Clamp(Area.Left, screen.Left, screen.Right - size.Width);
        return SKRectI.Create(left, Math.Clamp(Area.Top, screen.Top, screen.Bottom - size.Height), size.Width, size.Height);
    }

    /// <summary>For the first start: in the middle, in the canvas's own size where that fits.</summary>
    /// <param name="scale">How much larger than usual the desktop shows everything on that screen.</param>
    public static SKRectI MiddleOf(SKRectI screen, float scale = 1) => MiddleOf(screen, new SKSizeI((int)(Game.CanvasSize.X * scale), (int)(Game.CanvasSize.Y * scale)));

    /// <summary>For a window whose own screen has gone: it keeps its size.</summary>
    public SKRectI InMiddleOf(SKRectI screen) => MiddleOf(screen, Area.Size);

    static SKRectI MiddleOf(SKRectI screen, SKSizeI wanted)
    {
        var size = Fitted(wanted, screen);
        return SKRectI.Create(screen.Left + (screen.Width - size.Width) / 2, screen.Top + (screen.Height - size.Height) / 2, size.Width, size.Height);
    }

    static SKSizeI Fitted(SKSizeI size, SKRectI screen)
    {
        var scale = Math.Min(1, Math.Min((double)screen.Width / size.Width, (double)screen.Height / size.Height));
        return new((int)Math.Round(size.Width * scale), (int)Math.Round(size.Height * scale));
    }
}
