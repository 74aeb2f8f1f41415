namespace Velmorin.Client.Features;

/// <summary>A housemate of the sheet, for the views that fellows and housemates share and for the family's own.</summary>
public sealed class FamilyCharacter(Player player, string id) : Character(player, id)
{
    public FamilyModule Module => Player.Rules.FamilyModule;

    public FellowBadgeManager Badges => field ??= new(Player.Rules);

    public override FamilyConfigData Config => Module.GetConfigData(Profile, Id) ?? throw new KeyNotFoundException($"There is no housemate \"{Id}\".");

    /// <summary>Null for somebody who hasn't moved in.</summary>
    public FamilyOwnedData? Owned => Profile.Family.Collection?.Find(member => member.Id == Id);

    public override bool IsOwned => Owned is not null;

    public ulong Intimacy => Owned is { } owned ? Module.GetIntimacy(Profile, owned) : (ulong)Config.BaseIntimacy;

    public ulong BlessingPower => Owned is { } owned ? Module.GetBlessingPower(Profile, owned) : (ulong)Config.BaseBlessingPower;

    public override string Kind => RewardType.Family;

    public override string TextKey(FellowLocalization part) => FamilyModule.GetFamilyLocalization(Id, (FamilyLocalization)part);

    public override string WornSkin => Owned?.Skin ?? "";

    public override ICharacterSkinRules SkinRules => Module.Skins;

    public override bool SkinHasDot(string skinId) => Badges.FamilySkinHasBadge(Profile, Id, skinId);

    public override int BoughtSkinSkillLevels(string slotId) => Owned is { } owned ? FamilyModule.GetBoughtSkinSkillLevels(owned, slotId) : 0;

    public override IEnumerable<CharacterBoost> SkinBoostsAt(CharacterSkinData skin, int level)
    {
        var upgrade = ((FamilySkinData)skin).GetUpgrade(level);
        return Boosts(upgrade?.Intimacy ?? 0, upgrade?.Blessing ?? 0);
    }

    public override CommandDataBase SkinCommand(SkinAction action, string skinId) => action switch
    {
        SkinAction.Unlock => new FamilyExchangeSkinCommand { FamilyId = Id, SkinId = skinId },
        SkinAction.Upgrade => new FamilyUpgradeSkinCommand { FamilyId = Id, SkinId = skinId },
        SkinAction.Wear => new FamilySetSkinCommand { FamilyId = Id, SkinId = skinId },
        _ => new FamilySetSeenSkinCommand { FamilyId = Id, SkinId = skinId },
    };

    public override CommandDataBase SkinSkillCommand(string skinId, string slotId) =>
        new FamilyUpgradeSkinSkillCommand { Id = Id, SkinId = skinId, SkillId = slotId, Levels = 1 };

    public override bool HasStella => Config.IsUpgradeable && Module.GetStellaLevelsOnRarity(Profile, Config.BaseRarity) > 0;

    public override int StellaLevel => Owned?.StellaLevel ?? 0;

    public override int LastStellaLevel => Config.StellaLevels.Keys.LastOrDefault();

    public override bool StellaHasDot => Owned is { } owned && Badges.StellaFamilyBadge(Profile, owned);

    public override StellaStars StarsAt(int level)
    {
        var rarity = Module.GetRarity(Profile, Config, level, out var filled);
        return new(rarity, filled, Module.GetStellaLevelsOnRarity(Profile, rarity));
    }

    public override List<PriceConfig>? StellaCostOf(int level) => Config.StellaLevels.GetValueOrDefault(level)?.Cost;

    public override IEnumerable<CharacterBoost> StellaBoostsAt(int level)
    {
        var data = Config.StellaLevels.GetValueOrDefault(level) ?? new();
        return Boosts(data.IntimacyBuff.Add.ToDecimal(), data.BlessingPowerBuff.Add.ToDecimal());
    }

    public override IReadOnlyDictionary<string, int> StellaSkillsAt(int level) => Module.GetStellaSkillUpgrades(Config, level);

    public override CommandDataBase StellaCommand() => new FamilyUpgradeStellaLevelCommand { Id = Id };

    static CharacterBoost[] Boosts(decimal intimacy, decimal blessingPower) =>
    [
        new(CommonSprites.IntimacyIcon, "#character_intimacy", intimacy),
        new(CommonSprites.BlessingPowerIcon, "#character_blessing_power", blessingPower),
    ];
}
