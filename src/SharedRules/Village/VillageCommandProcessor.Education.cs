namespace Velmorin.SharedRules;

/// <summary>Ambassadors learn, for gold and their slot's energy, until they graduate.</summary>
public sealed partial class VillageCommandProcessor
{
    public static readonly IReadOnlyDictionary<Rarity, string> GraduateQuestByRarity = new Dictionary<Rarity, string>
    {
        [Rarity.D] = QuestProgressTypes.GraduateAmbassadorIntelligenceD,
        [Rarity.C] = QuestProgressTypes.GraduateAmbassadorIntelligenceC,
        [Rarity.Bm] = QuestProgressTypes.GraduateAmbassadorIntelligenceBm,
        [Rarity.B] = QuestProgressTypes.GraduateAmbassadorIntelligenceB,
        [Rarity.Bp] = QuestProgressTypes.GraduateAmbassadorIntelligenceBp,
        [Rarity.Am] = QuestProgressTypes.GraduateAmbassadorIntelligenceAm,
        [Rarity.A] = QuestProgressTypes.GraduateAmbassadorIntelligenceA,
        [Rarity.Ap] = QuestProgressTypes.GraduateAmbassadorIntelligenceAp,
        [Rarity.Sm] = QuestProgressTypes.GraduateAmbassadorIntelligenceSm,
        [Rarity.S] = QuestProgressTypes.GraduateAmbassadorIntelligenceS,
        [Rarity.Sp] = QuestProgressTypes.GraduateAmbassadorIntelligenceSp,
    };

    /// <summary>What a slot holds at most. A monthly card adds to it, an annual one doesn't.</summary>
    public static ulong GetMaxEnergy(VelmorinGameProfile profile, RulesHost rules, DateTime utcNow)
    {
        var hasCard = profile.MonthlyCards.Find(MonthlyCardCommandProcessor.MonthlyCardType)?.IsRunning(utcNow) ?? false;
        return ProfileCommandProcessor.RankOf(profile, rules).tp_limit + (hasCard ? rules.Config<Constants>(profile).monthly_card_tp_bonus : 0);
    }

    /// <summary>0 or less when the slot's next energy is due.</summary>
    public static double GetSecondsToNextEnergy(VillageEmbassySlotServerData slot, Constants constants, DateTime utcNow) =>
        constants.energy_restore_in_seconds - (utcNow - slot.LastEnergyRestoredTime.ToDateTimeISOFormat()).TotalSeconds;

    /// <summary>Fails for a slot where nobody learns.</summary>
    public static EmbassyLesson GetNextLesson(VelmorinGameProfile profile, RulesHost rules, VillageEmbassySlotServerData slot)
    {
        var lead = profile.Village.Ambassadors.Find(ambassador => slot.Ids.Contains(ambassador.Id))
            ?? throw new InvalidOperationException($"Nobody learns in slot {slot.SlotId}.");
        var config = GradeOf(profile, rules, lead.Rarity);
        var rank = ProfileCommandProcessor.RankOf(profile, rules);
        var step = slot.Progress + 1;
        var reached = rules.Config<Constants>(profile).ambassador_education_steps_percent
            .FindLastIndex(percent => step >= percent * config.education_target / 100);
        return new(rank.educate_price, slot.Ids.Count, rank.exp_for_education * (config.education_bonus / 100 + 1),
            step, config.education_target, Math.Max(slot.EducationGrade, reached));
    }

    /// <summary>The insight that an ambassador brings at the graduation, and again with a union.</summary>
    public static RewardBase GetInsightReward(VelmorinGameProfile profile, RulesHost rules, AmbassadorServerData ambassador) =>
        new(RewardType.Resource, $"insight_{ambassador.CoreType}".ToLowerInvariant(),
            ProfileCommandProcessor.RankOf(profile, rules).graduate_ambassador_reward);

