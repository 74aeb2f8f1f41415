namespace Velmorin.Client.Ui;

/// <summary>So many stars side by side; without any it is gone.</summary>
public sealed class StarRow(float size = 28) : Row(2)
{
    public int Count
    {
        get;
        set
        {
            (field, Active) = (value, value > 0);
            this.Show(Enumerable.Range(0, Math.Max(0, value)), () => new Picture("star-fill") { Tint = Colors.Gold }.Sized(size, size), (_, _) => { });
        }
    }
}
