namespace Velmorin.Client.Features;

/// <summary>One thing that a fellow does for the buildings: with a tick, or on sand with a lock.</summary>
public sealed class FellowInfoOperationEffectView : ListRow
{
    readonly LockDisc locked = new(52);
    readonly TickDisc unlocked = new(52);
    readonly Label label = new(Texts.Body with { Font = Texts.ExtraBold });
    readonly Label reason = new(Texts.Muted with { Size = 24, LineHeight = 30 });

    public FellowInfoOperationEffectView()
    {
        FreeHeight();
        (MinHeight, Padding) = (80, new(30, 12, 20, 14));
        Add(new Row(30) { locked, unlocked, new Column { label, reason }.Growing() });
    }

    public void Init(string text, bool isUnlocked, string lockReason = "")
    {
        (label.Text, locked.Active, unlocked.Active) = (text, !isUnlocked, isUnlocked);
        reason.ShowText(lockReason);
        Ground = lockReason.Length > 0 ? Shapes.SandCard : Shapes.Card;
    }
}
