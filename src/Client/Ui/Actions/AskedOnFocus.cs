namespace Velmorin.Client.Ui;

/// <summary>A question that is asked whenever the window comes to the top, and by its <see cref="UIWindowBase.RefreshDots"/>.</summary>
sealed class AskedOnFocus(Action ask) : Node
{
    UIWindowBase? window;

    protected override void OnCreated()
    {
        window = FindAbove<UIWindowBase>();
        window?.DotsAsked += ask;
        if (window is not { Active: false }) ask();
    }

    protected override void OnDestroyed() => window?.DotsAsked -= ask;
}
