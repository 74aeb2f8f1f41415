namespace Velmorin.SharedRules;

/// <summary>What a reward can be, and what its id then names. Letter case doesn't count.</summary>
public static class RewardType
{
    /// <summary>A count of a resource.</summary>
    public const string Resource = "resource", Resources = "resources", Fame = "fame_";

    /// <summary>A fellow, or its duplicate resource when the player owns it.</summary>
    public const string Fellow = "fellow", Fellows = "fellows";

    /// <summary>Fellow id and skin id, joined by "_".</summary>
    public const string FellowSkin = "fellowskin";

    /// <summary>Fixed power for an owned fellow.</summary>
    public const string FellowBuff = "fellow_buff";

    /// <summary>A family member, or its duplicate resource when the player knows them.</summary>
    public const string Family = "family";

    /// <summary>Member id and skin id, joined by "_".</summary>
    public const string FamilySkin = "familyskin";

    /// <summary>Fixed intimacy or blessing power for a family member.</summary>
    public const string FamilyBuffIntimacy = "family_buff_intimacy", FamilyBuffBlessing = "family_buff_blessing";

    public const string Artifact = "artifact", Artifacts = "artifacts";

    /// <summary>Scene id, pose id and action id, joined by "_".</summary>
    public const string InteractiveSceneAction = "interactive_scene_action";

    /// <summary>Character id, slot id and item id, joined by "_".</summary>
    public const string CustomizationItem = "customization_item";

    internal static string KindOf(string type) => type.ToLowerInvariant() switch
    {
        Resources or Fame => Resource,
        Fellows => Fellow,
        Artifacts => Artifact,
        var kind => kind,
    };
}
