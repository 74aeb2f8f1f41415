namespace Velmorin.SharedRules;

public sealed class FamilyUpgradeSkinSkillCommand : CharacterSkinSkillCommand;

/// <summary>What all commands about one skin of a family member carry.</summary>
public abstract class FamilySkinCommand : CharacterSkinCommand
{
    public string FamilyId = "";

    public override string CharacterId => FamilyId;

    public override string ToString() => $"FamilyId:\"{FamilyId}\", SkinId:\"{SkinId}\"";
}

/// <summary>Wears a skin; an empty one is the default look.</summary>
public sealed class FamilySetSkinCommand : FamilySkinCommand;

public sealed class FamilyExchangeSkinCommand : FamilySkinCommand;

public sealed class FamilyUpgradeSkinCommand : FamilySkinCommand;

public sealed class FamilySetSeenSkinCommand : FamilySkinCommand;
