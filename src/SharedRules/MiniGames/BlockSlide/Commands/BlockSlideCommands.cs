namespace Velmorin.SharedRules;

public sealed class BlockSlideStartGameCommand : CommandDataBase
{
    public Guid ActivityGuid;
}

public sealed class BlockSlideMoveBlockCommand : CommandDataBase
{
    public int BlockId;

    /// <summary>Columns to slide, negative to the left.</summary>
    public int Direction;
}

/// <summary>Cuts one block.</summary>
public sealed class BlockSlideUseLittleShellCommand : CommandDataBase
{
    /// <summary>The two capitals are how the command travels.</summary>
    public int BLockId;
    public string ResourceId = "";
}

public sealed class BlockSlideUseLargeShellCommand : CommandDataBase
{
    public string ResourceId = "";
}

/// <summary>Removes all blocks of one colour.</summary>
public sealed class BlockSlideUseDeluxeShellCommand : CommandDataBase
{
    /// <summary>Any block of that colour.</summary>
    public int BlockId;
    public string ResourceId = "";
}
