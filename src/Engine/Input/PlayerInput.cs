using System.Numerics;

namespace Velmorin.Engine;

/// <summary>Decides whether the pointer may act on a node. Asked before every press, click, drag and scroll.</summary>
public delegate bool PointerFilter(Node target, Vector2 position);

/// <summary>
/// What the player does: pointer, keys, text and named actions. Hosts feed it with raw events; at the start of a frame they reach the nodes.
/// </summary>
public sealed class PlayerInput(Game game)
{
    /// <summary>A press that moves further than this is a drag, no click.</summary>
    const float DragDistance = 12;

    readonly Queue<Action> events = new();
    readonly Dictionary<int, Pointer> pointers = [];
    readonly Dictionary<string, InputAction> actions = new(StringComparer.Ordinal);
    readonly Dictionary<Key, List<InputAction>> keyActions = [];
    readonly HashSet<Key> held = [];
    readonly HashSet<Key> pressed = [];
    readonly List<Touch> touches = [];
    readonly PressPurpose purpose = new(game.Host.DoubleClickSeconds);
    ITextTarget? textTarget;
    Action? lookAgain;
    bool mouseIsOutside = true;
    Key goingDown;

    /// <summary>All must agree before the pointer acts on a node.</summary>
    public List<PointerFilter> Filters { get; } = [];

    /// <summary>Where the mouse is, or was when it left.</summary>
    public Vector2 MousePosition { get; private set; }

    /// <summary>Fingers on the screen, and the mouse while its left button is down.</summary>
    public IReadOnlyList<Touch> Touches => touches;

    public event Action<Key>? KeyPressed;

    /// <summary>Hears every key while it is set. Nobody else does, and nothing is typed.</summary>
    public Action<Key>? KeyTaker { get; set; }

    /// <summary>The player came back to the game's window (true) or went elsewhere.</summary>
    public event Action<bool>? FocusChanged;

    /// <summary>The field that typed text goes to.</summary>
    public ITextTarget? TextTarget
    {
        get => textTarget;
        set
        {
            if (textTarget == value) return;
            var old = textTarget;
            textTarget = value;
            old?.TextFocusChanged(false);
            value?.TextFocusChanged(true);
            game.Host.TextInputChanged(value);
        }
    }

    ITextTarget? Typing => KeyTaker is null ? textTarget : null;

    /// <summary>True in the frame in which the key went down.</summary>
    public bool WentDown(Key key) => pressed.Contains(key);

    public bool IsHeld(Key key) => held.Contains(key);

    /// <summary>Windows reports AltGr, which types letters, as both keys at once.</summary>
    bool IsCommand => IsHeld(Key.Control) && !IsHeld(Key.Alt);

    /// <summary>Whoever answers a key asks here whether it can be meant for that control: see <see cref="PressPurpose"/>.</summary>
    public bool KeyIsFor(Node control)
    {
        if (goingDown == Key.None) return true;
        var takes = purpose.Takes(control, goingDown, default);
        KeyWasRefused |= !takes;
        return takes;
    }

    /// <summary>The last key was meant for something else.</summary>
    internal bool KeyWasRefused { get; private set; }

    /// <summary>Whether a press there would reach somebody now, or has nobody to reach.</summary>
    public bool WouldHear(Vector2 position) => Control(Hit(position), position) is not { } control || purpose.IsFor(control, Key.None, position);

    /// <summary>Seconds that the player has had to look at the screen.</summary>
    internal double SightTime => purpose.Now;

    /// <summary>The action of that name; made when nothing has asked for it before.</summary>
    public InputAction Action(string name)
    {
        if (!actions.TryGetValue(name, out var action)) actions[name] = action = new InputAction(name);
        return action;
    }

    public void Bind(string action, params Key[] keys)
    {
        foreach (var key in keys)
        {
            if (!keyActions.TryGetValue(key, out var bound)) keyActions[key] = bound = [];
            if (!bound.Contains(Action(action))) bound.Add(Action(action));
        }
    }

    // Raw events, from hosts and tests. Positions in units of the canvas.

    public void PointerMoved(Vector2 position, int finger = 0) => events.Enqueue(() => Move(finger, position));

    public void PointerPressed(Vector2 position, int finger = 0, PointerButton button = PointerButton.Left) =>
        events.Enqueue(() => Press(finger, position, button));

    public void PointerReleased(Vector2 position, int finger = 0, PointerButton button = PointerButton.Left) =>
        events.Enqueue(() => Release(finger, position, button));

    /// <summary>The system took the finger for a gesture of its own.</summary>
    public void PointerCancelled(int finger) => events.Enqueue(() =>
    {
        if (pointers.TryGetValue(finger, out var pointer)) LetGo(pointer);
    });

