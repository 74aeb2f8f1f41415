namespace Velmorin.SharedRules;

/// <summary>The resources that rules know by name.</summary>
public static class ResourcesUtils
{
    public const string Free = "free";
    public const string Real = "real";
    public const string Gold = "gold";
    public const string Gems = "gems";
    public const string Fame = "fame";
    public const string FellowXp = "fellow_xp";
    public const string SkillScroll = "skill_scroll";
    public const string RestoreEmbassyEnergy = "restore_embassy_energy";

    /// <summary>Every id that contains it is a hire card.</summary>
    public const string BasicHireCard = "_hire_card";
    public const string BasicEarningCard = "basic_earning_card";
    public const string EarningCard = "earning_card";
    public const string BasicElixir = "basic_elixir";
    public const string AdvancedElixir = "advanced_elixir";
    public const string RoamingEnergy = "roaming_energy";
    public const string StageBoostResource = "stage_boost_resource";
    public const string DateEnergy = "date_energy";
    public const string FamilyTripTicketResource = "family_trip_ticket_resource";
    public const string BlessingPoint = "blessing_point";
    public const string ArtifactUpgradeResource = "artifact_upgrade_resource";
    public const string ArtifactMateriaLimitBreakResource = "artifact_materia_limit_break_resource";
    public const string ArtifactAdvancedEnhanceResource = "artifact_advanced_reforge_resource";
    public const string ArtifactAwakenResource = "artifact_awaken_resource";
    public const string PvPShopResource = "pvp_shop_resource";
    public const string PvPCounterUpgradeResource = "pvp_counter_upgrade_resource";
    public const string PvPFightResource = "pvp_fight_resource";
    public const string PvPAdvancedFightResource = "advanced_pvp_fight_resource";
    public const string PvPSpecialFightResource = "special_pvp_fight_resource";
    public const string Vip = "vip";
    public const string VipTemporaryPrefix = "vip_temporary_";
    public const string GameEventResourceTileMergeRearrange = "game_event_resource_tile_merge_rearrange";
    public const string GameEventResourceTileMergeClear = "game_event_resource_tile_merge_clear";
    public const string LoveDirectEnergy = "lovedirect_energy";
    public const string BlockSlidePresent = "game_event_present_block_slide";
    public const string BlockSlideLittleShell = "game_event_resource_little_shell_block_slide";
    public const string BlockSlideLargeShell = "game_event_resource_large_shell_block_slide";
    public const string BlockSlideDeluxeShell = "game_event_resource_deluxe_shell_block_slide";
    public const string EmbassyEnergy = "embassy_energy";
    public const string EmbassyTasksPointsResource = "embassy_tasks_points_resource";
    public const string MtEventResourceBarrel = "mt_event_resource_barrel";
    public const string SummonResourceBarrelFellow = "summon_resource_barrel_fellow";
    public const string SummonResourceBarrelFamily = "summon_resource_barrel_family";
    public const string MtEventResourceSlots = "mt_event_resource_slots";
    public const string MtEventResourceRecruit = "mt_event_resource_recruit";
    public const string MtEventResourcePachinko = "mt_event_resource_pachinko";
    public const string MtEventResourcePachinkoRefresh = "mt_event_resource_pachinko_refresh";

    // Aliases: which resource they stand for depends on the events that run.
    public const string RoamingEnergyAlias = "tryitout";
    public const string OneButtonResourceAlias = "1button_resource";
    public const string OneButtonSuppliesAliasPrefix = "1button_supplies_";
    public const string RecruitSummonResourceAlias = "recruit_summon_resource";
    public const string RecruitFragmentResourceAlias = "recruit_fragment_resource";

    public const string RealMoneyIcon = "i_resource_real";
    public const string QuilloraCoinIcon = "i_resource_quillora_coin";

    public static bool IsRealMoneyIcon(string? icon) => icon is QuilloraCoinIcon or RealMoneyIcon;
}
