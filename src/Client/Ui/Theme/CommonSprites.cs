namespace Velmorin.Client.Ui;

/// <summary>Addresses of pictures that many screens show.</summary>
public static class CommonSprites
{
    public const string FellowPowerIcon = "i_fellow_power";
    public const string IntimacyIcon = "i_intimacy";
    public const string BlessingPowerIcon = "i_blessing_power";

    public static string RarityIcon(FellowRarity? rarity) => "i_rarity_" + Name(rarity);

    public static string RarityLabelIcon(FellowRarity? rarity) => "i_rarity_label_" + Name(WithoutPlus(rarity));

    /// <summary>Behind the picture of a character.</summary>
    public static string RarityCharacterBgIcon(FellowRarity? rarity) => "i_rarity_char_icon_bg_" + Name(WithoutPlus(rarity));

    static string Name(FellowRarity? rarity) => rarity?.ToString().ToLowerInvariant() ?? "none";

    static FellowRarity? WithoutPlus(FellowRarity? rarity) => rarity switch
    {
        FellowRarity.SRp => FellowRarity.SR,
        FellowRarity.SSRp => FellowRarity.SSR,
        FellowRarity.URp => FellowRarity.UR,
        _ => rarity,
    };
}
