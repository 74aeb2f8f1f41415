using System.Runtime.CompilerServices;
using static System.FormattableString;
using static Velmorin.SharedRules.FamilyDateCommand;

namespace Velmorin.SharedRules;

/// <summary>
/// Dates: what they cost, whom the player meets and what that brings. Everything is drawn from the player's seed, so a
/// window can show a date before the command for it runs; ambassadors come with a command of their own.
/// </summary>
public sealed partial class FamilyModule
{
    /// <summary>In one command: each is work for the server.</summary>
    public const ulong MostDates = 100;

    static readonly Version forcedFirstDatesMinClientVersion = new(1, 0, 63);

    internal void Date(VelmorinGameProfile profile, FamilyDateCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (!Enum.IsDefined(cmd.Type))
        {
            LogUtil.LogError(this, $"Unknown type of date {cmd.Type}.");
            return;
        }
        var outcome = GetDateResult(profile, cmd.Id, cmd.Type);
        profile.AdvanceSeed();
        if (outcome is null)
        {
            LogUtil.LogError(this, $"No date for \"{cmd.Id}\".");
            return;
        }
        cmd.Id = outcome.FamilyId;
        if (TryPayDate(profile, cmd)) FinishDates(profile, [outcome], cmd);
    }

    /// <summary>Only dates that take place cost energy.</summary>
    internal void MultiDate(VelmorinGameProfile profile, FamilyMultiDateCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        var energy = profile.GetResourceCount(ResourcesUtils.DateEnergy, rules);
        if (energy < cmd.Count)
        {
            LogUtil.LogError(this, Invariant($"Not enough date energy for requested date count {energy}/{cmd.Count}"));
            return;
        }
        if (cmd.Count > MostDates)
        {
            LogUtil.LogError(this, Invariant($"Too many dates at once: {cmd.Count}"));
            return;
        }
        var outcomes = GetMultiDateResults(profile, cmd.Count);
        profile.AdvanceSeed();
        if (outcomes.Count > 0)
        {
            profile.SpendResource(ResourcesUtils.DateEnergy, (ulong)outcomes.Count, rules, cmd);
            FinishDates(profile, outcomes, cmd);
        }
    }

    /// <summary>What the next date command will bring, when the player can pay it; null when there is nobody to date.</summary>
    /// <param name="familyId">The partner; a random date finds its own.</param>
    public DateResult? GetDateResult(VelmorinGameProfile profile, string familyId, DateType type)
    {
        var random = new DeterministicRandom(profile.RandomSeed);
        var partner = type == DateType.Random ? GetRandomFamilyForDate(profile, random) : familyId;
        return partner is null ? null : GetDateResult(profile, random, partner, type);
    }

    /// <summary>What the next command for several random dates will bring.</summary>
    public List<DateResult> GetMultiDateResults(VelmorinGameProfile profile, ulong count)
    {
        var random = new DeterministicRandom(profile.RandomSeed);
        var totals = RulesJson.Copy(profile.Statistic.FamilyDatesTotal);
        var outcomes = new List<DateResult>();
        while ((ulong)outcomes.Count < count &&
            GetRandomFamilyForDate(profile, random, totals, isNextPartnerMet: outcomes.Count > 0) is { } partner &&
            GetDateResult(profile, random, partner, DateType.Random, outcomes.Count, totals) is { } outcome)
        {
            CountDate(totals, outcome.FamilyId, outcome.DateId);
            outcomes.Add(outcome);
        }
        return outcomes;
    }

    /// <summary>The first dates are planned; then comes whoever was met in town; then anybody who has time.</summary>
    /// <param name="totals">The dates that were had; without them those of the profile.</param>
    /// <param name="isNextPartnerMet">Whoever was met in town has had the date by now.</param>
    public string? GetRandomFamilyForDate(VelmorinGameProfile profile, DeterministicRandom random,
        SortedTextMap<SortedTextMap<ulong>>? totals = null, bool isNextPartnerMet = false)
    {
        var planned = GetForcedFirstDateFamilyId(profile, totals) ??
            (isNextPartnerMet ? null : FindWithOpenDate(profile, profile.Family.NextDateFamilyId));
        if (planned is not null) return planned;
        var candidates = (profile.Family.Collection ?? [])
            .FindAll(member => FindConfig(profile, member.Id) is { } config && GetOpenDates(profile, config).Count > 0);
        return candidates.Count > 0 ? candidates[random.Next(0, candidates.Count)].Id : null;
    }

