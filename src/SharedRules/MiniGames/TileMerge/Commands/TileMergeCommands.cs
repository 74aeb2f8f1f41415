/*
 * Carries the player's requests for the merge board to TileMergeCommandProcessor, which registers
 * one handler for each command type declared here.
 */
namespace Velmorin.SharedRules;

public sealed class TileMergeStartCommand : CommandDataBase
{
    public Guid ActivityGuid;
}

public sealed class TileMergeMakeMoveCommand : CommandDataBase
{
    public TileMergeMoveDirection Direction;
}

public sealed class TileMergeSetMultiplicatorCommand : CommandDataBase
{
    public ulong Multiplicator;
}

public sealed class TileMergeRearrangeCommand : CommandDataBase;

public sealed class TileMergeClearCommand : CommandDataBase;
