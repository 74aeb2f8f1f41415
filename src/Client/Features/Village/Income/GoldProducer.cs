namespace Velmorin.Client.Features;

/// <summary>Pays the gold of the time away, and from then on that of every second. The rules say how much.</summary>
public sealed class GoldProducer(GameUi ui, GameProfileProvider provider, ScopeNode scope, ITutorialModule tutorial)
{
    /// <summary>Commands carry whole seconds: a little more than one makes sure that each has a new one.</summary>
    const double Period = 1.01;

    Player Player => ui.Player;

    /// <summary>Ends when the first screen is there: what was earned meanwhile, or else the town.</summary>
    public async Task StartProduce()
    {
        var earned = ApplyOfflineRewards();
        scope.Life.Start(ProduceGold);
        if (earned is not null)
        {
            await ui.Windows.Show(earned, hideOtherWindows: true);
            return;
        }
        await ui.Windows.Show<VillageMainUIWindow>(hideOtherWindows: true);
        tutorial.Trigger(OfflineRewardsWindow.MainShownTrigger);
    }

    /// <summary>The seconds that a command of that time pays. After a sleep of the machine they are many.</summary>
    public ulong GetElapsedGoldTicks(DateTime now)
    {
        if (LastProduced is not { } last) return 1;
        return (ulong)Math.Clamp((now - last).TotalSeconds, 0, GoldCalculator.GetOfflineRewardMaxTime(Player.Profile, Player.Rules, now));
    }

    DateTime? LastProduced => Player.Profile.Resources.LastProducedGoldTime is { Length: > 0 } time ? time.ToDateTimeISOFormat() : null;

    /// <summary>Null when nothing was earned.</summary>
    OfflineRewardsWindow.ShowData? ApplyOfflineRewards()
    {
        if (LastProduced is not { } last || GoldCalculator.GetTotalGoldIncomeValue(Player.Profile) == 0) return null;
        var (before, command) = (Player.Count(ResourcesUtils.Gold), new ApplyOfflineRewardsCommand());
        if (!Player.Execute(command)) return null;
        return new(Player.Count(ResourcesUtils.Gold) - before, command.ClientUtcDateTime.ToDateTimeISOFormat() - last);
    }

    async Task ProduceGold()
    {
        while (true)
        {
            await scope.Life.Delay(Period, Clock.Real);
            if (GoldCalculator.GetTotalGoldIncomeValue(Player.Profile) == 0) continue;
            var command = new ProduceGoldCommand();
            command.Count = GetElapsedGoldTicks(command.ClientUtcDateTime.ToDateTimeISOFormat());
            if (command.Count == 0) continue;
            Player.Execute(command);
            provider.CheckSnapshot();
        }
    }
}
