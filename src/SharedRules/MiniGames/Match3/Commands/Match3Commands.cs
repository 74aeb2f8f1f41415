/*
 * Holds what a player asks of the match-3 game; Match3CommandProcessor registers one handler for
 * each command and decides there whether it takes effect.
 */
namespace Velmorin.SharedRules;

public sealed class Match3StartGameCommand : CommandDataBase
{
    public Guid ActivityGuid;
}

/// <summary>Drags the first cell onto its neighbour, the second.</summary>
public sealed class Match3MakeMoveCommand : CommandDataBase
{
    public int X1;
    public int Y1;
    public int X2;
    public int Y2;
}

public sealed class Match3SetMultiplicatorCommand : CommandDataBase
{
    public ulong Multiplicator;
}

public sealed class SetTaskMatch3Command : CommandDataBase;
