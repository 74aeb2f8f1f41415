namespace Velmorin.Client.Ui;

/// <summary>A place that the player may not enter yet: its picture lies in blue shadow, with a lock and a pill that says why.</summary>
public sealed class LockedPicture : Node
{
    static readonly SKColor shadow = Colors.Hex(0x3A4A78, 0.42f);
    static readonly ShapeStyle pill = new(Form.Pill, Colors.Hex(0x2F3E63));

    readonly Picture open = new();
    readonly Picture dark = new();
    readonly Node mark;
    readonly Label reason = new(Texts.OnCapsule with { Size = 24, LineHeight = 32 });
    Sprite? darkened;
    string address = "";
    bool isLocked;
    int change;

    public LockedPicture(string address = "")
    {
        this.address = address;
        Add(open.Fill());
        Add(dark.Fill());
        var lockDisc = new LockDisc().Centered();
        var text = new Stack { reason }.Padded(new(20, 6)).On(pill);
        mark = new Column(12, Align.Center) { lockDisc, text }.AtCenter();
        Add(mark);
        mark.Active = false;
    }

    public string Address
    {
        get => address;
        set
        {
            address = value;
            Refresh();
        }
    }

    /// <param name="text">Name and condition: "Museum · rank 15".</param>
    public void Lock(string text)
    {
        (isLocked, reason.Text) = (true, text);
        Refresh();
    }

    public void Unlock()
    {
        isLocked = false;
        Refresh();
    }

    protected override void OnEnabled() => Refresh();

    protected override void OnDisabled() => Forget();

    void Refresh()
    {
        mark.Active = isLocked;
        open.Address = isLocked ? "" : address;
        if (!ActiveInTree) return;
        Forget();
        if (isLocked && address.Length > 0) Life.Start(Darken);
    }

    /// <summary>Made once and kept: filters in each frame would cost many times more.</summary>
    async Task Darken()
    {
        var mine = change;
        var original = Game.Assets.Load<Sprite>(address);
        try
        {
            await original.Wait(Life);
            var sprite = original.Result!;
            var painted = await Game.Background.Run(() => Darkened(sprite.Image));
            if (mine == change) dark.Sprite = darkened = new Sprite(address + "_locked", painted, sprite.Image.Width / sprite.Width);
            else painted.Dispose();
        }
        finally
        {
            original.Release();
        }
    }

    void Forget()
    {
        change++;
        dark.Sprite = null;
        darkened?.Dispose();
        darkened = null;
    }

    static SKImage Darkened(SKImage image)
    {
        using var grey = Images.Grey(image, 0.82f);
        using var surface = Images.NewSurface(image.Width, image.Height);
        surface.Canvas.DrawImage(grey, 0, 0, Sampling.Exact);
        surface.Canvas.DrawColor(shadow, SKBlendMode.SrcATop);
        return surface.Snapshot();
    }
}
