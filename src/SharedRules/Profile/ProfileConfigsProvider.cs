namespace Velmorin.SharedRules;

/// <summary>The player's ranks: what each asks for and gives.</summary>
public sealed class ProfileConfigsProvider : IConfigDataProvider
{
    /// <summary>By rank, in the order of the sheet.</summary>
    public OrderedDictionary<int, ProfileConfigData> profileLevels = [];

    List<ProfileConfigData>? levelsWithFellows;

    public override string SheetName => "Profile";

    protected override string NoRowsError => " data == null || data.Count == 0";

    public IReadOnlyList<ProfileConfigData> LevelsWithFellows =>
        levelsWithFellows ??= profileLevels.Values.Where(level => level.fellow_id.Length > 0).ToList();

    public override void ResetCache()
    {
        base.ResetCache();
        levelsWithFellows = null;
    }

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        profileLevels = [];
        data.ReadEach("level", "[ProfileConfigsProvider] error parse level:[{0}] Exception: {1}", row => profileLevels.Add(row.Int("level"), new ProfileConfigData
        {
            level = row.Int("level"),
            fame = row.UInt64("fame"),
            dp_limit = row.UInt64("dp_limit"),
            roaming_stamina_limit = row.UInt64("roaming_stamina_limit"),
            tp_limit = row.UInt64("tp_limit"),
            exp_for_education = row.UInt64("exp_for_education"),
            earning = row.UInt64("earning"),
            fellow_id = row.Text("fellow_id"),
            reward = new RewardBase(row.Text("reward_type"), row.Text("reward_id"), row.Text("reward_value")),
            instant_rank_up_rewards = row.Rewards("instant_rank_up_reward_type", "instant_rank_up_reward_id",
                "instant_rank_up_reward_value", _ => LogUtil.LogError(this, "invalid instant reward count!")),
            ambassador_earning = row.Int("ambassador_earning"),
            graduate_ambassador_reward = row.UInt64("graduate_ambassador_reward"),
            educate_price = row.UInt64("educate_price"),
            bonus_ambassador_earning = row.Float("bonus_ambassador_earning"),
        }));
        ResetCache();
        LogUtil.Log(this, $"Loaded {profileLevels.Count} profile ranks");
    }
}

/// <summary>One rank of the player.</summary>
public sealed class ProfileConfigData
{
    public int level;

    /// <summary>Fame that the player must have to rise from this rank.</summary>
    public ulong fame;
    public ulong dp_limit;
    public ulong roaming_stamina_limit;
    public ulong tp_limit;
    public ulong exp_for_education;

    /// <summary>Gold a second that the player must earn to rise from this rank.</summary>
    public ulong earning;

    /// <summary>Joins the player at this rank; empty for nobody.</summary>
    public string fellow_id = "";

    /// <summary>Once a day.</summary>
    public RewardBase reward = new();

    /// <summary>On reaching this rank.</summary>
    public List<RewardBase> instant_rank_up_rewards = [];
    public int ambassador_earning;
    public ulong graduate_ambassador_reward;
    public ulong educate_price;
    public float bonus_ambassador_earning;
}
