namespace Velmorin.Client.Features;

/// <summary>What the crew may do without the player, and how it negotiates and settles events. It is forgotten at a reload.</summary>
public sealed class StageFullAutoController(Player player)
{
    /// <summary>Stays on when the ship stops; only a negotiation that can't be won ends it.</summary>
    public bool IsActive { get; set; }

    /// <summary>For each negotiation.</summary>
    public int GoldBoostCountMax { get; private set; }

    /// <summary>Left for this negotiation.</summary>
    public int GoldBoostCount { get; private set; }

    /// <summary>Left for the whole run.</summary>
    public int SpecialResourceBoostCount { get; private set; }

    public bool IsSimpleAutoAllowed => HasMonthlyCard || player.IsUnlocked(player.Constants.stage_simple_auto_unlock);

    bool HasMonthlyCard => player.Constants.monthly_card_auto_handle_stage_events
        && MonthlyCardCommandProcessor.GetRunningCards(player.Profile, player.Now, player.Rules)
            .Any(card => card.Type == MonthlyCardCommandProcessor.MonthlyCardType);

    /// <summary>True when it is. Otherwise a window says what is missing.</summary>
    public bool CheckSimpleAutoAllowed(GameUi ui)
    {
        if (IsSimpleAutoAllowed) return true;
        ui.Show(new InfoWindow.ShowData(ui.WhyLocked(player.Constants.stage_simple_auto_unlock)) { IsLocked = true });
        return false;
    }

    public void Activate(int goldBoosts, int specialResourceBoosts) =>
        (IsActive, GoldBoostCountMax, GoldBoostCount, SpecialResourceBoostCount) = (true, goldBoosts, goldBoosts, specialResourceBoosts);

    /// <summary>Buys no more boosts than it takes, items before gold, and none when all that it may buy would not do. True when it has negotiated.</summary>
    public bool AutoNegotiate()
    {
        var (profile, constants) = (player.Profile, player.Constants);
        GoldBoostCount = GoldBoostCountMax;
        var (items, golden) = (UsableItems(), AffordableGoldBoosts());
        var forecast = StageCommandProcessor.GetBoostedPower(profile, constants, golden, items);
        if (IsWeaker() && forecast < StageBalanceCalculator.GetNegotiatePowerForStep(profile, constants)) return false;

        for (; items > 0 && IsWeaker() && player.Execute(new StageResourceBoostCommand()); items--) SpecialResourceBoostCount--;
        for (; golden > 0 && IsWeaker() && player.Execute(new StageGoldBoostCommand()); golden--) GoldBoostCount--;
        return player.Execute(new StageNegotiateCommand());

        bool IsWeaker() => !StageCommandProcessor.HasPowerToNegotiate(player.Profile, constants);
    }

    /// <summary>The crew always knows the winning answer.</summary>
    public bool HandleRandomEvent(StageRandomEventsConfigData row) => player.Execute(row.Type == StageRandomEventType.reward
        ? new StageApplyRewardEventCommand { Id = row.Id }
        : new MakeRandomEventDecisionCommand { Id = row.Id, Choice = row.Specific });

    int UsableItems()
    {
        var room = player.Constants.stage_full_auto_boost_for_special_resource_max - player.Profile.Stage.specialResourceBoostCount;
        return (int)Math.Min(player.Count(ResourcesUtils.StageBoostResource), (ulong)Math.Clamp(room, 0, SpecialResourceBoostCount));
    }

    int AffordableGoldBoosts()
    {
        var most = Math.Min(GoldBoostCount, player.Constants.stage_full_auto_boost_for_gold_max - player.Profile.Stage.goldBoostCount);
        var (gold, count) = (player.Count(ResourcesUtils.Gold), 0);
        for (; count < most; count++)
        {
            var price = StageBalanceCalculator.CalculateBoostPrice(player.Profile, player.Table<MathFunctions>(), boostsBefore: count);
            if (gold < price) break;
            gold -= price;
        }
        return count;
    }
}
