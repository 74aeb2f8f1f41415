/*
 * Answers questions about fellows by joining the player's own record of a fellow with the sheets
 * that rules.Config picks for the profile. Most methods are thin lookups, and overloads that take
 * an owned fellow reduce it to plain ids and levels before asking a provider. Lookups through
 * FindConfig log an unknown id, while those through GetConfigData stay quiet. Missing data mostly
 * comes back as null, zero or rarity N, so callers have to allow for these.
 */
namespace Velmorin.SharedRules;

/// <summary>What other features and the screens ask about fellows.</summary>
public sealed partial class FellowModule
{
    /// <summary>
    /// The whole key is lowered, so an id written "Ab12" gives a key that starts with
    /// "#fellow_id_ab12_". Invariant casing keeps the key the same under every system language.
    /// </summary>
    public static string GetFellowLocalization(string fellowId, FellowLocalization type) =>
        $"#fellow_id_{fellowId}_{type}".ToLowerInvariant();

    public static string GetSetLocalization(string set) => $"#set_id_{set.ToLowerInvariant()}_name";

    /// <summary>
    /// Logs nothing itself, so it suits callers that only probe for an id or write their own
    /// message; FindConfig wraps it for those that treat a miss as an error.
    /// </summary>
    public FellowConfigData? GetConfigData(VelmorinGameProfile profile, string? fellowId) =>
        rules.Config<FellowDataProvider>(profile).GetConfigData(fellowId);

    CharacterConfigData? IPeople.Find(VelmorinGameProfile profile, string id) => GetConfigData(profile, id);

    bool IPeople.Has(VelmorinGameProfile profile, string id) => profile.HasFellow(id);

    public CharacterAssetsData? GetDefaultAssets(VelmorinGameProfile profile, string id) => FindConfig(profile, id)?.Assets;