    /// <summary>The partner of a player's first dates, as long as they are planned.</summary>
    /// <param name="totals">The dates that were had; without them those of the profile.</param>
    public string? GetForcedFirstDateFamilyId(VelmorinGameProfile profile, SortedTextMap<SortedTextMap<ulong>>? totals = null)
    {
        if (profile.Profile.ApplicationVersion < forcedFirstDatesMinClientVersion) return null;
        var firstDates = rules.Config<Constants>(profile).first_dates;
        var had = (totals ?? profile.Statistic.FamilyDatesTotal).Values.SelectMany(ofMember => ofMember.Values).Sum(count => (decimal)count);
        return had < firstDates.Count ? FindWithOpenDate(profile, firstDates[(int)had]) : null;
    }

    public bool IsAmbassadorFromDateUnlocked(VelmorinGameProfile profile) =>
        Common(profile).AfterDateAmbassadorUnlock is not { Type.Length: > 0 } unlock ||
        unlock.ToQuest().IsUnlocked(profile, rules.QuestProgressController);

    /// <param name="slotOffset">How many slots earlier dates of the same command may take.</param>
    public bool HasAvailableAmbassadorSlot(VelmorinGameProfile profile, int slotOffset = 0) =>
        IsAmbassadorFromDateUnlocked(profile) && slotOffset < VillageCommandProcessor.GetFreeSlotIds(profile, rules).Count();

    public ulong GetSingleDatePrice(VelmorinGameProfile profile, DateTime time)
    {
        var price = RulesMath.ToUInt64(SingleDatePrice(profile).Evaluate(GetSingleDatesOfWeek(profile, time)));
        return RulesMath.RoundToUInt64((1 - GetSingleDateCurrentSalePercent(profile, time) / 100m) * price);
    }

    public ulong GetSingleDateCurrentSalePercent(VelmorinGameProfile profile, DateTime time) =>
        RulesMath.ToUInt64(SingleDatePriceSalePercent(profile).Evaluate(GetSingleDatesOfWeek(profile, time)));

    public MathExpression SingleDatePrice(VelmorinGameProfile profile) =>
        Common(profile).SingleDatePrice(rules.Config<MathFunctions>(profile));

    public MathExpression SingleDatePriceSalePercent(VelmorinGameProfile profile) =>
        Common(profile).SingleDatePriceSalePercent(rules.Config<MathFunctions>(profile));

    public string SingleDatePriceResource(VelmorinGameProfile profile) => Common(profile).SingleDatePriceResource;

    public string DoubleDatePriceResource(VelmorinGameProfile profile) => Common(profile).DoubleDatePriceResource;

    public int DoubleDatePrice(VelmorinGameProfile profile) => Common(profile).DoubleDatePrice;

    /// <summary>Single dates since Monday.</summary>
    public static int GetSingleDatesOfWeek(VelmorinGameProfile profile, DateTime time)
    {
        var monday = time.Date.AddDays(-(((int)time.DayOfWeek + 6) % 7));
        return profile.Family.GetLastSingleDateTime().Date < monday ? 0 : profile.Family.SingleDatesThisWeek;
    }

    bool TryPayDate(VelmorinGameProfile profile, FamilyDateCommand cmd)
    {
        switch (cmd.Type)
        {
            case DateType.Double:
                return TryPay(ResourcesUtils.FamilyTripTicketResource, (ulong)Math.Max(DoubleDatePrice(profile), 0),
                    _ => $"Not enough resource {ResourcesUtils.FamilyTripTicketResource} to go on a double date.");
            case DateType.Single:
                var now = cmd.ClientUtcDateTime.ToDateTimeISOFormat();
                var (resourceId, price) = (SingleDatePriceResource(profile), GetSingleDatePrice(profile, now));
                if (!TryPay(resourceId, price,
                    count => Invariant($"Not enough resource {resourceId} to go on a single date ({count}/{price}).")))
                {
                    return false;
                }
                profile.Family.SingleDatesThisWeek = GetSingleDatesOfWeek(profile, now) + 1;
                profile.Family.LastSingleDateTime = cmd.ClientUtcDateTime;
                return true;
            default:
                return TryPay(ResourcesUtils.DateEnergy, 1, _ => "Not enough date energy to go on a random date.");
        }

        bool TryPay(string resourceId, ulong price, Func<ulong, string> refusal)
        {
            var isPaid = profile.TrySpendResource(resourceId, price, rules, cmd);
            if (!isPaid) LogUtil.LogError(this, refusal(profile.GetResourceCount(resourceId, rules)), memberName: nameof(Date));
            return isPaid;
        }
    }

