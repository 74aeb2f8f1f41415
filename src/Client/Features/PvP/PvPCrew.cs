namespace Velmorin.Client.Features;

/// <summary>One deck as its windows see it, live from the profile. A quick deck that was never made is empty.</summary>
public sealed class PvPCrew(Player player, int deckId)
{
    public int DeckId => deckId;

    public bool IsMain => deckId == PvPUtils.MainDeckId;

    public bool IsSpecial => deckId == PvPUtils.SpecialDeckId;

    public bool IsQuick => deckId >= 0;

    public PvPDeckServerData Deck => PvPUtils.GetDeck(player.Profile, deckId) ?? new();

    /// <summary>In the order in which they speak.</summary>
    public List<string> Fellows => Deck.Fellows;

    /// <summary>How often all of them can still fight.</summary>
    public int FightsLeft => PvPUtils.GetDeckMaxPvPCount(player.Profile, deckId, player.Constants, Now);

    /// <summary>A fight needs the rest to be over by a whole second; until then it would be refused.</summary>
    DateTime Now => player.Now.AddSeconds(-1);

    public ulong Power(IFellowPowerProvider? powers = null) => PvPUtils.GetDeckPower(player.Profile, player.Rules, deckId, powers);

    public int FightsLeftOf(string fellowId) => PvPUtils.GetFellowAvailablePvPCount(player.Profile, fellowId, deckId, player.Constants, Now);

    /// <summary>Nothing for one who is ready.</summary>
    public TimeSpan RestOf(string fellowId) => FightsLeftOf(fellowId) > 0
        ? TimeSpan.Zero
        : TimeSpan.FromSeconds(PvPUtils.GetNextAvailablePvPInSec(PvPUtils.GetFellowHistory(player.Profile, fellowId, deckId), player.Constants, Now));

    /// <summary>"+10%" for what the skills of all in the deck bring this fellow; empty for nothing.</summary>
    public string BonusText(FellowOwnedData fellow) => BonusIn(Deck, fellow);

    /// <summary>The same for the fellow's own skills alone.</summary>
    public string OwnBonusText(FellowOwnedData fellow) => BonusIn(new() { Fellows = [fellow.Id] }, fellow);

    /// <summary>Whoever stands at that place of the deck, or the plus.</summary>
    public void ShowPlace(int place, FaceTile tile, bool darkWhileResting = false)
    {
        if (place >= Fellows.Count || new FellowCharacter(player, Fellows[place]) is not { Owned: { } owned } fellow) tile.ShowEmpty();
        else tile.Init(fellow.Rarity, fellow.WornAssets.PreviewSmall, fellow.Config.Type, BonusText(owned), !darkWhileResting || FightsLeftOf(owned.Id) > 0);
    }

    string BonusIn(PvPDeckServerData deck, FellowOwnedData fellow) =>
        player.Rules.PvPPowerBuffCalculator.GetSkillsBonus(player.Profile, new(fellow, deck)) is > 0 and var bonus ? $"+{((long)(bonus * 100)).Digits()}%" : "";
}
