namespace Velmorin.Client.Ui;

/// <summary>The letters of a rarity at the corner of a card: "SSR".</summary>
public sealed class RarityTag : Stack
{
    readonly Shape paper = new(Shapes.Tag(RarityLook.Of(FellowRarity.N).Tag)) { Floats = true };
    readonly Label letters = new(Texts.Rarity);

    public RarityTag()
    {
        (Height, Padding, ChildAlign) = (38, new(13, 0), Align.Center);
        Add(paper.Fill());
        Add(letters);
    }

    /// <summary>Things without a rarity show no tag.</summary>
    public FellowRarity Rarity
    {
        set
        {
            Active = value != FellowRarity.Any;
            if (!Active) return;
            paper.Style = Shapes.Tag(RarityLook.Of(value).Tag);
            letters.Text = value.ToLocalizationKey();
        }
    }
}