    void FinishDates(VelmorinGameProfile profile, List<DateResult> outcomes, CommandDataBase cmd,
        [CallerMemberName] string caller = "")
    {
        profile.Family.NextDateFamilyId = "";
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.FamilyDate, outcomes.Count);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.FamilyGoOnRandomDates, outcomes.Count);
        foreach (var (familyId, dateId, blessingPoints, _) in outcomes)
        {
            LogUtil.Log(this, Invariant($"Date (familyId: {familyId}, dateId: {dateId}) completed! +{blessingPoints} BP"), memberName: caller);
            profile.AddResource(ResourcesProvider.GetBlessingPointResourceName(familyId), blessingPoints, rules, cmd);
            CountDate(profile.Statistic.FamilyDatesTotal, familyId, dateId);
        }
    }

    static void CountDate(SortedTextMap<SortedTextMap<ulong>> totals, string familyId, string dateId)
    {
        var ofMember = totals.GetOrNew(familyId);
        ofMember[dateId] = ofMember.GetValueOrDefault(dateId) + 1;
    }

    /// <summary>Draws one date. Every date is had once before one comes again.</summary>
    /// <param name="earlierDates">Of the same command.</param>
    public DateResult? GetDateResult(VelmorinGameProfile profile, DeterministicRandom random, string familyId, DateType type,
        int earlierDates = 0, SortedTextMap<SortedTextMap<ulong>>? totals = null)
    {
        if (FindOwned(profile, familyId) is not { } member) return null;
        if (GetConfigData(profile, familyId) is not { } config)
        {
            LogUtil.LogError(this, $"couldn't find family {familyId} in config");
            return null;
        }
        var counts = (totals ?? profile.Statistic.FamilyDatesTotal).GetValueOrDefault(familyId);
        var open = GetOpenDates(profile, config);
        var fresh = open.FindAll(date => TimesBefore(date) == 0);
        var pool = fresh.Count > 0 ? fresh : open;
        if (pool.Count == 0) return null;
        var drawn = pool[random.Next(0, pool.Count)];
        return new(config.Id, drawn.Id, GetBlessingPoints(profile, member, drawn),
            HasAvailableAmbassadorSlot(profile, earlierDates) ? DrawAmbassadors(profile, random, type, drawn, TimesBefore(drawn)) : 0);

        ulong TimesBefore(FamilyDateData date) => counts?.GetValueOrDefault(date.Id) ?? 0;
    }

    string? FindWithOpenDate(VelmorinGameProfile profile, string? familyId) =>
        !string.IsNullOrEmpty(familyId) && profile.TryGetFamily(familyId, out var member) &&
        GetConfigData(profile, member.Id) is { } config && GetOpenDates(profile, config).Count > 0
            ? member.Id
            : null;

    List<FamilyDateData> GetOpenDates(VelmorinGameProfile profile, FamilyConfigData config) =>
        config.Dates.FindAll(date => date.IsUnlocked(profile, rules.QuestProgressController, For(config)));

    ulong GetBlessingPoints(VelmorinGameProfile profile, FamilyOwnedData member, FamilyDateData date)
    {
        var points = Math.Floor(rules.FamilyBlessingPointsBuffCalculator.Evaluate(profile, member, GetBlessingPower(profile, member)));
        return (ulong)(string.IsNullOrEmpty(date.GalleryId) ? points : points * GetDateCgMultiplier(profile).ToDecimal());
    }

    /// <summary>Some dates bring people with a name of their own, and a time that this happens at.</summary>
    int DrawAmbassadors(VelmorinGameProfile profile, DeterministicRandom random, DateType type, FamilyDateData date, ulong timesBefore)
    {
        if (date.SpecialAmbassadors?.GetValueOrDefault(timesBefore + 1)?.Data is { } special) return special.Count;
        var roll = random.Next(0, 100);
        return type == DateType.Double || Common(profile).RandomDateDoubleAmbassadorChance * 100 >= roll ? 2 : 1;
    }
}
