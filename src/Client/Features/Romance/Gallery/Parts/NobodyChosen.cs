namespace Velmorin.Client.Features;

/// <summary>The right page while nobody of the left one is met yet.</summary>
public sealed class NobodyChosen : Column
{
    public NobodyChosen(string picture) : base(20, Align.Center)
    {
        Spread = Spread.Center;
        Add(new Picture(picture).Sized(180, 180), new Label(Texts.Muted.InMiddle(), "#character_card_locked"));
    }
}
