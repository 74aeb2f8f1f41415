namespace Velmorin.LocalServer;

/// <summary>A few fights with the main deck, one in each round, and a counter that has been enlarged.</summary>
sealed class ArenaSample(SampleLife life) : SamplePart(life)
{
    public override void Grow()
    {
        var deck = Profile.Fellows.Collection!.Take(PvPUtils.DeckSize).Select(fellow => fellow.Id).ToList();
        if (deck.Count < 3 || Profile.PvPData.TotalFightsCount >= Goal(1u, 7u)) return;
        Life.Player.Post<object>(PvPPaths.Opponent, new LoadPvPPlayerRequestDTO(Guid.Empty));
        Life.Try(new PvPChangeDeckCommand { DeckId = PvPUtils.MainDeckId, Fellows = deck });
        Life.Try(new PvPFightCommand { DeckID = PvPUtils.MainDeckId, Count = 1 });
        if (Life.IsVeteran) Life.Try(new PvPUpgradeCounterCommand());
    }
}
