namespace Velmorin.SharedRules;

/// <summary>How one fight command ends. Rewards and influence are those of all its fights together.</summary>
public sealed record PvPFightOutcome
{
    public required List<PvPPlayerFellowDTO> MyArmy { get; init; }

    /// <summary>The player attacks.</summary>
    public required List<PvPDuelStep> Duel { get; init; }

    /// <summary>Fellows of the opponent that fall.</summary>
    public required int Defeated { get; init; }

    /// <summary>Fellows of the player that fall.</summary>
    public required int Lost { get; init; }

    /// <summary>The shop's resource and the counter's, also when they are 0.</summary>
    public required List<RewardBase> Rewards { get; init; }

    public required int MyInfluence { get; init; }

    public required int OpponentInfluence { get; init; }

    /// <summary>For each fellow of the special deck; 0 for other decks.</summary>
    public required ulong PowerUp { get; init; }

    /// <summary>After the fight.</summary>
    public required int WinStreak { get; init; }
}

/// <summary>One pair of a duel: their places in their armies, and the power with which they meet.</summary>
public readonly record struct PvPDuelStep(int Attacker, int Defender, ulong AttackerPower, ulong DefenderPower)
{
    public bool AttackerFalls => AttackerPower <= DefenderPower;

    public bool DefenderFalls => DefenderPower <= AttackerPower;

    public ulong AttackerPowerAfter => AttackerFalls ? 0 : AttackerPower - DefenderPower;

    public ulong DefenderPowerAfter => DefenderFalls ? 0 : DefenderPower - AttackerPower;
}
