namespace Velmorin.SharedRules;

/// <summary>The resources that follow from a character and have no row of their own.</summary>
public sealed partial class ResourcesProvider
{
    public const string FellowFragmentPrefix = "fellowfragment_";
    public const string FellowFragmentIconPrefix = "i_fellowfragment_";
    public const string FellowSkinResourcePrefix = "fellowskin_";
    public const string FellowSkinFragmentPrefix = "fellowskinfragment_";
    public const string FellowSkinFragmentIconPrefix = "i_fellowskinfragment_";
    public const string FamilyFragmentPrefix = "familyfragment_";
    public const string FamilyFragmentIconPrefix = "i_familyfragment_";
    public const string FamilySkinResourcePrefix = "familyskin_";
    public const string FamilySkinFragmentPrefix = "familyskinfragment_";
    public const string FamilySkinFragmentIconPrefix = "i_familyskinfragment_";
    public const string BlessingPointPrefix = "blessing_point_";
    public const string BlessingPointIcon = "i_blessing_point";
    public const string DefaultSkinResourceIcon = "i_skin_icon";

    /// <summary>How many fragments make a character or a skin.</summary>
    public const ulong FragmentsNeeded = 100;

    /// <summary>The person or the look that these fragments make; null for what is no fragment.</summary>
    public static RewardBase? WholeOf(string fragmentId) => fragmentId.Split('_', 2) is not [var kind, var of] ? null : (kind + "_") switch
    {
        FellowFragmentPrefix => new(RewardType.Fellow, of, 1),
        FamilyFragmentPrefix => new(RewardType.Family, of, 1),
        FellowSkinFragmentPrefix => new(RewardType.Resource, FellowSkinResourcePrefix + of, 1),
        FamilySkinFragmentPrefix => new(RewardType.Resource, FamilySkinResourcePrefix + of, 1),
        _ => null,
    };

    public static string GetFellowSkinResourceId(string fellowId, string skinId) => $"{FellowSkinResourcePrefix}{fellowId}_{skinId}";

    public static string GetFamilySkinResourceId(string familyId, string skinId) => $"{FamilySkinResourcePrefix}{familyId}_{skinId}";

    public static string GetBlessingPointResourceName(string familyId) => BlessingPointPrefix + familyId;

    public bool TryGetCustomResource(VelmorinGameProfile profile, string id, [NotNullWhen(true)] out ResourceConfigData? definition)
    {
        definition =
            After(FellowFragmentPrefix) is { } fellowId ? GetFellowFragment(profile, fellowId)
            : After(FamilyFragmentPrefix) is { } familyId ? GetFamilyFragment(profile, familyId)
            : SkinAfter(FellowSkinFragmentPrefix, "fellow") is var (fellow, fellowSkin) ? GetFellowSkinFragment(profile, fellow, fellowSkin)
            : SkinAfter(FamilySkinFragmentPrefix, "family") is var (family, familySkin) ? GetFamilySkinFragment(profile, family, familySkin)
            : After(BlessingPointPrefix) is { } member ? GetBlessingPoint(profile, member)
            : SkinAfter(FellowSkinResourcePrefix) is var (wearer, worn) ? GetFellowSkinResource(profile, wearer, worn)
            : SkinAfter(FamilySkinResourcePrefix) is var (familyWearer, familyWorn) ? GetFamilySkinResource(profile, familyWearer, familyWorn)
            : null;
        return definition is not null;

        string? After(string prefix) => id.StartsWith(prefix, StringComparison.Ordinal) ? id[prefix.Length..] : null;

        // Character ids hold no "_", skin ids may.
        (string CharacterId, string SkinId)? SkinAfter(string prefix, string? kindForLog = null)
        {
            if (After(prefix) is not { } rest) return null;
            if (rest.Split('_', 2) is [var characterId, var skinId]) return (characterId, skinId);
            if (kindForLog is not null)
            {
                LogUtil.LogError(this,
                    $"Can't parse {kindForLog} skin fragment id \"{id}\", format should be {prefix}{kindForLog}Id_skinId");
            }
            return null;
        }
    }

    public ResourceConfigData GetFellowFragment(VelmorinGameProfile profile, string fellowId)
    {
        var fellow = rules.Config<FellowDataProvider>(profile).GetConfigData(fellowId);
        return new ResourceConfigData(FellowFragmentPrefix + fellowId, fellow?.IsExchangeable == true ? "give;fellow_id:1" : "", FragmentsNeeded)
        {
            _icon = FellowFragmentIconPrefix + fellowId,
            rarity = fellow?.BaseRarity ?? FellowRarity.N,
        };
    }

    public ResourceConfigData GetFamilyFragment(VelmorinGameProfile profile, string familyId)
    {
        var member = rules.Config<FamilyDataProvider>(profile).GetConfigData(familyId);
        return new ResourceConfigData(FamilyFragmentPrefix + familyId, member?.IsExchangeable == true ? "give;family_id:1" : "", FragmentsNeeded)
        {
            _icon = FamilyFragmentIconPrefix + familyId,
            rarity = member?.BaseRarity ?? FellowRarity.N,
        };
    }

    public ResourceConfigData GetFellowSkinFragment(VelmorinGameProfile profile, string characterId, string skinId) =>
        SkinFragment($"{characterId}_{skinId}", FellowSkinFragmentPrefix, FellowSkinFragmentIconPrefix,
            GetFellowSkinResource(profile, characterId, skinId));

    public ResourceConfigData GetFamilySkinFragment(VelmorinGameProfile profile, string characterId, string skinId) =>
        SkinFragment($"{characterId}_{skinId}", FamilySkinFragmentPrefix, FamilySkinFragmentIconPrefix,
            GetFamilySkinResource(profile, characterId, skinId));

    public ResourceConfigData GetBlessingPoint(VelmorinGameProfile profile, string familyId) => new(GetBlessingPointResourceName(familyId))
    {
        _icon = BlessingPointIcon,
        rarity = rules.Config<FamilyDataProvider>(profile).GetConfigData(familyId)?.BaseRarity ?? FellowRarity.N,
    };

    public ResourceConfigData GetFellowSkinResource(VelmorinGameProfile profile, string characterId, string skinId) =>
        SkinResource(GetFellowSkinResourceId(characterId, skinId),
            rules.Config<FellowSkinsDataProvider>(profile).GetSkin(characterId, skinId));

    public ResourceConfigData GetFamilySkinResource(VelmorinGameProfile profile, string characterId, string skinId) =>
        SkinResource(GetFamilySkinResourceId(characterId, skinId),
            rules.Config<FamilySkinsDataProvider>(profile).GetSkin(characterId, skinId));

    static ResourceConfigData SkinResource(string id, CharacterSkinData? skin) => new(id)
    {
        _icon = skin?.Assets.SkinIcon is { Length: > 0 } skinIcon ? skinIcon : DefaultSkinResourceIcon,
        rarity = skin?.Grade.ToFellowRarity() ?? FellowRarity.N,
        showInStorage = true,
    };

    static ResourceConfigData SkinFragment(string characterAndSkin, string prefix, string iconPrefix, ResourceConfigData skin) =>
        new(prefix + characterAndSkin, $"give;{skin.id}:1", FragmentsNeeded)
        {
            _icon = iconPrefix + characterAndSkin,
            rarity = skin.rarity,
        };
}
