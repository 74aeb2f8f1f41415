namespace Velmorin.LocalServer;

/// <summary>Somebody as others meet them in the arena: a player, or one of the server's own.</summary>
sealed record Contender(Guid Id, int Rank, LoadPvPPlayerResponseDTO Opponent)
{
    /// <summary>What somebody without fellows is measured by.</summary>
    const ulong LeastPower = 100;

    public string Name => Opponent.OpponentName;

    public List<PvPPlayerFellowDTO> Army => Opponent.OpponentArmy;

    /// <summary>Players are met with their strongest fellows: their decks are empty after a few fights.</summary>
    public static Contender Of(VelmorinGameProfile player, RulesHost rules)
    {
        var best = (player.Fellows.Collection ?? [])
            .Where(fellow => rules.Config<FellowDataProvider>(player).GetConfigData(fellow.Id) is not null)
            .Select(fellow => (Fellow: fellow, Power: rules.FellowModule.GetPower(player, fellow)))
            .OrderByDescending(one => one.Power).Take(PvPUtils.DeckSize).ToList();
        var deck = new PvPDeckServerData { Fellows = best.ConvertAll(one => one.Fellow.Id) };

        // The weakest goes first, so that a weaker attacker wins something too.
        var army = best.Select(one => new PvPPlayerFellowDTO(one.Fellow.Id, one.Fellow.Level,
            (ulong)rules.PvPPowerBuffCalculator.Evaluate(player, new(one.Fellow, deck), one.Power))).Reverse();
        return new(player._id, player.Profile.PlayerRank, new(player.Profile.PlayerName, player.Profile.ProfileImage, player.PlayerRedeem, [.. army]));
    }

    /// <summary>One of the server's own, always with the same fellows, who have 70 to 120 percent of this one's power.</summary>
    public Contender Match(Bot bot, FellowDataProvider fellows)
    {
        var factor = 0.95 + 0.25 * Math.Log10(bot.Strength);
        var power = factor * Math.Max(PvPUtils.GetArmyPower(Army), LeastPower);
        var level = factor * Army.Select(fellow => fellow.Level).DefaultIfEmpty(1).Average();
        var crew = fellows.FellowDictionary.Keys.OrderBy(bot.Chance).Take(PvPUtils.DeckSize)
            .Select(id => (Id: id, Share: 0.5 + bot.Chance("share " + id))).ToList();
        var shares = crew.Sum(member => member.Share);
        var army = crew.ConvertAll(member => new PvPPlayerFellowDTO(member.Id,
            (int)Math.Ceiling(level * Math.Sqrt(member.Share)), RulesMath.RoundToUInt64(power * member.Share / shares)));
        return new(bot.Id, Math.Max(1, (int)Math.Round(factor * Rank)), new(bot.Name, bot.Portrait, bot.Redeem, army));
    }
}
