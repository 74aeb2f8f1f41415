namespace Velmorin.Playthrough;

/// <summary>A veteran in the arena, and the ways through its windows.</summary>
public abstract class ArenaTest : PlayedGame
{
    protected const string Deck = "PvPBuildDeckWindow", Prepare = "PvPPrepareToFightWindow";

    protected PvPServerData PvP => Profile.PvPData;

    protected int OpponentRequests => Network.Calls.Count(call => call.Address.Contains(PvPPaths.Opponent));

    /// <summary>All fellows are rested, and the decks are empty.</summary>
    protected void EnterArena(Action<VelmorinGameProfile>? prepare = null)
    {
        Start(Sample.Veteran, (profile, _) =>
        {
            profile.PvPData.Deck = new();
            prepare?.Invoke(profile);
        });
        Show<PvPWindow>();
    }

    protected List<string> Strongest(int count, int skip = 0) =>
        [.. Profile.Fellows.Collection!.OrderByDescending(fellow => Player.Rules.FellowModule.GetPower(Profile, fellow)).Skip(skip).Take(count).Select(fellow => fellow.Id)];

    protected void SetDeck(int deckId, List<string> fellows) => Execute(new PvPChangeDeckCommand { DeckId = deckId, Fellows = fellows });

    protected void Choose(params IEnumerable<int> cards)
    {
        foreach (var card in cards) Tap(All<FellowPreview>()[card]);
    }

    protected void FaceOpponent()
    {
        Tap("PvPWindow/pvpButton");
        Tap(Deck + "/startButton");
    }

    /// <summary>From the two crews facing each other to the result.</summary>
    protected PvPWinWindow.ShowData FightAndSkip()
    {
        Tap(Prepare + "/fightButton");
        Tap("PvPFightWindow/skipButton");
        return Assert.IsType<PvPWinWindow>(TopWindow).Data;
    }

    protected void Answer(int report) => Tap(All<PvPPrestigeWindowElement>()[report].Find("fightButton")!);

    protected void OpenReadyCrews()
    {
        Tap("PvPWindow/quickPvPCheckBox");
        Tap("PvPWindow/pvpButton");
    }
}
