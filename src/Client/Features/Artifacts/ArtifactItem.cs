namespace Velmorin.Client.Features;

/// <summary>An artifact for the windows: one that the player owns, or only its row of the sheet. Its numbers are the rules' own.</summary>
public sealed record ArtifactItem(Player Player, ArtifactConfigData Config, OwnedArtifactData? Owned = null)
{
    /// <summary>All that the player owns, but for those that the sheet has lost.</summary>
    public static IEnumerable<ArtifactItem> AllOwned(Player player) =>
        from owned in player.Profile.Artifacts.OwnedArtifacts
        let config = player.Table<ArtifactsConfigProvider>().artifacts.GetValueOrDefault(owned.Id)
        where config is not null
        select new ArtifactItem(player, config, owned);

    /// <summary>Of a row of the sheet, its id.</summary>
    public string UId => Owned?.UId ?? Config.Id;

    public string NameKey => "#artifact_name_" + Config.Id;

    public int Level => Owned?.Level ?? 1;

    public IReadOnlyList<ArtifactEnhanceServerData> Skills => Owned?.Skills ?? [];

    public IReadOnlyList<ArtifactMateriaServerData> Materias => Owned?.Materias ?? [];

    /// <summary>Null while it lies in the cabinet.</summary>
    public FellowCharacter? Wearer =>
        Owned is { OwnerFellowId.Length: > 0 } && new FellowCharacter(Player, Owned.OwnerFellowId) is { IsOwned: true } fellow ? fellow : null;

    public ulong Aptitude => (ulong)ArtifactBuffsCalculator.CalculateAptitude(Owned ?? new() { Level = 1 }, Formulas, Config);

    public bool IsAtMaxLevel => Level >= ArtifactsCommandProcessor.GetArtifactMaxLevel(Player.Profile, Config, Player.Rules.ArtifactLevelLimitBuffCalculator);

    public ulong UpgradePrice => ArtifactsCommandProcessor.GetUpgradePrice(Player.Profile, Player.Table<ArtifactsConfigProvider>(), UId);

    /// <summary>Null after the last awakening.</summary>
    public ulong? AwakenPrice =>
        Owned?.AwakenLevel < Config.AwakenCount ? ArtifactsCommandProcessor.GetAwakenPrice(Player.Constants, Formulas, Owned.AwakenLevel) : null;

    MathFunctions Formulas => Player.Table<MathFunctions>();

    public (string ResourceId, ulong Price) EnhancePrice(ArtifactEnhanceServerData skill, bool isAdvanced) =>
        ArtifactsCommandProcessor.GetEnhancePrice(Player.Constants, Formulas, skill, isAdvanced);

    /// <summary>What a materia's next level or limit break costs; null at its highest level.</summary>
    public (string ResourceId, ulong Price, bool IsLimitBreak)? NextStepOf(ArtifactMateriaServerData materia) =>
        materia.Level >= Config.MateriaMaxLevel ? null
        : ArtifactsCommandProcessor.GetDueLimitBreakPrice(Player.Constants, materia) is { } price ? (ResourcesUtils.ArtifactMateriaLimitBreakResource, price, true)
        : (ResourcesUtils.ArtifactUpgradeResource, Config.MateriaUpgradePrice, false);

    public ulong PowerFor(FellowCharacter? fellow) => Owned is null ? 0
        : (ulong)Math.Max(0, ArtifactBuffsCalculator.CalculatePowerDiff(Player.Profile, Owned, Formulas, Config, fellow?.Owned, Player.Rules.FellowModule));

    /// <summary>In percent. Without a fellow, the most that it can reach.</summary>
    public int PowerBonusFor(FellowCharacter? fellow) => Owned is not null && fellow is not null
        ? (int)ArtifactBuffsCalculator.CalculatePowerBonus(Owned, fellow.Config)
        : ArtifactBuffsCalculator.CalculateMaxPowerBonus(Config, Player.Constants);

    /// <summary>Tells the bonus that a fellow has from the one that could be reached.</summary>
    public static string BonusNameFor(FellowCharacter? fellow) => fellow is null ? "#artifact_highest_bonus" : "#fellow_power_bonus";

    /// <summary>The fellow's; without one, that which most of its skills have.</summary>
    public CoreType TypeFor(FellowCharacter? fellow) => fellow?.Config.Type ?? Enum.GetValues<CoreType>().MaxBy(SkillsOf);

    /// <summary>"3/7": the skills of that type, of all that it can get.</summary>
    public string SkillCountText(CoreType type) => $"{SkillsOf(type).Digits()}/{(Config.AwakenCount + Config.BaseSkillsCount).Digits()}";

    int SkillsOf(CoreType type) => Skills.Count(skill => skill.CoreType == type);
}
