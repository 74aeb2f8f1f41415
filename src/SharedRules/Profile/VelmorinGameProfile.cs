namespace Velmorin.SharedRules;

/// <summary>Everything that is stored of one player: one section for each feature.</summary>
public sealed partial class VelmorinGameProfile : UserProfile
{
    public const string DateTimeFormat = DateTimeUtils.Format;
    public const string DateTimeFormatShort = "yyyy-MM-dd";

    /// <summary>The code by which other players know this one.</summary>
    public string PlayerRedeem = "";

    /// <summary>Names the config tables that this profile is played with.</summary>
    public string ConfigsHash = "";

    /// <summary>Seeds every draw and grows by one after it.</summary>
    public int RandomSeed;
    public string ServerName = "";

    public ProfileServerData Profile = new();
    public VillageServerData Village = new();
    public TutorialServerData Tutorial = new();
    public FellowServerData Fellows = new();
    public FamilyServerData Family = new();
    public LoveDirectServerData LoveDirect = new();
    public InteractiveSceneServerData InteractiveScene = new();
    public CharacterCustomizationServerData CharacterCustomization = new();
    public ResourcesServerData Resources = new();
    public StatisticServerData Statistic = new();
    public PurchasesServerData Purchases = new();
    public ActivitiesServerData ActivitiesData = new();
    public QuestsServerData QuestsData = new();
    public RoamingServerData Roaming = new();
    public StageServerData Stage = new();
    public ArtifactsServerData Artifacts = new();
    public MonthlyCardsServerData MonthlyCards = new();
    public InboxRewardsServerData InboxRewards = new();
    public RankingServerData RankingData = new();
    public PvPServerData PvPData = new();
    public AchievementsServerData AchievementsData = new();

    /// <summary>Made on first use.</summary>
    public PlayerAchievementsServerData? PlayerAchievementsData;
    public GameEventsServerData GameEventsData = new();
    public MicrotransactionEventServerData MicrotransactionEventData = new();

    /// <summary>Made on first use.</summary>
    public GalleryServerData? Gallery;

    /// <summary>What is worked out once while many values of this player are.</summary>
    internal RefreshMemory Refresh { get; } = new();

    /// <summary>For a window that shows many values at once. Nothing may change the profile until it is disposed.</summary>
    public RefreshMemory.Refresh OpenRefresh() => Refresh.Open();

    /// <summary>After a command's draws, so that the next ones differ.</summary>
    public void AdvanceSeed() => RandomSeed = unchecked(RandomSeed + 1);

    public bool HasFellow(string id) => TryGetFellow(id, out _);

    public bool HasFamily(string id) => TryGetFamily(id, out _);

    public bool TryGetFellow(string id, [NotNullWhen(true)] out FellowOwnedData? ownedData)
    {
        ownedData = Fellows?.Collection?.Find(fellow => IsSameId(fellow.Id, id));
        return ownedData is not null;
    }

    public bool TryGetFamily(string id, [NotNullWhen(true)] out FamilyOwnedData? ownedData)
    {
        ownedData = Family?.Collection?.Find(member => IsSameId(member.Id, id));
        return ownedData is not null;
    }

    public void AddFellow(FellowOwnedData ownedData)
    {
        if (HasFellow(ownedData.Id))
        {
            LogUtil.LogError(this, $"ID {ownedData.Id} is already owned!");
            return;
        }
        ((Fellows ??= new()).Collection ??= []).Add(ownedData);
    }

    public void AddFamily(FamilyOwnedData ownedData)
    {
        if (HasFamily(ownedData.Id))
        {
            LogUtil.LogError(this, $"ID {ownedData.Id} is already owned!");
            return;
        }
        ((Family ??= new()).Collection ??= []).Add(ownedData);
    }

    public override void OnLoadAction(string? clientVersion, string? clientConfigHash, string? rawUserId, ulong steamId,
        string? platform, string? authId)
    {
        if (clientVersion is not null)
        {
            if (!string.IsNullOrEmpty(Profile.Version) && RequiredAppVersionConfigProvider.VersionIsOlderThenPrevious(Profile.Version, clientVersion))
            {
                throw new InvalidOperationException("[UpdateVersionError]. Client version is not supported. " +
                    "Please update the game. You have played already from the new one");
            }
            Profile.Version = clientVersion;
        }
        ConfigsHash = clientConfigHash ?? ConfigsHash;
        Profile.QuilloraRawUserId = IfGiven(rawUserId, Profile.QuilloraRawUserId);
        Profile.SteamId = steamId != 0 ? steamId : Profile.SteamId;
        Profile.LastPlatform = IfGiven(platform, Profile.LastPlatform);
        Profile.AuthId = IfGiven(authId, Profile.AuthId);

        static string? IfGiven(string? value, string? stored) => string.IsNullOrEmpty(value) ? stored : value;
    }

    /// <summary>Only what the player holds is compared between client and server.</summary>
    protected override string SerializeObject() => ResourcesHashText.Write(Resources);

    static bool IsSameId(string owned, string id) => string.Equals(owned, id, StringComparison.OrdinalIgnoreCase);
}
