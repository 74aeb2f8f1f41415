/*
 * Adds PvP to random play by supplying a fixed opponent and filling the fields of PvP and ranking
 * commands with random values. Some of the values can be refused, so both outcomes get exercised.
 * Commands that the switch doesn't name keep their fields as they are.
 */
namespace Velmorin.SharedRules.Tests;

sealed class PvPInRandomPlay : RandomPlayPart
{
    public override RulesStores AddStores(RulesStores stores) => stores with { PvP = new FixedOpponent(10, 300, 5000, 100_000) };

    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        // The upper bound is exclusive and the special deck has id -2, so this draws from -2 to 1.
        var deckId = random.Next(PvPUtils.SpecialDeckId, 2);
        switch (command)
        {
            case PvPChangeDeckCommand change:
                (change.DeckId, change.Fellows) = (deckId, random.Pick<List<string>>(["tamsin"], ["kofi"], ["kofi", "tamsin"]));
                break;
            case PvPMarkDeckAsMotivateX20Command mark:
                mark.DeckID = random.Next(2);
                break;
            // The special deck fights once at a time and needs a resource to pay with; the other
            // decks take a count from 0 to 3 and no resource.
            case PvPFightCommand fight when deckId == PvPUtils.SpecialDeckId:
                (fight.DeckID, fight.Count, fight.ResourceId) = (deckId, 1, random.Pick("pvp_fight_resource", "special_pvp_fight_resource"));
                break;
            case PvPFightCommand fight:
                (fight.DeckID, fight.Count, fight.ResourceId) = (deckId, random.Next(4), "");
                break;
            case RankingClaimRewardDailyCommand respect:
                respect.Id = random.Pick(RankingCommandProcessor.RankingTypesToRespect);
                break;
            case RankingClaimRewardDailyCommandV2 respect:
                respect.Id = random.Pick(RankingCommandProcessor.RankingTypesToRespect);
                break;
        }
    }
}
