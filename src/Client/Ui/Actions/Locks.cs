namespace Velmorin.Client.Ui;

/// <summary>Whatever isn't open yet wears the same lock, and a press on it says what is missing.</summary>
public static class Locks
{
    /// <summary>The condition is asked whenever the button's window comes to the top. The answer to a press is <see cref="GameUi.CheckUnlocked"/>.</summary>
    public static T ShowsLock<T>(this T button, Func<bool> isOpen) where T : UIButton
    {
        var sign = new LockDisc(44) { Active = false }.AtTopRight(-8, -8);
        button.Add(sign, new AskedOnFocus(() => sign.Active = !isOpen()));
        return button;
    }
}
