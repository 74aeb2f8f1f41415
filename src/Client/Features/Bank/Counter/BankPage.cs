namespace Velmorin.Client.Features;

/// <summary>What a window lends to its pages.</summary>
public sealed record BankFrame(ScreenHead Head, Backdrop Backdrop);

/// <summary>One page behind the bank's counter. It fades in, and reads the profile anew whenever it is refreshed.</summary>
public abstract class BankPage : Node
{
    public const string BankPicture = "scene-bank";

    readonly BankFrame frame;

    protected BankPage(BankFrame frame)
    {
        this.frame = frame;
        this.Fill();
    }

    public abstract void Refresh();

    /// <summary>Every second while the page shows.</summary>
    protected virtual void Tick()
    {
    }

    protected override void OnEnabled()
    {
        Alpha = 0;
        this.Play(this.FadeTo(1, Motion.Change.Seconds));
        WhileActive.Every(1, Tick);
    }

    protected void ShowTitles(string title, string subtitle = "") => (frame.Head.Title, frame.Head.Subtitle) = (title, subtitle);

    protected void ShowBackdrop(string address)
    {
        address = address.Length > 0 ? address : BankPicture;
        if (frame.Backdrop.Address != address) frame.Backdrop.Address = address;
    }

    /// <summary>Something was taken or seen: the dots on the window's page buttons may have changed.</summary>
    protected void RefreshWindowDots() => FindAbove<UIWindowBase>()?.RefreshDots();
}
