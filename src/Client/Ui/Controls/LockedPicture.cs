namespace Velmorin.Client.Ui;

/// <summary>A place that the player may not enter yet: its picture lies in blue shadow, with a lock and a pill that says why.</summary>
public sealed class LockedPicture : Node
{
    static readonly ShapeStyle pill = new(Form.Pill, Colors.Hex(0x2F3E63));

    readonly Picture open = new();
    readonly PaintedPicture dark = new();
    readonly Node mark;
    readonly Label reason = new(Texts.OnCapsule with { Size = 24, LineHeight = 32 });
    string address;
    bool isLocked;

    public LockedPicture(string address = "")
    {
        this.address = address;
        Add(open.Fill());
        Add(dark.Fill());
        var lockDisc = new LockDisc().Centered();
        var text = new Stack { reason }.Padded(new(20, 6)).On(pill);
        mark = new Column(12, Align.Center) { lockDisc, text }.AtCenter();
        Add(mark);
        Refresh();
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

    void Refresh()
    {
        mark.Active = isLocked;
        open.Address = isLocked ? "" : address;
        dark.Show(isLocked ? address : "", PaintedPicture.Darkened);
    }
}
