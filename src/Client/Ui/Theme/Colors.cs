namespace Velmorin.Client.Ui;

/// <summary>The colours of the harbour. No window invents its own.</summary>
public static class Colors
{
    public static readonly SKColor Ink = Hex(0x17313B);
    public static readonly SKColor MutedInk = Hex(0x5F7377);
    public static readonly SKColor Cream = Hex(0xFFF6E5);
    public static readonly SKColor White = SKColors.White;

    public static readonly SKColor DeepSea = Hex(0x12505B);
    public static readonly SKColor Teal = Hex(0x1F7A8C);
    public static readonly SKColor Lagoon = Hex(0x2EC4B6);
    public static readonly SKColor Sand = Hex(0xF3DFC1);
    public static readonly SKColor Coral = Hex(0xFF6B5E);
    public static readonly SKColor CoralOnCream = Hex(0xE5443C);
    public static readonly SKColor Sunset = Hex(0xFFB35C);
    public static readonly SKColor Gold = Hex(0xFFC93C);
    public static readonly SKColor LightGold = Hex(0xFFE38A);
    public static readonly SKColor Plum = Hex(0x5B3A6B);
    public static readonly SKColor Leaf = Hex(0x6BBF59);

    public static readonly SKColor Track = Hex(0xE3CDA9);
    public static readonly SKColor CardOutline = Hex(0xF1DDBD);
    public static readonly SKColor CardEdge = Hex(0xEBD3AE);
    public static readonly SKColor PanelEdge = Hex(0xD9B88C);

    /// <summary>Below white controls.</summary>
    public static readonly SKColor PaperEdge = Hex(0xCDAE84);
    public static readonly SKColor DisabledText = Hex(0x857F78);

    /// <summary>The bright pair is for dark grounds only; on cream it can't be read.</summary>
    public static readonly SKColor Positive = Hex(0x37E3A4);
    public static readonly SKColor PositiveOnCream = Hex(0x0C8F5F);
    public static readonly SKColor Missing = Hex(0xFF5555);
    public static readonly SKColor MissingOnCream = Hex(0xD30000);

    /// <summary>The tint of whoever is silent while somebody else speaks.</summary>
    public static readonly SKColor Silent = Hex(0xADADAD);

    public static readonly SKColor Notification = Hex(0xF0383F);

    /// <summary>Behind windows, over the blurred screen.</summary>
    public static readonly SKColor Veil = Hex(0x0A2E3A, 0.5f);

    /// <summary>Behind rewards.</summary>
    public static readonly SKColor RewardVeil = Hex(0x221654, 0.86f);

    public static readonly SKColor Capsule = Hex(0x0D3A46, 0.86f);

    public static readonly Fill Panel = new(Hex(0xFFFBF2), Hex(0xFFF1DA));
    public static readonly Fill Head = new(Hex(0x23879A), DeepSea);
    public static readonly Fill Progress = new(Hex(0x5FE0CF), Hex(0x22A9A6));
    public static readonly Fill Stamina = new(Hex(0xFFDF7A), Hex(0xF7A52C));
    public static readonly Fill Plus = new(Hex(0x8AD873), Hex(0x4FA84A));

    /// <summary>What things cast on whatever lies below them.</summary>
    public static SKColor Shade(float opacity) => Hex(0x0A2838, opacity);

    /// <summary>Night over a backdrop, so that what stands on it comes forward.</summary>
    public static SKColor Wash(float opacity) => Hex(0x221654, opacity);

    /// <summary>Over whoever or whatever isn't at hand.</summary>
    public static readonly SKColor LockedShade = Hex(0x3A4A78, 0.42f);

    /// <summary>The tint of somebody who isn't met yet.</summary>
    public static readonly SKColor Unknown = Hex(0x4A5578);

    /// <summary>Gives a part of a text a colour of its own.</summary>
    public static string Colored(this string words, SKColor color) => $"<color=#{color.Red:x2}{color.Green:x2}{color.Blue:x2}>{words}</color>";

    public static SKColor Hex(uint rgb, float opacity = 1) =>
        new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb, (byte)MathF.Round(opacity * 255));
}