    void EducateAmbassadors(VelmorinGameProfile profile, EducateAmbassadorsCommand cmd)
    {
        ClientTimeIsValid(profile, cmd);
        var slot = SlotOf(profile, cmd.SlotId);
        var lesson = GetNextLesson(profile, Rules, slot);
        var count = slot.Ids.Count;
        if (slot.Energy < lesson.Energy)
        {
            Refuse($"[EducateAmbassadors] Player doesn't have enough energy to educate {count} ambassadors");
            return;
        }

        if (!profile.TrySpendResource(ResourcesUtils.Gold, lesson.Price, Rules, cmd))
        {
            Refuse($"[EducateAmbassadors] Player doesn't have enough gold to educate {count} ambassadors");
            return;
        }

        // A full slot gathers no time: its next energy begins to grow now.
        if (slot.Energy >= (int)GetMaxEnergy(profile, Rules, cmd.ClientUtcDateTime.ToDateTimeISOFormat()))
        {
            slot.LastEnergyRestoredTime = cmd.ClientUtcDateTime;
        }

        slot.Energy -= lesson.Energy;
        slot.EducationGrade = lesson.Grade;
        if (lesson.IsGraduation) Graduate(profile, slot, cmd);
        else slot.Progress++;

        profile.AdvanceSeed();
        profile.AddResource(ResourcesUtils.FellowXp, lesson.Experience, Rules, cmd);
        profile.Statistic.EducateAmbassador++;
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.EmbassyTrainAmbassadors, count);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.EducateAmbassadors, count);
        RefreshAmbassadorsIncome(profile, cmd);
    }

    void Graduate(VelmorinGameProfile profile, VillageEmbassySlotServerData slot, CommandDataBase cmd)
    {
        var constants = Rules.Config<Constants>(profile);
        var statistic = profile.Statistic;
        var random = new DeterministicRandom(profile.RandomSeed);
        foreach (var ambassador in slot.Ids.Select(profile.Village.FindAmbassador).OfType<AmbassadorServerData>())
        {
            Rules.RewardsApplier.ApplyRewards(profile, GetInsightReward(profile, Rules, ambassador), cmd);

            // The first graduates always look for a partner, so that the player gets to know the union hall.
            if (random.Next(0, 101) <= constants.ambassador_nopair_chance && statistic.GraduateAmbassador >= 1)
            {
                ambassador.IncreasedWorkaholic = StayAlone(ambassador, constants, random).ToString(CultureInfo.InvariantCulture);
            }

            statistic.MaxEarningAmbassador = Math.Max(statistic.MaxEarningAmbassador, ambassador.Earnings);
            profile.QuestsData.AddQuestProgressByType(GraduateQuestByRarity[ambassador.Rarity], 1);
        }

        statistic.GraduateAmbassador++;
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.GraduateAmbassador, slot.Ids.Count);
        slot.Ids.Clear();
    }

    /// <summary>One energy for each whole period; what has passed of the next one is lost.</summary>
    void RestoreEnergy(VelmorinGameProfile profile, RestoreEnergyCommand cmd)
    {
        ClientTimeIsValid(profile, cmd);
        var now = cmd.ClientUtcDateTime.ToDateTimeISOFormat();
        var constants = Rules.Config<Constants>(profile);
        var slot = SlotOf(profile, cmd.SlotId);
        var overdue = -GetSecondsToNextEnergy(slot, constants, now);
        if (overdue < 0)
        {
            Refuse($"The next energy of slot {cmd.SlotId} is not due yet");
            return;
        }

        var points = Math.Truncate(overdue / constants.energy_restore_in_seconds) + 1;
        slot.Energy = (int)Math.Min(slot.Energy + points, GetMaxEnergy(profile, Rules, now));
        slot.LastEnergyRestoredTime = cmd.ClientUtcDateTime;
    }

    static VillageEmbassySlotServerData SlotOf(VelmorinGameProfile profile, int slotId) =>
        profile.Village.FindSlot(slotId) ?? throw new KeyNotFoundException($"The embassy has no slot {slotId}.");
}