    public void PointerLeft() => events.Enqueue(() =>
    {
        mouseIsOutside = true;
        Hover(At(0), null, MousePosition);
    });

    public void WheelTurned(Vector2 position, float notches, float toTheRight = 0) => events.Enqueue(() => Turn(position, notches, toTheRight));

    public void KeyDown(Key key, bool repeated = false) => events.Enqueue(() => Down(key, repeated));

    public void KeyUp(Key key) => events.Enqueue(() => held.Remove(key));

    public void TextTyped(string text) => events.Enqueue(() => Typing?.TextTyped(text));

    public void TextComposed(string text) => events.Enqueue(() => Typing?.TextComposed(text));

    /// <summary>The player came to the window or went to another one. That gets the releases, so nothing stays pressed here.</summary>
    public void WindowFocused(bool focused) => events.Enqueue(() =>
    {
        held.Clear();
        if (!focused)
        {
            foreach (var pointer in pointers.Values.ToArray()) LetGo(pointer);
        }
        FocusChanged?.Invoke(focused);
    });

    /// <summary>It is no click.</summary>
    void LetGo(Pointer pointer)
    {
        pointer.PressedOn = null;
        Release(pointer.Event.Finger, pointer.Event.Position, pointer.Event.Button);
    }

    internal void BeginFrame()
    {
        pressed.Clear();
        purpose.Advance(game.Clocks.RealStep);
        touches.RemoveAll(t => t.Ended);
        foreach (var touch in touches) touch.BeganThisFrame = false;
        events.Enqueue(lookAgain ??= LookAgain);
        while (events.TryDequeue(out var next))
        {
            try
            {
                next();
            }
            catch (Exception e)
            {
                game.Report(e);
            }
        }
    }

    /// <summary>What lies under a resting mouse or finger changes too: windows open, lists roll. A button that is covered is held no longer.</summary>
    void LookAgain()
    {
        foreach (var (finger, pointer) in pointers)
        {
            var position = pointer.Event.Position;
            if ((finger != 0 || !mouseIsOutside) && Hit(position) is var hit && hit != pointer.Hit) Hover(pointer, hit, position);
        }
    }

    void Down(Key key, bool repeated)
    {
        KeyWasRefused = false;
        if (Typing?.KeyPressed(key, IsCommand, IsHeld(Key.Shift)) == true) return;
        if (repeated) return;
        held.Add(key);
        goingDown = key;
        try
        {
            if (KeyTaker is { } taker)
            {
                taker(key);
                return;
            }
            pressed.Add(key);
            KeyPressed?.Invoke(key);
            if (keyActions.TryGetValue(key, out var bound))
                foreach (var action in bound.ToArray()) action.Perform(1, key.ControlName());
        }
        finally
        {
            goingDown = Key.None;
        }
    }

    void Turn(Vector2 position, float notches, float toTheRight)
    {
        var target = Target(position, PointerUse.Scroll);
        target?.PointerScrolled(new PointerEvent { Position = position, Scroll = notches, ScrollToTheRight = toTheRight });
    }

    void Move(int finger, Vector2 position)
    {
        // A finger that has been let go already.
        if (finger != 0 && !pointers.ContainsKey(finger)) return;
        var pointer = At(finger);
        var e = pointer.Event;
        e.Delta = position - e.Position;
        e.Position = position;
        if (finger == 0) (MousePosition, mouseIsOutside) = (position, false);
        foreach (var touch in touches)
            if (touch.Finger == finger) touch.Position = position;
        if (!pointer.IsDown)
        {
            Hover(pointer, Hit(position), position);
            return;
        }
        if (pointer.Dragged is null && !pointer.Moved && Vector2.Distance(position, e.PressPosition) > DragDistance)
        {
            pointer.Moved = true;
            if (Usable(Above(pointer.PressedOn, PointerUse.Drag), e.PressPosition) is { } target)
            {
                if (pointer.Pressed != target)
                {
                    // A button on a list that is dragged is held no longer.
                    if (!pointer.Pressed.IsMissing()) pointer.Pressed.PointerReleased(e);
                    pointer.Pressed = null;
                }
                pointer.Dragged = target;
                purpose.Forget();
                e.Delta = position - e.PressPosition;
                target.DragBegan(e);
            }
        }
        if (pointer.Dragged is { IsDestroyed: false, ActiveInTree: true } dragged) dragged.Dragged(e);
        Hover(pointer, Hit(position), position);
    }

