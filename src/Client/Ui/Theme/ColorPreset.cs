namespace Velmorin.Client.Ui;

/// <summary>Colours for words within a text, light ones for dark grounds and dark ones for light grounds; the hex twins stand in colour tags.</summary>
public static class ColorPreset
{
    public const string HexLight = "fffaf1";
    public const string HexDark = "413133";
    public const string HexGreenLight = "37e3a4";
    public const string HexGreenDark = "0c8f5f";
    public const string HexBlueLight = "91acff";
    public const string HexBlueDark = "3f59bc";
    public const string HexPurpleLight = "ca7fff";
    public const string HexPurpleDark = "913dcc";
    public const string HexOrangeLight = "ffb355";
    public const string HexOrangeDark = "ce7100";
    public const string HexRedLight = "ff5555";
    public const string HexRedDark = "d30000";

    public static readonly SKColor Light = Of(1, 0.98f, 0.95f);
    public static readonly SKColor Dark = Of(0.25f, 0.19f, 0.2f);
    public static readonly SKColor GreenLight = Of(0.21f, 0.89f, 0.64f);
    public static readonly SKColor GreenDark = Of(0.05f, 0.56f, 0.37f);
    public static readonly SKColor BlueLight = Of(0.57f, 0.67f, 1);
    public static readonly SKColor BlueDark = Of(0.25f, 0.35f, 0.74f);
    public static readonly SKColor PurpleLight = Of(0.79f, 0.5f, 1);
    public static readonly SKColor PurpleDark = Of(0.57f, 0.24f, 0.8f);
    public static readonly SKColor OrangeLight = Of(1, 0.7f, 0.33f);
    public static readonly SKColor OrangeDark = Of(0.81f, 0.44f, 0);
    public static readonly SKColor RedLight = Of(1, 0.33f, 0.33f);
    public static readonly SKColor RedDark = Of(0.83f, 0, 0);

    static SKColor Of(float red, float green, float blue) => (SKColor)new SKColorF(red, green, blue);
}
