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
        using var pixels = new SdlPicture(image);
        return pixels.Surface is null ? 0 : (nint)SDL_CreateColorCursor(pixels.Surface, (int)hotSpot.X, (int)hotSpot.Y);
    }

    public void Dispose()
    {
        foreach (var cursor in cursors.Values)
            if (cursor != 0) SDL_DestroyCursor((SDL_Cursor*)cursor);
        cursors.Clear();
    }
}
