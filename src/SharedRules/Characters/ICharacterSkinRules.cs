namespace Velmorin.SharedRules;

/// <summary>What a screen asks about skins without knowing whether they are a fellow's or a family member's.</summary>
public interface ICharacterSkinRules
{
    /// <summary>In the order of the sheet.</summary>
    IEnumerable<CharacterSkinData> GetAll(VelmorinGameProfile profile, string characterId);

    /// <summary>The resource of which each step of the skin costs one.</summary>
    string GetResourceId(string characterId, string skinId);

    bool IsUnlocked(VelmorinGameProfile profile, string characterId, string skinId);
    int GetLevel(VelmorinGameProfile profile, string characterId, string skinId);
    bool CanExchange(VelmorinGameProfile profile, string characterId, string skinId);
    bool CanUpgrade(VelmorinGameProfile profile, string characterId, string skinId);
    bool IsNew(VelmorinGameProfile profile, string characterId, string skinId);
}
