using System.Numerics;
using SkiaSharp;

namespace Velmorin.Engine;

// Places count upwards from the lower left corner of the parent, as everything that names positions does.
public partial class Node
{
    Vector2 anchorMin = new(0.5f);
    Vector2 anchorMax = new(0.5f);
    Vector2 pivot = new(0.5f);
    Vector2 position;
    Vector2 sizeOffset;
    Vector2 scale = Vector2.One;
    float rotation;

    bool placeChanged = true;
    Vector2 size;
    Matrix3x2 world = Matrix3x2.Identity;
    SKMatrix drawMatrix = SKMatrix.Identity;

    /// <summary>Lower left anchor, as fractions of the parent.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Resize(ref anchorMin, value);
    }

    /// <summary>Upper right anchor, as fractions of the parent.</summary>
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Resize(ref anchorMax, value);
    }

    /// <summary>The point of the own rectangle that sits on <see cref="Position"/>, and that it turns and grows around.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Move(ref pivot, value);
    }

    /// <summary>Distance of the pivot from the anchors.</summary>
    public Vector2 Position
    {
        get => position;
        set => Move(ref position, value);
    }

    /// <summary>Size beyond that of the area between the anchors: the size itself where the anchors meet.</summary>
    public Vector2 SizeOffset
    {
        get => sizeOffset;
        set => Resize(ref sizeOffset, value);
    }

    public Vector2 Scale
    {
        get => scale;
        set => Move(ref scale, value);
    }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Rotation
    {
        get => rotation;
        set => Move(ref rotation, value);
    }

    /// <summary>The size in units of the canvas, before scaling.</summary>
    public Vector2 Size
    {
        get
        {
            RefreshPlace();
            return size;
        }
    }

    /// <summary>From this node's space (origin at its lower left corner) to the canvas.</summary>
    public Matrix3x2 World
    {
        get
        {
            RefreshPlace();
            return world;
        }
    }

    /// <summary>Bottom left, top left, top right, bottom right on the canvas, right for turned and scaled nodes too.</summary>
    public Vector2[] Corners()
    {
        var (m, s) = (World, size);
        return [Vector2.Transform(Vector2.Zero, m), Vector2.Transform(new(0, s.Y), m), Vector2.Transform(s, m), Vector2.Transform(new(s.X, 0), m)];
    }

    public Vector2 ToCanvas(Vector2 local) => Vector2.Transform(local, World);

    /// <summary>A node scaled to nothing has no inside: then every point lies infinitely far away.</summary>
    public Vector2 FromCanvas(Vector2 point) =>
        Matrix3x2.Invert(World, out var inverse) ? Vector2.Transform(point, inverse) : new(float.PositiveInfinity);

    public bool Contains(Vector2 canvasPoint)
    {
        var p = FromCanvas(canvasPoint);
        return p.X >= 0 && p.Y >= 0 && p.X <= size.X && p.Y <= size.Y;
    }

    bool StretchesX => anchorMin.X != anchorMax.X;

    bool StretchesY => anchorMin.Y != anchorMax.Y;

    void Move<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        MarkMoved();
        Invalidate();
    }

    void Resize(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        MarkSizeChanged();
        Invalidate();
    }

    /// <summary>When a place is stale, so are all places below it: the walk stops there.</summary>
    void MarkMoved()
    {
        if (placeChanged) return;
        placeChanged = true;
        foreach (var child in children) child.MarkMoved();
    }

    internal void MarkSizeChanged()
    {
        placeChanged = true;
        if (ArrangesChildren) MarkLayout();
        foreach (var child in children)
        {
            if (child.StretchesX || child.StretchesY) child.MarkSizeChanged();
            else child.MarkMoved();
        }
    }

    void RefreshPlace()
    {
        if (!placeChanged) return;
        var outer = Vector2.Zero;
        var outerWorld = Matrix3x2.Identity;
        if (parent is not null)
        {
            parent.RefreshPlace();
            outer = parent.size;
            outerWorld = parent.world;
        }
        placeChanged = false;
        size = outer * (anchorMax - anchorMin) + sizeOffset;
        var at = outer * (anchorMin + (anchorMax - anchorMin) * pivot) + position;
        var low = -pivot * size;
        if (rotation == 0)
        {
            world = new Matrix3x2(scale.X, 0, 0, scale.Y, at.X + low.X * scale.X, at.Y + low.Y * scale.Y) * outerWorld;
        }
        else
        {
            world = Matrix3x2.CreateTranslation(low) * Matrix3x2.CreateScale(scale)
                * Matrix3x2.CreateRotation(rotation * MathF.PI / 180) * Matrix3x2.CreateTranslation(at) * outerWorld;
        }
        // Drawings count downwards from the upper left corner: turned here once, and once more by the view.
        var view = game?.View ?? Matrix3x2.Identity;
        var m = new Matrix3x2(1, 0, 0, -1, 0, size.Y) * world * view;
        drawMatrix = new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
    }
}
