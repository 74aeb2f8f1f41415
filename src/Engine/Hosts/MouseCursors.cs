using System.Numerics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Velmorin.Engine;

/// <summary>The mouse cursors of a window, each made from its picture once.</summary>
sealed unsafe class MouseCursors : IDisposable
{
    readonly Dictionary<string, nint> cursors = [];

    public void Show(Sprite? picture, Vector2 hotSpot)
    {
        if (picture is null)
        {
            SDL_SetCursor(SDL_GetDefaultCursor());
            return;
        }
        if (!cursors.TryGetValue(picture.Name, out var cursor)) cursors[picture.Name] = cursor = Make(picture.Image, hotSpot);
        // A system without coloured cursors keeps its own.
        if (cursor != 0) SDL_SetCursor((SDL_Cursor*)cursor);
    }

    static nint Make(SKImage image, Vector2 hotSpot)
    {
        using var pixels = new SKBitmap(new SKImageInfo(image.Width, image.Height, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        if (!image.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes)) return 0;
        var surface = SDL_CreateSurfaceFrom(image.Width, image.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels.GetPixels(), pixels.RowBytes);
        if (surface is null) return 0;
        var cursor = SDL_CreateColorCursor(surface, (int)hotSpot.X, (int)hotSpot.Y);
        SDL_DestroySurface(surface);
        return (nint)cursor;
    }

    public void Dispose()
    {
        foreach (var cursor in cursors.Values)
            if (cursor != 0) SDL_DestroyCursor((SDL_Cursor*)cursor);
        cursors.Clear();
    }
}
