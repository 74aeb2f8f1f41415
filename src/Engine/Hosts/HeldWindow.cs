using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Velmorin.Engine;

/// <summary>
/// While the player holds the title bar or an edge of the window, some systems don't return from reading the events.
/// They ask for pictures meanwhile, and so the game goes on.
/// </summary>
sealed unsafe class HeldWindow : IDisposable
{
    readonly Action runFrame;
    readonly int thread = Environment.CurrentManagedThreadId;
    readonly GCHandle handle;

    public HeldWindow(Action runFrame)
    {
        this.runFrame = runFrame;
        handle = GCHandle.Alloc(this);
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(handle));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Watch(nint self, SDL_Event* e)
    {
        var window = (HeldWindow)GCHandle.FromIntPtr(self).Target!;
        if (e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && Environment.CurrentManagedThreadId == window.thread) window.runFrame();
        return true;
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(handle));
        handle.Free();
    }
}
