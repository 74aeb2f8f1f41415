namespace Velmorin.SharedRules;

/// <summary>Ambassadors arrive: those of one date move into a free slot of the embassy together.</summary>
public sealed partial class VillageCommandProcessor
{
    /// <summary>How many portraits there are of women, and how many of men.</summary>
    public const int AmbassadorPortraits = 36;

    public static string GetAmbassadorPortrait(bool isFemale, int number) =>
        FormattableString.Invariant($"ambassador_{(isFemale ? "female" : "male")}_portrait_{number}");

    /// <summary>The text that lists the given names.</summary>
    public static string GetNamesKey(bool isFemale) => isFemale ? "#random_female_names" : "#random_male_names";

    /// <param name="names">Separated by commas.</param>
    public static string GetRandomName(string names, DeterministicRandom random)
    {
        var parts = names.Split(',');
        return parts[random.Next(0, parts.Length)].Trim();
    }

    public static bool AmbassadorNameIsValid(Constants constants, string name) =>
        name.Length >= constants.player_name_length_limit_min && name.Length <= constants.player_name_length_limit;

    /// <summary>The slots that the player's rank has opened and where nobody learns, the lowest first.</summary>
    public static IEnumerable<int> GetFreeSlotIds(VelmorinGameProfile profile, RulesHost rules)
    {
        var open = rules.Config<VillageConfigDataProvider>(profile).buildings.GetValueOrDefault(VillageBuildingType.Embassy)
            ?.GetOpenEmbassySlots(profile.Profile.PlayerRank) ?? 0;
        return Enumerable.Range(0, open).Where(id => profile.Village.FindSlot(id) is not { Ids.Count: > 0 });
    }

    void AddAmbassadors(VelmorinGameProfile profile, AddAmbassadorsCommand cmd)
    {
        if (GetFreeSlotIds(profile, Rules).ToList() is not [var slotId, ..]) return;

        // A lesson takes one energy for each of them, so a larger group could never have one.
        var maxEnergy = (int)GetMaxEnergy(profile, Rules, cmd.ClientUtcDateTime.ToDateTimeISOFormat());
        if (cmd.Data.Count < 1 || cmd.Data.Count > maxEnergy)
        {
            Refuse($"Can't receive {cmd.Data.Count} ambassadors");
            return;
        }

        var village = profile.Village;
        var texts = Rules.Config<LanguageDataProvider>(profile).translations[cmd.PlayerLanguage].Value;
        var random = new DeterministicRandom(profile.RandomSeed);
        var firstId = (village.Ambassadors.LastOrDefault()?.Id ?? 0) + 1;
        var group = cmd.Data.Select((wish, i) => DrawAmbassador(profile, firstId + i, wish, texts, random)).ToList();

        // A slot that was used before keeps its energy.
        var emptied = village.FindSlot(slotId);
        if (emptied is not null) village.VillageEmbassySlots.Remove(emptied);
        village.Ambassadors.AddRange(group);
        village.VillageEmbassySlots.Add(new()
        {
            SlotId = slotId,
            Rank = profile.Profile.PlayerRank,
            Energy = emptied?.Energy ?? maxEnergy,
            Rarity = group[0].Rarity,
            LastEnergyRestoredTime = emptied?.LastEnergyRestoredTime ?? cmd.ClientUtcDateTime,
            Ids = group.ConvertAll(ambassador => ambassador.Id),
        });
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.ReceiveAmbassador, group.Count);
        profile.AdvanceSeed();
        RefreshAmbassadorsIncome(profile, cmd);
    }

    AmbassadorServerData DrawAmbassador(VelmorinGameProfile profile, int id, AddAmbassadorCommandData wish,
        Dictionary<string, string> texts, DeterministicRandom random)
    {
        if (!profile.TryGetFamily(wish.FamilyId, out var member)) throw new KeyNotFoundException($"The player has no family member {wish.FamilyId}.");
        if (wish.Rarity > Rules.FamilyModule.GetAmbassadorRarity(profile, member.Bond))
        {
            throw new InvalidOperationException($"The bond with {wish.FamilyId} brings no ambassadors of grade {wish.Rarity}.");
        }

        var jobBonuses = Rules.Config<Constants>(profile).ambassador_occupation_bonus;
        var occupation = random.Next(0, jobBonuses.Count);
        var portraitNumber = random.Next(1, AmbassadorPortraits + 1);
        var isFemale = random.Next(0, 2) == 1;
        var coreType = (CoreType)random.Next(1, Enum.GetValues<CoreType>().Length);

        var rank = ProfileCommandProcessor.RankOf(profile, Rules);
        var intimacy = Rules.FamilyModule.GetIntimacy(profile, member);
        var caretaker = Rules.Config<MathFunctions>(profile).Evaluate("ambassador_intimacy_increased", intimacy).ToDecimal();
        var intellect = (decimal)GradeOf(profile, Rules, wish.Rarity).earning_bonus;
        var (job, rankBonus) = (jobBonuses[occupation].ToDecimal(), rank.bonus_ambassador_earning.ToDecimal());
        return new()
        {
            Id = id,
            Rarity = wish.Rarity,
            Name = string.IsNullOrEmpty(wish.Name) ? GetRandomName(texts[GetNamesKey(isFemale)], random) : wish.Name,
            Occupation = texts[FormattableString.Invariant($"#occupation_name_{occupation}")],
            Earnings = (ulong)Math.Ceiling(rank.ambassador_earning * (caretaker + intellect + job + rankBonus) / 100),
            Portrait = string.IsNullOrEmpty(wish.Portrait) ? GetAmbassadorPortrait(isFemale, portraitNumber) : wish.Portrait,
            FamilyId = wish.FamilyId,
            CoreType = coreType,
            IncreasingEarningData = new()
            {
                [nameof(EarningBonusType.BasicEarnings)] = rank.ambassador_earning,
                [nameof(EarningBonusType.CaretakerBonus)] = caretaker,
                [nameof(EarningBonusType.IntellectBonus)] = intellect - 100,
                [nameof(EarningBonusType.JobBonus)] = job,
                [nameof(EarningBonusType.RankBonus)] = rankBonus,
                [nameof(EarningBonusType.WorkaholicBonus)] = 0,
            },
        };
    }

    void ChangeAmbassadorName(VelmorinGameProfile profile, ChangeAmbassadorNameCommand cmd)
    {
        // Other players get to see the name in the union hall.
        if (!AmbassadorNameIsValid(Rules.Config<Constants>(profile), cmd.NewName))
        {
            Refuse($"An ambassador can't have a name of {cmd.NewName.Length} letters");
            return;
        }

        profile.Village.FindAmbassador(cmd.Id)?.Name = cmd.NewName;
        profile.Village.FindSlotOf(cmd.Id)?.NameHasBeenChanged = true;
    }

    static void RemoveAllAmbassadors(VelmorinGameProfile profile, RemoveAllAmbassadorsCommand cmd)
    {
        profile.Village.Ambassadors.Clear();
        profile.Village.VillageEmbassySlots.Clear();
    }

    void RefreshAmbassadorsIncome(VelmorinGameProfile profile, CommandDataBase cmd) =>
        Rules.GoldCalculator.ReportRecord(profile, Rules.GoldCalculator.UpdateAmbassadorsCache(profile), cmd);

    static EmbassyRewardsConfigData GradeOf(VelmorinGameProfile profile, RulesHost rules, Rarity rarity) =>
        rules.Config<EmbassyRewardsConfigDataProvider>(profile).embassyConfig[rarity];
}
