using SDL;

namespace Velmorin.Engine;

static class SdlKeys
{
    static readonly Dictionary<SDL_Keycode, Key> keys = Build();

    public static Key Find(SDL_Keycode code) => keys.GetValueOrDefault(code);

    static Dictionary<SDL_Keycode, Key> Build()
    {
        var keys = new Dictionary<SDL_Keycode, Key>
        {
            [SDL_Keycode.SDLK_ESCAPE] = Key.Escape,
            [SDL_Keycode.SDLK_RETURN] = Key.Enter,
            [SDL_Keycode.SDLK_KP_ENTER] = Key.Enter,
            [SDL_Keycode.SDLK_SPACE] = Key.Space,
            [SDL_Keycode.SDLK_TAB] = Key.Tab,
            [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace,
            [SDL_Keycode.SDLK_DELETE] = Key.Delete,
            [SDL_Keycode.SDLK_HOME] = Key.Home,
            [SDL_Keycode.SDLK_END] = Key.End,
            [SDL_Keycode.SDLK_LEFT] = Key.Left,
            [SDL_Keycode.SDLK_RIGHT] = Key.Right,
            [SDL_Keycode.SDLK_UP] = Key.Up,
            [SDL_Keycode.SDLK_DOWN] = Key.Down,
            [SDL_Keycode.SDLK_PAGEUP] = Key.PageUp,
            [SDL_Keycode.SDLK_PAGEDOWN] = Key.PageDown,
            [SDL_Keycode.SDLK_LSHIFT] = Key.Shift,
            [SDL_Keycode.SDLK_RSHIFT] = Key.Shift,
            // A Mac has Command where others have Control.
            [OperatingSystem.IsMacOS() ? SDL_Keycode.SDLK_LGUI : SDL_Keycode.SDLK_LCTRL] = Key.Control,
            [OperatingSystem.IsMacOS() ? SDL_Keycode.SDLK_RGUI : SDL_Keycode.SDLK_RCTRL] = Key.Control,
            [SDL_Keycode.SDLK_LALT] = Key.Alt,
            [SDL_Keycode.SDLK_RALT] = Key.Alt,
            // AltGr.
            [SDL_Keycode.SDLK_MODE] = Key.Alt,
        };
        // Letters, digits and function keys lie side by side in both lists.
        for (var i = 0; i < 26; i++) keys[SDL_Keycode.SDLK_A + (uint)i] = Key.A + i;
        for (var i = 0; i < 10; i++) keys[SDL_Keycode.SDLK_0 + (uint)i] = Key.Digit0 + i;
        for (var i = 0; i < 12; i++) keys[SDL_Keycode.SDLK_F1 + (uint)i] = Key.F1 + i;
        return keys;
    }
}
