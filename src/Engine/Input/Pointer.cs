using System.Numerics;

namespace Velmorin.Engine;

public enum PointerButton { Left, Middle, Right }

/// <summary>What a node does with the pointer. It then also stops the pointer from reaching what lies below.</summary>
[Flags]
public enum PointerUse
{
    None = 0,
    Press = 1,
    Click = 2,
    Hover = 4,
    Drag = 8,
    Scroll = 16,
}

/// <summary>One thing that the pointer did. Positions are in units of the canvas, counted from the lower left corner.</summary>
public sealed class PointerEvent
{
    public Vector2 Position { get; internal set; }

    /// <summary>Since the last event of this pointer.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Where the button went down.</summary>
    public Vector2 PressPosition { get; internal set; }

    public PointerButton Button { get; internal set; }

    /// <summary>2 for the second press of a double click on one control, and so on.</summary>
    public int Clicks { get; internal set; }

    /// <summary>0 is the mouse, fingers count from 1.</summary>
    public int Finger { get; internal set; }

    /// <summary>Notches of the wheel, upwards positive.</summary>
    public float Scroll { get; internal set; }

    /// <summary>The same for a swipe to the side, as touchpads know it.</summary>
    public float ScrollToTheRight { get; internal set; }
}

/// <summary>A finger, or the mouse with its left button held.</summary>
public sealed class Touch
{
    public int Finger { get; internal init; }

    public Vector2 Position { get; internal set; }

    public bool BeganThisFrame { get; internal set; }

    internal bool Ended;
}
