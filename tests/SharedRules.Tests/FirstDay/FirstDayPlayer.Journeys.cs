namespace Velmorin.SharedRules.Tests;

/// <summary>
/// The sea, walks, the embassy and the arena. No command plays them yet, so the player pays and receives here what the
/// sheets say that they cost and bring.
/// </summary>
sealed partial class FirstDayPlayer
{
    const int Miles = 20;

    /// <summary>Experience of a mile, on average, by stage.</summary>
    static readonly int[] MileExperience = [43, 86, 145, 218, 318, 900, 1530, 1900];

    static readonly string[] SeaFinds = ["basic_hire_card 2", "building_plan 1", "skill_scroll 2", "basic_hire_card 5", "gems 5"];
    static readonly string[] WalkFinds =
    [
        "basic_hire_card 2", "building_plan 1", "gift_orchid 1", "fellow_xp 300", "skill_scroll 1", "limit_break_stone 1", "basic_earning_card 1", "intimacy_box 1",
    ];

    readonly Dictionary<int, (double Lessons, double Since)> energyOfSlots = [];
    int soups;

    int Stage => (int)Profile.Stage.stage_num;

    /// <summary>Miles behind the player in this stage; the neighbour waits after the last.</summary>
    int Mile => (int)(4 * (Profile.Stage.inner_id - 1) + Profile.Stage.step);

    double MilePrice => Mile == Miles ? 0 : Constants.stage_gold_price_const_values[Miles * (Stage - 1) + Mile];

    bool Sail()
    {
        if (Mile == Miles) return Negotiate();
        if (!Pay(ResourcesUtils.Gold, MilePrice)) return false;
        // Now and then a mile counts twice.
        Gain(ResourcesUtils.FellowXp, MileExperience[Stage - 1] * (0.4 + 0.06 * Mile) * 1.15);
        Gain(ResourcesUtils.Fame, Constants.stage_fame_for_movement);
        var isEventful = Constants.stage_random_event_steps.Contains(Mile + 1);
        if (isEventful) Find(SeaFinds[random.Next(SeaFinds.Length)]);
        run.Change((player, _) => (player.Stage.inner_id, player.Stage.step) = ((ulong)(Mile + 1) / 4 + 1, (ulong)(Mile + 1) % 4));
        Take(2.5 + (isEventful ? 7 : 0) + (Mile % 8 == 1 ? 20 : 0));
        return true;
    }

    bool Negotiate()
    {
        var functions = run.Rules.Config<MathFunctions>(Profile);
        while (Profile.Statistic.FellowPower * (1 + 0.1 * soups) < Constants.stage_negotiate_power_constant_values[Stage - 1])
        {
            var price = new MathExpression($"stage_gold_buff_price({Stage})*stage_gold_buff_price_up({soups + 1})", functions).Evaluate(0);
            if (soups == 5 || !Pay(ResourcesUtils.Gold, price)) return false;
            soups++;
        }

        List<RewardBase> rewards = [.. Constants.stage_rewards_for_boss];
        if (Constants.stage_negotiate_boss_reward_first_reward_values.Find(reward => (int)reward.NumberValue == Stage) is { } artifact)
        {
            rewards.Add(new(RewardType.Artifact, artifact.StringValue, 1));
        }

        run.Run(new AddRewardCommand_FORTESTS { Rewards = rewards });
        Gain(ResourcesUtils.FellowXp, 10 * 1.6 * MileExperience[Stage - 1]);
        run.Change((player, _) => (player.Stage.stage_num, player.Stage.inner_id, player.Stage.step) = (player.Stage.stage_num + 1, 1, 0));
        soups = 0;
        Take(45);
        return true;
    }

    bool Walk(int most = int.MaxValue)
    {
        if (Quest < 25) return false;
        run.Run(new RestoreResourceCommand());
        var hasWalked = false;
        for (; most > 0 && Pay(ResourcesUtils.RoamingEnergy, 1); most--)
        {
            run.Change((player, _) => player.Roaming.RoamingProgress.GetOrNew("anybody").InteractionTimes++);
            var walks = Profile.Roaming.RoamingProgress["anybody"].InteractionTimes;
            Gain(ResourcesUtils.Fame, Constants.fame_for_roaming);
            Find(walks switch { 5 => "rafe", 30 => "bram", _ => WalkFinds[walks % WalkFinds.Length] });
            Take(walks < 12 ? 6 : 2.4);
            hasWalked = true;
        }

        return hasWalked;
    }

