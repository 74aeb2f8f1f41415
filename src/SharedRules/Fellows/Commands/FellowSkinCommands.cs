namespace Velmorin.SharedRules;

public sealed class FellowUpgradeSkinSkillCommand : CharacterSkinSkillCommand;

/// <summary>What all commands about one skin of a fellow carry.</summary>
public abstract class FellowSkinCommand : CharacterSkinCommand
{
    public string FellowId = "";

    public override string CharacterId => FellowId;

    public override string ToString() => $"FellowId:\"{FellowId}\", SkinId:\"{SkinId}\"";
}

/// <summary>Wears a skin; an empty one is the default look.</summary>
public sealed class FellowSetSkinCommand : FellowSkinCommand;

public sealed class FellowExchangeSkinCommand : FellowSkinCommand;

public sealed class FellowUpgradeSkinCommand : FellowSkinCommand;

public sealed class FellowSetSeenSkinCommand : FellowSkinCommand;
