namespace Velmorin.SharedRules;

/// <summary>Where the client reaches the server's arena.</summary>
public static class PvPPaths
{
    public const string Opponent = "PvP/opponent";

    /// <summary>The fights that the player took part in.</summary>
    public const string History = "PvP/history";

    /// <summary>Fights that others began; the player may answer each.</summary>
    public const string TopHistory = "PvP/top_history";

    /// <summary>The ranking by influence.</summary>
    public const string Top = "PvP/top";
}
