namespace Velmorin.Client.Ui;

/// <summary>The sign of everything that the player can't have yet.</summary>
public sealed class LockDisc : Node
{
    public LockDisc(float size = 92)
    {
        (Width, Height) = (size, size);
        Add(new Shape(Shapes.LockDisc(MathF.Round(size / 18))).Fill());
        Add(new Picture("lock-key-fill").AtCenter(0, 0, size * 0.54f, size * 0.54f));
    }
}
