using static Velmorin.Client.Ui.MainChangeController;

namespace Velmorin.Client.Ui;

/// <summary>What all tab bars share: which window stands behind each tab, and that only one opens at a time.</summary>
public sealed class MainScreens(Player player, WindowManager windows, FellowBadgeManager badges, Game game, Attention attention, MainGround ground,
    IEnumerable<MainScreen> screens)
{
    const double OpeningTimeout = 5;

    /// <summary>Fragments that cost no more than this never light the storage's dot.</summary>
    const ulong CheapFragmentPrice = 30;

    /// <summary>Null until a bar has been seen: what is open then is nothing new.</summary>
    HashSet<MainType>? known;

    public bool IsOpening { get; private set; }

    /// <summary>Null for the village, which is always open.</summary>
    public BinaryQuest? ConditionOf(MainType type) => type switch
    {
        MainType.home => player.Constants.change_main_home_button_unlock,
        MainType.fellow => player.Constants.change_main_fellow_button_unlock,
        MainType.stage => player.Constants.change_main_stage_button_unlock,
        MainType.city => player.Constants.change_main_city_button_unlock,
        MainType.storage => player.Constants.change_main_storage_unlock,
        _ => null,
    };

    public bool IsOpen(MainType type) => ConditionOf(type) is not { } condition || player.IsUnlocked(condition);

    /// <summary>It has opened since, and the player hasn't been told.</summary>
    public bool IsNew(MainType type)
    {
        known ??= [.. Enum.GetValues<MainType>().Where(IsOpen)];
        return !known.Contains(type) && IsOpen(type);
    }

    /// <summary>True once, when nothing else is celebrated or about to come: then it is for the caller to show.</summary>
    public bool TakeMoment(MainType type)
    {
        if (!attention.LetsTabOpen || !IsNew(type)) return false;
        attention.Celebrate(Opening.Seconds);
        return known!.Add(type);
    }

    /// <summary>Shows a main screen in the place of all other windows, unless one is opening already.</summary>
    public async Task Open(MainType type)
    {
        if (IsOpening || ScreenOf(type) is not { } chosen) return;
        IsOpening = true;
        ground.ShowTabs(type, IsOpen);
        try
        {
            if (type == MainType.fellow) badges.ShownSessionFellowBadge.Add(FellowBadgeManager.FellowBadge);
            var showing = chosen.Show(windows);
            if (await game.Frame.Within(OpeningTimeout, showing)) await showing;
        }
        finally
        {
            IsOpening = false;
        }
    }

    /// <summary>Has a screen made that will be opened soon.</summary>
    public Task Prepare(MainType type) => ScreenOf(type)?.Load?.Invoke(windows) ?? Task.CompletedTask;

    /// <summary>A fellow can grow, and the player hasn't looked yet since the game began.</summary>
    public bool FellowCheckBadge() => !badges.ShownSessionFellowBadge.Contains(FellowBadgeManager.FellowBadge) && badges.HasAnyFellowBadge(player.Profile);

    /// <summary>There are enough fragments to bring somebody new.</summary>
    public bool StorageCheckBadge() => player.Profile.Resources.Resources.Any(owned => owned.Value > 0
        && IsFragmentOfStranger(owned.Key)
        && !player.Table<ResourcesConfigProvider>().resources.ContainsKey(owned.Key)
        && player.Rules.ResourcesProvider.TryGetResource(player.Profile, owned.Key, out var fragment)
        && fragment.exchange_resource_price > CheapFragmentPrice
        && owned.Value >= fragment.exchange_resource_price
        && player.IsUnlocked(fragment.binaryUnlockData));

    MainScreen? ScreenOf(MainType type) => screens.LastOrDefault(screen => screen.Type == type);

    public bool IsFragmentOfStranger(string id) => ResourcesProvider.WholeOf(id) is { } whole
        && player.Rules.PeopleOf(whole.Kind)?.Has(player.Profile, whole.RewardId) == false;
}
