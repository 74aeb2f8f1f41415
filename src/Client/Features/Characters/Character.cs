namespace Velmorin.Client.Features;

/// <summary>
/// One fellow or housemate, met or not, as the views that both kinds share see them. It keeps nothing: every answer comes from the
/// profile and the rules as they are now.
/// </summary>
public abstract class Character(Player player, string id)
{
    public enum SkinAction { Unlock, Upgrade, Wear, MarkSeen }

    public string Id => id;

    /// <summary>What the sheets say, whatever the player has made of them.</summary>
    public abstract CharacterConfigData Config { get; }

    public abstract bool IsOwned { get; }

    /// <summary>The one that stella levels have reached.</summary>
    public FellowRarity Rarity => StarsAt(StellaLevel).Rarity;

    /// <summary>The <see cref="RewardType"/> that brings somebody of this kind.</summary>
    public abstract string Kind { get; }

    /// <summary>What brings them, and what the doors ask for.</summary>
    public RewardBase AsReward => new(Kind, id, 1);

    /// <summary>Only fellows have one.</summary>
    public virtual CoreType Type => CoreType.No;

    /// <summary>The key of the name, the title or a part of the story.</summary>
    public abstract string TextKey(FellowLocalization part);

    protected Player Player => player;

    protected VelmorinGameProfile Profile => player.Profile;

    // Looks

    public CharacterAssetsData DefaultAssets => Config.Assets;

    /// <summary>Empty for the everyday look.</summary>
    public abstract string WornSkin { get; }

    public abstract ICharacterSkinRules SkinRules { get; }

    /// <summary>Those that the player may know of.</summary>
    public IEnumerable<CharacterSkinData> ShownSkins =>
        SkinRules.GetAll(Profile, id).Where(skin => skin.IsShowUnlocked(Profile, player.Rules.QuestProgressController));

    public CharacterSkinData? FindSkin(string? skinId) => SkinRules.GetAll(Profile, id).FirstOrDefault(skin => skin.SkinId == skinId);

    public bool HasSkin(string skinId) => skinId.Length == 0 || SkinRules.IsUnlocked(Profile, id, skinId);

    public CharacterAssetsData WornAssets => FindSkin(WornSkin)?.Assets ?? DefaultAssets;

    public abstract bool SkinHasDot(string skinId);

    public abstract int BoughtSkinSkillLevels(string slotId);

    /// <summary>What a level of a skin gives its wearer besides skills.</summary>
    public virtual IEnumerable<CharacterBoost> SkinBoostsAt(CharacterSkinData skin, int level) => [];

    public abstract CommandDataBase SkinCommand(SkinAction action, string skinId);

    public abstract CommandDataBase SkinSkillCommand(string skinId, string slotId);

    // Stella

    /// <summary>Whether stella levels can be bought at all.</summary>
    public abstract bool HasStella { get; }

    public abstract int StellaLevel { get; }

    public abstract int LastStellaLevel { get; }

    public abstract bool StellaHasDot { get; }

    public abstract StellaStars StarsAt(int level);

    /// <summary>Null for a level that there isn't.</summary>
    public abstract List<PriceConfig>? StellaCostOf(int level);

    public abstract IEnumerable<CharacterBoost> StellaBoostsAt(int level);

    /// <summary>Skill id to the levels that it has gained.</summary>
    public abstract IReadOnlyDictionary<string, int> StellaSkillsAt(int level);

    /// <summary>The skills that open with the next rarity that opens any.</summary>
    public virtual IEnumerable<(string SkillId, FellowRarity Rarity)> NextRaritySkills => [];

    public abstract CommandDataBase StellaCommand();
}

/// <param name="Room">How many stars the rarity holds.</param>
public sealed record StellaStars(FellowRarity Rarity, int Filled, int Room);

/// <summary>What a level adds to one of somebody's numbers.</summary>
public sealed record CharacterBoost(string Icon, string Name, decimal Value);
