namespace Velmorin.SharedRules;

public static class RarityUtils
{
    const string Common = "#0C8F5F";

    public static string ToLocalizationKey(this Rarity rarity) => $"#ambassador_rarity_{rarity}".ToLowerInvariant();

    /// <summary>The picture of an ambassador's grade.</summary>
    public static string ToIconAddress(this Rarity rarity) => $"embassy_rarity_{rarity}".ToLowerInvariant();

    /// <summary>One background for each letter: b for Bm, B and Bp.</summary>
    public static string ToBackgroundAddress(this Rarity rarity) => $"embassy_rarity_bg_{rarity.ToString()[0]}".ToLowerInvariant();

    public static string ToLocalizationKey(this FellowRarity rarity) => $"#{rarity}".ToLowerInvariant();

    /// <summary>The colour in which a light text names the rarity.</summary>
    public static string GetColorTagLight(this FellowRarity rarity)
    {
        switch (rarity)
        {
            case FellowRarity.Any or FellowRarity.N:
                return Common;
            case FellowRarity.R:
                return "#91ACFF";
            case FellowRarity.SR or FellowRarity.SRp:
                return "#CA7FFF";
            case FellowRarity.SSR or FellowRarity.SSRp:
                return "#FFB355";
            case FellowRarity.UR or FellowRarity.URp:
                return "#FF5555";
            default:
                LogUtil.LogError(nameof(RarityUtils), $"Unknown rarity: {rarity}");
                return Common;
        }
    }
}
