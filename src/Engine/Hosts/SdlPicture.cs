using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Velmorin.Engine;

/// <summary>A picture in the form that the system takes cursors and icons in.</summary>
sealed unsafe class SdlPicture : IDisposable
{
    readonly SKBitmap pixels;

    public SdlPicture(SKImage image)
    {
        pixels = new SKBitmap(new SKImageInfo(image.Width, image.Height, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        if (!image.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes)) return;
        Surface = SDL_CreateSurfaceFrom(image.Width, image.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels.GetPixels(), pixels.RowBytes);
    }

    /// <summary>Null when the picture can't be read.</summary>
    public SDL_Surface* Surface { get; }

    public void Dispose()
    {
        SDL_DestroySurface(Surface);
        pixels.Dispose();
    }
}
