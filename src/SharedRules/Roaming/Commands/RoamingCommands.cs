namespace Velmorin.SharedRules;

public sealed class RoamingCommand : CommandDataBase;

/// <summary>A bond result was shown.</summary>
public sealed class RoamingShowBoundsCommand : CommandDataBase
{
    public string ShowedFamilyId = "";
}

public sealed class RoamingGivePowerCommand : CommandDataBase
{
    public string FellowId = "";
}

public sealed class RoamingNextDateCommand : CommandDataBase
{
    public string FamilyId = "";
}

public sealed class RoamingBuyDrinkCommand : CommandDataBase
{
    /// <summary>The roaming row of the character at the bar.</summary>
    public string FellowId = "";

    /// <summary>Bond steps bought.</summary>
    public int Bounds;
}

public sealed class RoamingTryItOutCommand : CommandDataBase;
