namespace Velmorin.Client.Features;

/// <summary>An artifact in a dark niche that glows in the colour of its rarity: the inside of cards and tiles.</summary>
public sealed class ArtifactNiche : Shape
{
    static readonly SKColor night = Colors.Hex(0x2A2456);

    readonly Picture picture = new() { DrawnWidth = 186 };
    readonly Form form;

    public ArtifactNiche(Form form) : base(new(form, night))
    {
        this.form = form;
        Add(picture.Fill(5));
    }

    public void Init(ArtifactConfigData config)
    {
        var look = RarityLook.Of(config.Rarity);
        Style = new(form, new Fill(look.Edge, night) { FromCenter = true }) { Ornament = look.Ornament is null ? null : new Rays(16, Colors.LightGold.WithAlpha(46)) };
        picture.Address = config.Image;
    }
}
