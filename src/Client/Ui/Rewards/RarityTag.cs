namespace Velmorin.Client.Ui;

/// <summary>The letters of a rarity at the corner of a card: "SSR".</summary>
public sealed class RarityTag : Stack
{
    public const float Small = 26, Normal = 38, Great = 54, Large = 72;

    readonly Shape paper = new(Shapes.Tag(RarityLook.Of(FellowRarity.N).Tag)) { Floats = true };
    readonly Label letters;
    readonly float height;

    /// <param name="height"><see cref="Small"/>, <see cref="Normal"/>, <see cref="Great"/> or <see cref="Large"/>.</param>
    public RarityTag(float height = Normal)
    {
        var size = height switch { Small => 18, Great => 34, Large => 42, _ => Texts.Rarity.Size };
        (this.height, Height, Padding, ChildAlign) = (height, height, new(height == Small ? 6 : MathF.Round(height / 3), 0), Align.Center);
        Add(paper.Fill());
        Add(letters = new(Texts.Rarity with { Size = size, LineHeight = size + 4 }));
    }

    /// <summary>Things without a rarity show no tag.</summary>
    public FellowRarity Rarity
    {
        set
        {
            Active = value != FellowRarity.Any;
            if (!Active) return;
            var look = RarityLook.Of(value);
            paper.Style = height switch
            {
                Small => new(8, look.Tag) { Outline = new(Colors.White, 2) },
                Large => new(20, look.Fill) { Outline = new(Colors.White, 4), Edge = new(look.Edge, 5) },
                _ => Shapes.Tag(look.Tag),
            };
            letters.Text = value.ToLocalizationKey();
        }
    }
}
