namespace Velmorin.Client.Shell;

/// <summary>The player at hand: all that a window needs to know of them, and the way to act for them.</summary>
public sealed class Player(GameProfileProvider provider, ConfigService configs) : IPlayerResources
{
    /// <summary>Read it, and change it by commands only. It is there from the start button on.</summary>
    public VelmorinGameProfile Profile => provider.Loaded;

    public bool IsLoaded => provider.Profile is not null;

    public RulesHost Rules => provider.Rules;

    public Constants Constants => Table<Constants>();

    /// <summary>The time that a command would carry now.</summary>
    public DateTime Now => Rules.Clock.UtcNow;

    /// <summary>After each command that took effect. Gold comes every second, so what listens must be quick.</summary>
    public event Action? Changed
    {
        add => provider.Changed += value;
        remove => provider.Changed -= value;
    }

    /// <summary>Listens to <see cref="Changed"/> for so long: <c>player.OnChanged(Showing, Refresh)</c>.</summary>
    public void OnChanged(Lifetime lifetime, Action action)
    {
        Changed += action;
        lifetime.OnEnd(() => Changed -= action);
    }

    public T Table<T>() where T : IConfigDataProvider => configs.GetConfigDataProvider<T>();

    public bool IsUnlocked(BinaryQuest condition) => condition.IsUnlocked(Profile, Rules.QuestProgressController);

    public ulong Count(string resourceId) => Profile.GetResourceCount(resourceId, Rules);

    /// <summary>Up to how many of an energy come back by themselves.</summary>
    public ulong RestoreLimit(string resourceId) => Rules.ResourcesProvider.TryGetResource(Profile, resourceId, out var resource)
        ? ResourcesRestoreCalculator.GetResourceRestoreLimit(Profile, resource, Table<ProfileConfigsProvider>())
        : 0;

    /// <summary>Until the next one comes back; zero when it is due.</summary>
    public TimeSpan TimeToRestore(string resourceId) => Rules.ResourcesProvider.TryGetResource(Profile, resourceId, out var resource)
        ? TimeSpan.FromSeconds(Math.Max(0, ResourcesRestoreCalculator.GetTimeToRestore(Profile, Now, resource)))
        : TimeSpan.Zero;

    public string? Icon(string resourceId) => Rules.ResourcesProvider.TryGetResource(Profile, resourceId, out var resource) ? resource.icon : null;

    /// <summary>The rewards as they would arrive now. Ask before the command runs: whoever is here already brings fragments instead.</summary>
    public List<RewardBase> AsReceived(IEnumerable<RewardBase> rewards) => Rules.RewardsApplier.AsReceived(Profile, rewards);

    /// <inheritdoc cref="AsReceived(IEnumerable{RewardBase})"/>
    public RewardBase AsReceived(RewardBase reward) => AsReceived([reward])[0];

    /// <summary>Runs the command at once and queues it for the server. True when it took effect: the profile has moved.</summary>
    /// <param name="force">Sends in the next frame, unless a batch is waiting for its time already.</param>
    public bool Execute(CommandDataBase command, bool force = false) => provider.Run(command, isForce: force).TookEffect;

    /// <summary>
    /// Like <see cref="Execute"/>, but sends at once and goes on when the server has the command. If the game fails first, the wait
    /// is cancelled. While a tutorial holds commands back, it lasts as long as that.
    /// </summary>
    public async Task<bool> ExecuteAndWait(CommandDataBase command)
    {
        var (tookEffect, accepted) = provider.Run(command, isForce: true);
        provider.SendNow();
        await accepted;
        return tookEffect;
    }
}
