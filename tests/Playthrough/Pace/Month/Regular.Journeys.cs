namespace Velmorin.Playthrough;

// The sea, walks through town, and the arena.
partial class Regular
{
    /// <summary>Of her gold she spends no more than this on one mile.</summary>
    const double ShareForMile = 0.3;

    /// <summary>As far as her gold and her fellows carry. The crew negotiates and settles what they meet.</summary>
    void Sail()
    {
        if (!Player.IsUnlocked(Constants.change_main_stage_button_unlock)) return;
        var crew = game.Get<StageFullAutoController>();
        crew.Activate(Constants.stage_full_auto_boost_for_gold_max, Constants.stage_full_auto_boost_for_special_resource_max);
        while (Profile.Stage.IsAtNegotiation ? crew.AutoNegotiate() : SailOneMile())
        {
            var events = Player.Table<StageRandomEventsConfigProvider>().stageEventsEvents;
            foreach (var met in Profile.Stage.unhandledRandomEvents.ToList()) crew.HandleRandomEvent(events[met.id]);
        }

        bool SailOneMile() => StageCommandProcessor.GetNextMove(Profile, Rules).Price <= Gold * ShareForMile && Player.Execute(new GoToNextStageCommand());
    }

    void Walk()
    {
        while (Player.IsUnlocked(Constants.city_main_roaming_unlock) && Player.Count(ResourcesUtils.RoamingEnergy) > 0)
        {
            Do(new RoamingCommand());
            while (Profile.Roaming.PreparedRoamingType.Count > 0) Do(UsualMoves.AfterWalk(Profile, Rules));
        }
    }

    /// <summary>One talk with her first fellows; and the counter's gold.</summary>
    void Fight()
    {
        if (!Player.IsUnlocked(Constants.city_main_pvp_unlock)) return;
        if (PvPUtils.GetGoldCountToClaim(Profile, Rules, Player.Now) > 0) Do(new PvPClaimCounterResourcesCommand());
        if (PvPUtils.CanUpgradeCounter(Profile, Rules)) Do(new PvPUpgradeCounterCommand());

        var (crew, arena) = (new PvPCrew(Player, PvPUtils.MainDeckId), game.Get<PvPRepositoriesCollection>());
        var rested = Fellows.Select(fellow => fellow.Id).Where(id => crew.FightsLeftOf(id) > 0).Take(PvPUtils.DeckSize).ToList();
        if (rested.Count == 0) return;
        if (!rested.SequenceEqual(crew.Fellows)) Do(new PvPChangeDeckCommand { DeckId = PvPUtils.MainDeckId, Fellows = rested });
        game.Host.Run(() => arena.LoadOpponent(Guid.Empty));
        Assert.NotNull(arena.Fight(new PvPFightCommand { DeckID = PvPUtils.MainDeckId, Count = 1 }));
    }
}
