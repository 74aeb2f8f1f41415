namespace Velmorin.Playthrough;

/// <summary>A chance event's own screen, entered through its hub.</summary>
public abstract class EventScreenTest<TWindow> : PlayedGame where TWindow : ChanceEventWindow
{
    protected static readonly string Screen = typeof(TWindow).Name + "/";

    protected static readonly int MonkeySteps = int.Parse(Environment.GetEnvironmentVariable("VELMORIN_MONKEY_STEPS") ?? "40");

    protected TWindow Window { get; private set; } = null!;

    protected void Enter(string activity, ulong tickets)
    {
        Start(Sample.Veteran);
        var ticket = ChanceEventDoors.TicketOf(this.OpenHub(activity).ConfigData.type);
        Tap("MicrotransactionEventsWindow/enterButton");
        if (IsShown<RewardsWindow>()) this.CloseRewards();
        Window = Find<TWindow>(typeof(TWindow).Name);
        Change(profile => profile.Resources.Resources[ticket] = tickets);
        Window.SetFocusState(false);
        Window.SetFocusState(true);
    }

    protected Dictionary<string, ulong> Balances() => Profile.Resources.Resources.ToDictionary();

    /// <summary>Waits for the rewards window: it lists what has grown since then, and nothing else.</summary>
    protected void AssertListsGainsSince(Dictionary<string, ulong> before)
    {
        Until(IsShown<RewardsWindow>);
        var listed = RewardsWindow.Listed(Find<RewardsWindow>(nameof(RewardsWindow)).Data)
            .Where(reward => reward.RewardType == RewardType.Resource && reward.RewardId != ResourcesUtils.Gold)
            .ToDictionary(reward => reward.RewardId, reward => ulong.Parse(reward.RewardValue));
        // Gold comes in by itself, and a gacha counts its draws in a resource.
        var gained = Balances().Where(now => now.Key != ResourcesUtils.Gold && !now.Key.EndsWith("_guaranteed_resource"))
            .Where(now => now.Value > before.GetValueOrDefault(now.Key))
            .ToDictionary(now => now.Key, now => now.Value - before.GetValueOrDefault(now.Key));
        Assert.Empty(gained.Except(listed));
        Assert.Empty(listed.Except(gained));
    }
}
