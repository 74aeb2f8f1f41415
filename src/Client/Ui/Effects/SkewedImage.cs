namespace Velmorin.Client.Ui;

/// <summary>The height at which a slanted picture stays where it is.</summary>
public enum SkewReference { Center = 0, Pivot = 1, Bottom = 2, Top = 3 }

/// <summary>For slanted ribbons and plates, a picture that leans to the right: each point moves by a hundredth of its height above the reference, times the shear.</summary>
public sealed class SkewedImage(string address = "") : Picture(address)
{
    float shearAmount = 1;
    SkewReference reference;

    public float ShearAmount
    {
        get => shearAmount;
        set => Look(ref shearAmount, value);
    }

    public SkewReference Reference
    {
        get => reference;
        set => Look(ref reference, value);
    }

    protected override SKRect DrawnArea => Skew.MapRect(OwnArea);

    SKMatrix Skew
    {
        get
        {
            var shear = shearAmount * 0.01f;
            var height = reference switch
            {
                SkewReference.Center => Size.Y / 2,
                SkewReference.Pivot => Size.Y * Pivot.Y,
                SkewReference.Bottom => 0,
                _ => Size.Y,
            };
            // Drawings count downwards.
            return new(1, -shear, shear * (Size.Y - height), 0, 1, 0, 0, 0, 1);
        }
    }

    protected override void Draw(Canvas canvas)
    {
        if (Nearly.Equal(shearAmount * 0.01f, 0))
        {
            base.Draw(canvas);
            return;
        }
        var before = canvas.Skia.TotalMatrix;
        canvas.Skia.SetMatrix(before.PreConcat(Skew));
        base.Draw(canvas);
        canvas.Skia.SetMatrix(before);
    }
}