    /// <summary>The look that the fellow wears.</summary>
    public CharacterAssetsData? GetAssets(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        !string.IsNullOrEmpty(fellow.Skin) && rules.Config<FellowSkinsDataProvider>(profile).TryGetSkin(fellow.Id, fellow.Skin, out var skin)
            ? skin.Assets
            : GetDefaultAssets(profile, fellow.Id);

    public FellowRarity GetRarity(VelmorinGameProfile profile, FellowOwnedData ownedData) => GetRarity(profile, ownedData, out _);

    /// <summary>
    /// Without a config entry the result is N with 0 levels, and FindConfig has logged the miss.
    /// </summary>
    public FellowRarity GetRarity(VelmorinGameProfile profile, FellowOwnedData ownedData, out int stellaLevelsOnCurrentRarity)
    {
        // The branch for a missing config never reaches the overload that fills this value, so it
        // has to be set beforehand.
        stellaLevelsOnCurrentRarity = 0;
        return FindConfig(profile, ownedData.Id) is { } config
            ? GetRarity(profile, config, ownedData.StellaLevel, out stellaLevelsOnCurrentRarity)
            : FellowRarity.N;
    }

    /// <summary>
    /// Takes the stella level as a plain number, so it can also be asked about a level that the
    /// fellow has not reached.
    /// </summary>
    public FellowRarity GetRarity(VelmorinGameProfile profile, FellowConfigData configFellowData, int stellaLevel, out int stellaLevelsOnRarity) =>
        rules.Config<FellowCommonDataProvider>(profile).GetRarity(configFellowData, stellaLevel, out stellaLevelsOnRarity);

    /// <summary>For a fellow who may not have joined yet.</summary>
    public FellowRarity GetCurrentRarity(string? id, VelmorinGameProfile profile) =>
        string.IsNullOrEmpty(id) ? FellowRarity.N
        : profile.TryGetFellow(id, out var owned) ? GetRarity(profile, owned)
        : GetConfigData(profile, id)?.BaseRarity ?? FellowRarity.N;

    /// <summary>
    /// A rarity that the table doesn't list gives 0.
    /// </summary>
    public int GetStellaLevelsOnRarity(VelmorinGameProfile profile, FellowRarity rarity) =>
        rules.Config<FellowCommonDataProvider>(profile).StellaLevelsOnRarity.GetValueOrDefault(rarity);

    /// <summary>
    /// Counts from the last limit break made, not from the fellow's present level.
    /// </summary>
    public LimitBreakData? GetNextLimitBreak(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        GetNextLimitBreak(profile, fellow.LastLimitBreakLevel);

    public LimitBreakData? GetNextLimitBreak(VelmorinGameProfile profile, int level) =>
        rules.Config<FellowCommonDataProvider>(profile).GetNextLimitBreak(level);

    public LimitBreakData? GetLimitBreak(VelmorinGameProfile profile, int level) =>
        rules.Config<FellowCommonDataProvider>(profile).GetLimitBreak(level);

    public AwakenLevelData? GetAwakenLevelData(VelmorinGameProfile profile, int awakenLevel) =>
        rules.Config<FellowCommonDataProvider>(profile).GetAwakenLevel(awakenLevel);

    /// <summary>All fellows whom the player may know of, in the order of the sheet.</summary>
    public List<FellowConfigData> GetAllVisibleFellows(VelmorinGameProfile profile) =>
        rules.Config<FellowDataProvider>(profile).FellowDictionary.Values
            .Where(fellow => fellow.ShowBinaryUnlock.IsUnlocked(profile, rules.QuestProgressController))
            .ToList();

    /// <summary>
    /// Filters the visible fellows only, so a hidden member of the set is left out. Case is
    /// ignored, and the order of the sheet stays.
    /// </summary>
    public List<FellowConfigData> GetSetFellows(VelmorinGameProfile profile, string set) =>
        GetAllVisibleFellows(profile).FindAll(fellow => string.Equals(fellow.Set, set, StringComparison.InvariantCultureIgnoreCase));

    /// <summary>Whether fragments can still be turned into the fellow.</summary>
    public bool CanBeExchanged(string id, VelmorinGameProfile profile) =>
        !profile.HasFellow(id) && FindConfig(profile, id) is { IsExchangeable: true };

    /// <param name="lockReason">What the player still has to do.</param>
    public bool IsInfoWindowPageUnlocked(FellowInfoPageType pageType, VelmorinGameProfile profile, ILocalization? localization, out string lockReason)
    {
        // The bare condition is wrapped so that the text and the verdict below come from the same
        // object.
        var page = new BinaryUnlockable { BinaryUnlock = rules.Config<FellowCommonDataProvider>(profile).GetInfoWindowPageUnlock(pageType) };
        // Asked for whether or not the page is open, so callers should go by the returned bool and
        // not by this text.
        lockReason = page.GetLockDescription(profile, rules.QuestProgressController, localization);
        return page.IsUnlocked(profile, rules.QuestProgressController);
    }

    /// <summary>
    /// The fellows whom an item for random fellows of one temperament helps, one for each use. The temperament is the
    /// last whose name stands in the ids of the item's exchange.
    /// </summary>
    public static List<string> GetFellowsThisCoreType(VelmorinGameProfile profile, IReadOnlyList<string> exchangeResourceId,
        ulong countUse, FellowModule fellowModule)
    {
        // If several names match, the later one in CoreTypeValues wins. If none matches, the
        // type's default value is used and the draw goes on with it.
        var coreType = CoreTypeExtensions.CoreTypeValues.LastOrDefault(type =>
            exchangeResourceId.Any(id => id.Contains(type.ToString(), StringComparison.OrdinalIgnoreCase)));
        // A profile without a collection counts as empty. The order of the candidates matters,
        // because the draw below picks by index.
        var candidates = (profile.Fellows.Collection ?? [])
            .Where(fellow => fellowModule.GetConfigData(profile, fellow.Id)?.Type == coreType)
            .Select(fellow => fellow.Id)
            .ToList();
        var drawn = new List<string>();
        // Starts anew from the profile's seed on each call, so the same seed and the same
        // candidates in the same order draw the same fellows.
        var random = new DeterministicRandom(profile.RandomSeed);
        // Drawn fellows stay among the candidates: three uses with two candidates give three ids,
        // at least one of them twice. Without candidates the loop doesn't start, and the list
        // stays empty.
        for (var i = 0UL; candidates.Count > 0 && i < countUse; i++) drawn.Add(candidates[random.Next(0, candidates.Count)]);
        return drawn;
    }
}
