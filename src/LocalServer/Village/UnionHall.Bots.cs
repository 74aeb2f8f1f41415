namespace Velmorin.LocalServer;

/// <summary>The server's own players keep the hall filled, and accept what nobody else has.</summary>
public sealed partial class UnionHall
{
    const int BotOffers = 15;

    static readonly TimeSpan botsAnswerAfter = TimeSpan.FromMinutes(1);

    /// <summary>Their ambassadors earn about as much as the caller's, so each player is shown offers of their own.</summary>
    void RefillBotOffers()
    {
        var open = OpenOffers();
        var missing = BotOffers - Db.Number($"SELECT count(*) FROM union_offers WHERE only_for = {Caller.Id} AND NOT is_accepted AND expires_at > {Now}");
        var idle = Server.Feature<Bots>().Shuffled(Now.ToISOFormat()).Where(bot => !open.Exists(offer => offer.PlayerId == bot.Id));
        var ambassadors = Caller.Profile.Village.Ambassadors;
        var usual = (ambassadors.FindLast(ambassador => !ambassador.IsSettled) ?? ambassadors.LastOrDefault())?.Earnings ?? 1;
        foreach (var bot in idle.Take((int)missing)) Store(OfferOf(bot, usual), makerId: null, onlyFor: Caller.Id);
    }

    AmbassadorsUnionOfferRepositoryData OfferOf(Bot bot, ulong usualEarnings)
    {
        var id = Guid.NewGuid();
        var random = new DeterministicRandom(GuidHash.Of(id));
        var isFemale = random.NextBool();
        var names = Config<LanguageDataProvider>().translations["English"].Value[VillageCommandProcessor.GetNamesKey(isFemale)];
        var earnings = EarningsOf(bot, usualEarnings);
        return new()
        {
            Id = id,
            PlayerId = bot.Id,
            CreatedPlayerName = bot.Name,
            AmbassadorId = 1,
            AmbassadorName = VillageCommandProcessor.GetRandomName(names, random),
            Earnings = earnings,
            Portrait = VillageCommandProcessor.GetAmbassadorPortrait(isFemale, random.Next(1, VillageCommandProcessor.AmbassadorPortraits + 1)),
            Requirement = random.Next(0, 3) == 0 ? RulesMath.ToUInt64(earnings * 0.1 * random.Next(5, 9)) : 0,
            Rarity = (Rarity)Math.Round((Math.Log10(bot.Strength) + 1) / 2 * (int)Rarity.Sp),
            CreatedAt = ThisSecond,

            // Sooner than a player's, since the caller's ambassadors outgrow them.
            ExpiresAt = ThisSecond.AddSeconds(Math.Ceiling(OfferLifetime.TotalSeconds / random.Next(4, 13))),
        };
    }

    /// <summary>
    /// Each offer interests one of them, whose ambassador may earn less than it requires: then it lapses. It is decided when
    /// the maker looks again, so until then real players have the first choice.
    /// </summary>
    void LetBotAnswer(AmbassadorsUnionOfferRepositoryData offer)
    {
        if (offer.Status != AmbassadorsUnionOfferDTO.OfferStatus.Available || Now < offer.CreatedAt + botsAnswerAfter) return;

        var bot = Server.Feature<Bots>().Shuffled(offer.Id.ToString()).First();
        var earnings = EarningsOf(bot, offer.Earnings);
        if (earnings >= offer.Requirement) MarkAccepted(offer, accepterId: null, bot.Name, earnings);
    }

    /// <summary>From a third of the usual to three times as much.</summary>
    static ulong EarningsOf(Bot bot, ulong usual) => RulesMath.ToUInt64(Math.Ceiling(usual * Math.Sqrt(bot.Strength)));
}
