namespace Velmorin.Client.Ui;

/// <summary>The sign of what is claimed or done.</summary>
public sealed class TickDisc : Shape
{
    /// <param name="sign">"plus-bold" makes it the sign of an empty place.</param>
    public TickDisc(float size = 40, string sign = "check-bold") : base(Shapes.GreenDisc)
    {
        (Width, Height) = (size, size);
        Add(new Picture(sign).AtCenter(0, 0, size * 0.6f, size * 0.6f));
    }
}