    void Press(int finger, Vector2 position, PointerButton button)
    {
        var pointer = At(finger);
        if (pointer.IsDown) return;
        var e = pointer.Event = new PointerEvent { Position = position, PressPosition = position, Finger = finger, Button = button };
        if (finger == 0) (MousePosition, mouseIsOutside) = (position, false);
        if (button == PointerButton.Left) touches.Add(new Touch { Finger = finger, Position = position, BeganThisFrame = true });
        var hit = Hit(position);
        Hover(pointer, hit, position);
        (pointer.IsDown, pointer.Moved, pointer.Dragged, pointer.PressedOn, pointer.Pressed) = (true, false, null, hit, null);
        var control = Control(hit, position);
        pointer.IsHeard = control is null || purpose.Takes(control, Key.None, position);
        e.Clicks = purpose.Clicks;
        // Somebody else's press ends the typing. One beside the field, on its box or on the bare panel, doesn't.
        if (pointer.IsHeard && control is not null && textTarget is Node field && !field.IsWithin(control)) TextTarget = null;
        if (!pointer.IsHeard || Usable(Above(hit, PointerUse.Press), position) is not { } target) return;
        pointer.Pressed = target;
        target.PointerPressed(e);
    }

    void Release(int finger, Vector2 position, PointerButton button)
    {
        if (!pointers.TryGetValue(finger, out var pointer) || !pointer.IsDown || pointer.Event.Button != button) return;
        var e = pointer.Event;
        e.Position = position;
        foreach (var touch in touches)
            if (touch.Finger == finger) touch.Ended = true;
        var (pressed, dragged, pressedOn) = (pointer.Pressed, pointer.Dragged, pointer.PressedOn);
        (pointer.IsDown, pointer.Pressed, pointer.Dragged, pointer.PressedOn) = (false, null, null, null);
        if (!pressed.IsMissing()) pressed.PointerReleased(e);
        if (!dragged.IsMissing()) dragged.DragEnded(e);
        // A click is press and release on one control without a drag.
        if (dragged is null && pointer.IsHeard && Above(pressedOn, PointerUse.Click) is { } target && target == Target(position, PointerUse.Click)) target.PointerClicked(e);
        if (finger != 0)
        {
            Hover(pointer, null, position);
            pointers.Remove(finger);
        }
    }

    void Hover(Pointer pointer, Node? hit, Vector2 position)
    {
        pointer.Hit = hit;
        // A row stays lit while the mouse is on a button inside it.
        var now = new List<Node>();
        for (var node = Above(hit, PointerUse.Hover); node is not null; node = Above(node.Parent, PointerUse.Hover))
            if (Usable(node, position) is not null) now.Add(node);
        var before = pointer.Over;
        pointer.Over = now;
        foreach (var node in before)
            if (!now.Contains(node) && !node.IsDestroyed) node.Hover(pointer.Event, false);
        foreach (var node in now)
            if (!before.Contains(node)) node.Hover(pointer.Event, true);
    }

    Pointer At(int finger)
    {
        if (!pointers.TryGetValue(finger, out var pointer))
            pointers[finger] = pointer = new Pointer { Event = new PointerEvent { Finger = finger, Position = MousePosition } };
        return pointer;
    }

    /// <summary>The topmost node there that takes the pointer.</summary>
    public Node? Hit(Vector2 position) => game.Root.HitTest(position);

    /// <summary>Whom a press on that node would do something to.</summary>
    Node? Control(Node? hit, Vector2 position) => Usable(Above(hit, PointerUse.Click) ?? Above(hit, PointerUse.Press), position);

    Node? Target(Vector2 position, PointerUse use) => Usable(Above(Hit(position), use), position);

    static Node? Above(Node? node, PointerUse use)
    {
        for (; node is not null; node = node.Parent)
            if ((node.AllUses & use) != 0) return node;
        return null;
    }

    Node? Usable(Node? node, Vector2 position) => node is { IsDestroyed: false, ActiveInTree: true } && node.IsInteractable && Allowed(node, position) ? node : null;

    bool Allowed(Node node, Vector2 position)
    {
        foreach (var filter in Filters)
            if (!filter(node, position)) return false;
        return true;
    }

    sealed class Pointer
    {
        public required PointerEvent Event;
        public bool IsDown;
        public bool Moved;
        /// <summary>False for a press that was meant for something else. It can still begin a drag.</summary>
        public bool IsHeard;
        public Node? Hit;
        public Node? PressedOn;
        public Node? Pressed;
        public Node? Dragged;
        public List<Node> Over = [];
    }
}

/// <summary>Something that can be typed into.</summary>
public interface ITextTarget
{
    void TextFocusChanged(bool focused);

    void TextTyped(string text);

    /// <summary>Letters that an input method is still putting together; shown at the caret, not yet part of the text.</summary>
    void TextComposed(string text);

    /// <summary>True when the key meant the text.</summary>
    bool KeyPressed(Key key, bool control, bool shift);

    /// <summary>Left, bottom, width and height of the caret on the canvas, for the window of the input method.</summary>
    (Vector2 Position, Vector2 Size) Caret { get; }
}
