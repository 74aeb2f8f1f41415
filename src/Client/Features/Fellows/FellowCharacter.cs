namespace Velmorin.Client.Features;

/// <summary>A fellow of the sheet, for the views that fellows and housemates share and for the fellows' own.</summary>
public sealed class FellowCharacter(Player player, string id) : Character(player, id)
{
    public FellowModule Module => Player.Rules.FellowModule;

    public FellowBadgeManager Badges => field ??= new(Player.Rules);

    public override FellowConfigData Config => Module.GetConfigData(Profile, Id) ?? throw new KeyNotFoundException($"There is no fellow \"{Id}\".");

    /// <summary>Null for somebody who hasn't joined.</summary>
    public FellowOwnedData? Owned => Profile.Fellows.Collection?.Find(fellow => fellow.Id == Id);

    public override bool IsOwned => Owned is not null;

    public override string Kind => RewardType.Fellow;

    public override CoreType Type => Config.Type;

    public override string TextKey(FellowLocalization part) => FellowModule.GetFellowLocalization(Id, part);

    /// <summary>Of an owned fellow.</summary>
    public (ulong Power, ulong Aptitude, ulong Earning) GetStats()
    {
        var aptitude = Module.GetAptitude(Profile, Owned!);
        var power = Module.GetPower(Profile, Owned!, aptitude);
        return (power, (ulong)Math.Max(0, aptitude), Player.Rules.GoldCalculator.GetIncomeValueForFellow(power, Profile));
    }

    /// <summary>The one that the fellow wears.</summary>
    public ArtifactItem? Artifact => ArtifactItem.AllOwned(Player).FirstOrDefault(artifact => artifact.Owned?.OwnerFellowId == Id);

    /// <summary>The limit at which the fellow stands, if any.</summary>
    public LimitBreakData? DueLimitBreak =>
        Owned is { } owned && Module.GetNextLimitBreak(Profile, owned) is { } next && next.Level == owned.Level ? next : null;

    /// <summary>Null after the last.</summary>
    public AwakenLevelData? NextAwakening =>
        Owned is { } owned && owned.AwakenLevel < Config.AwakenMaxLevel ? Module.GetAwakenLevelData(Profile, owned.AwakenLevel + 1) : null;

    public bool Has(FellowUnlockableSkillData skill) => skill.IsUnlocked(Profile, Player.Rules.QuestProgressController);

    /// <summary>Of an owned fellow.</summary>
    public int LevelOf(SkillData skill, FellowSkillCategory category) => Module.GetSkillLevel(Profile, skill.Id, category, Owned!);

    /// <summary>The parts of a skill's condition that are of these types.</summary>
    public static IEnumerable<QuestProgressConfigData> ConditionsOf(FellowUnlockableSkillData skill, params string[] questTypes) =>
        (skill.BinaryUnlock?.GetAllUnlocks() ?? []).Where(part => questTypes.Contains(part.quest_type));

    public override string WornSkin => Owned?.Skin ?? "";

    public override ICharacterSkinRules SkinRules => Module.Skins;

    public override bool SkinHasDot(string skinId) => Badges.FellowSkinHasBadge(Profile, Id, skinId);

    public override int BoughtSkinSkillLevels(string slotId) => Owned is { } owned ? FellowModule.GetBoughtLevels(owned, slotId) : 0;

    public override CommandDataBase SkinCommand(SkinAction action, string skinId) => action switch
    {
        SkinAction.Unlock => new FellowExchangeSkinCommand { FellowId = Id, SkinId = skinId },
        SkinAction.Upgrade => new FellowUpgradeSkinCommand { FellowId = Id, SkinId = skinId },
        SkinAction.Wear => new FellowSetSkinCommand { FellowId = Id, SkinId = skinId },
        _ => new FellowSetSeenSkinCommand { FellowId = Id, SkinId = skinId },
    };

    public override CommandDataBase SkinSkillCommand(string skinId, string slotId) =>
        new FellowUpgradeSkinSkillCommand { Id = Id, SkinId = skinId, SkillId = slotId, Levels = 1 };

    public override bool HasStella => Config.IsUpgradeable && Module.GetStellaLevelsOnRarity(Profile, Config.BaseRarity) > 0;

    public override int StellaLevel => Owned?.StellaLevel ?? 0;

    public override int LastStellaLevel => Config.StellaLevels.Keys.LastOrDefault();

    public override bool StellaHasDot => Badges.StellaFellowBadge(Profile, Id);

    public override StellaStars StarsAt(int level)
    {
        var rarity = Module.GetRarity(Profile, Config, level, out var filled);
        return new(rarity, filled, Module.GetStellaLevelsOnRarity(Profile, rarity));
    }

    public override List<PriceConfig>? StellaCostOf(int level) => Config.StellaLevels.GetValueOrDefault(level)?.Cost;

    public override IEnumerable<CharacterBoost> StellaBoostsAt(int level) =>
        [new(CommonSprites.FellowPowerIcon, "#power_title", (Config.StellaLevels.GetValueOrDefault(level)?.PowerBuff.Add ?? 0).ToDecimal())];

    public override IReadOnlyDictionary<string, int> StellaSkillsAt(int level) => Module.GetStellaSkillUpgrades(Config, level);

    public override IEnumerable<(string SkillId, FellowRarity Rarity)> NextRaritySkills =>
        Enum.GetValues<FellowRarity>()
            .Where(rarity => rarity > Rarity && Rarity != Config.MaxRarity)
            .Select(rarity => Config.AptitudeSkills
                .Where(skill => ConditionsOf(skill, FellowQuestTypes.Rarity).Any(part => part.modulation == $"{Id}/{rarity}"))
                .Select(skill => (skill.SkillId, rarity))
                .ToList())
            .FirstOrDefault(skills => skills.Count > 0) ?? [];

    public override CommandDataBase StellaCommand() => new FellowUpgradeStellaLevelCommand { Id = Id };
}