    /// <summary>The people whom an outing brings begin to learn at the embassy.</summary>
    void TakeIn(FamilyDateCommand.DateResult outing)
    {
        if (outing.AmbassadorCount == 0) return;
        var rank = run.Rules.Config<ProfileConfigsProvider>(Profile).profileLevels[Profile.Profile.PlayerRank];
        Profile.TryGetFamily(outing.FamilyId, out var member);
        var rarity = run.Rules.FamilyModule.GetAmbassadorRarity(Profile, member!.Bond);
        var bonus = run.Rules.Config<EmbassyRewardsConfigDataProvider>(Profile).embassyConfig[rarity].earning_bonus;
        var earnings = Math.Ceiling(rank.ambassador_earning *
            (run.Rules.FamilyModule.GetIntimacy(Profile, member) / 10.0 + bonus + 22 + rank.bonus_ambassador_earning) / 100);
        var coreTypes = Enumerable.Range(0, outing.AmbassadorCount).Select(_ => (CoreType)random.Next(1, 6)).ToList();
        run.Change((player, rules) =>
        {
            var slots = player.Village.VillageEmbassySlots;
            var slot = slots.Find(slot => slot.Ids.Count == 0 && slot.SlotId < slots.Count);
            if (slot is null) slots.Add(slot = new() { SlotId = slots.Count });
            (slot.Rarity, slot.Progress) = (rarity, 0);
            foreach (var coreType in coreTypes)
            {
                slot.Ids.Add(player.Village.Ambassadors.Count);
                player.Village.Ambassadors.Add(new() { Id = player.Village.Ambassadors.Count, Rarity = rarity, Earnings = (ulong)earnings, CoreType = coreType });
            }

            rules.GoldCalculator.UpdateAmbassadorsCache(player, new ProduceGoldCommand());
        });
    }

    bool Teach()
    {
        var rank = run.Rules.Config<ProfileConfigsProvider>(Profile).profileLevels[Profile.Profile.PlayerRank];
        var hasTaught = false;
        for (var i = 0; i < Profile.Village.VillageEmbassySlots.Count; i++)
        {
            while (Profile.Village.VillageEmbassySlots[i] is { Ids.Count: > 0 } slot && (TakeEnergy(i) || Pay(ResourcesUtils.RestoreEmbassyEnergy, 1)) &&
                Pay(ResourcesUtils.Gold, rank.educate_price))
            {
                Gain(ResourcesUtils.FellowXp, rank.exp_for_education);
                var isGraduation = slot.Progress + 1 == run.Rules.Config<EmbassyRewardsConfigDataProvider>(Profile).embassyConfig[slot.Rarity].education_target;
                foreach (var id in isGraduation ? slot.Ids : [])
                {
                    Gain($"insight_{Profile.Village.Ambassadors[id].CoreType}".ToLowerInvariant(), rank.graduate_ambassador_reward);
                }

                run.Change((player, rules) =>
                {
                    player.Statistic.EducateAmbassador++;
                    player.Village.VillageEmbassySlots[i].Progress++;
                    if (isGraduation)
                    {
                        player.Statistic.GraduateAmbassador++;
                        player.Village.VillageEmbassySlots[i].Ids.Clear();
                    }

                    rules.GoldCalculator.UpdateAmbassadorsCache(player, new ProduceGoldCommand());
                });
                Take(isGraduation ? 2.7 : 0.7);
                hasTaught = true;
            }
        }

        return hasTaught;

        bool TakeEnergy(int slot)
        {
            var (lessons, since) = energyOfSlots.GetValueOrDefault(slot, (rank.tp_limit, now));
            lessons = Math.Min(rank.tp_limit, lessons + (now - since) / Constants.energy_restore_in_seconds);
            energyOfSlots[slot] = (lessons >= 1 ? lessons - 1 : lessons, now);
            return lessons >= 1;
        }
    }

    /// <summary>About eight talks a day find their way into a visit.</summary>
    bool Fight()
    {
        if (Quest < 37 || Profile.PvPData.TotalFightsCount >= 1 + now / 86400 * 8) return false;
        run.Change((player, _) =>
        {
            player.PvPData.TotalFightsCount++;
            player.Statistic.PvpDefeatedFellowTotal += 2;
        });
        Take(25);
        return true;
    }

    /// <summary>A graduate finds a partner.</summary>
    bool Marry()
    {
        if (Quest < 39 || Profile.Village.Ambassadors is not [{ PairInfo: "" }, ..]) return false;
        run.Change((player, _) => player.Village.Ambassadors[0].PairInfo = "Pair");
        Take(15);
        return true;
    }

    bool Pay(string resourceId, double price)
    {
        if (Owned(resourceId) < price) return false;
        run.Run(new SpendResourceCommand_FORTESTS { ResourceId = resourceId, Count = (ulong)price });
        return true;
    }

    void Gain(string resourceId, double count) => run.Run(new AddResourceCommand_FORTESTS { ResourceId = resourceId, Count = (ulong)count });

    /// <param name="finds">Each "gems 5", or somebody who moves in.</param>
    public void Find(params string[] finds) => run.Run(new AddRewardCommand_FORTESTS
    {
        Rewards = [.. finds.Select(find => find.Split(' ') is [var resourceId, var count]
            ? new RewardBase(RewardType.Resource, resourceId, count)
            : new RewardBase(RewardType.Family, find, 1))],
    });
}
