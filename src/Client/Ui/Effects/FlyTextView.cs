namespace Velmorin.Client.Ui;

/// <summary>One floating text with its icon.</summary>
public sealed class FlyTextView : Row, IDisposable
{
    /// <summary>A whole sentence, such as the reason of a lock, wraps before it leaves the screen.</summary>
    const float MostWidth = 1500;

    readonly Picture icon = new() { Width = 60, Height = 60 };
    readonly Label text = new(Texts.FloatingGain);

    public FlyTextView() : base(12)
    {
        Floats = true;
        BlocksPointer = false;
        Add(icon);
        Add(text);
    }

    /// <summary>What it tells about, where that can still grow.</summary>
    internal (string Name, ulong Amount) Gained { get; set; } = ("", 0);

    /// <summary>It rises up to here.</summary>
    internal float Top { get; set; }

    internal Tween[] Flight { get; set; } = [];

    /// <param name="color">By default the light colour of texts over pictures.</param>
    public void Show(string shown, string iconAddress = "", SKColor? color = null)
    {
        text.Text = shown;
        text.Style = Texts.Floating(color ?? ColorPreset.Light);
        icon.Address = iconAddress;
        icon.Active = iconAddress.Length > 0;
        Active = true;
        text.FreeWidth();
        if (text.PreferredSize().X > MostWidth) text.Width = MostWidth;
    }

    public void Dispose() => (icon.Address, Gained) = ("", ("", 0));
}
