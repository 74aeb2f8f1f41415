namespace Velmorin.SharedRules.Tests;

public sealed class EmbassyTests
{
    /// <summary>Rank 3 has two slots.</summary>
    static DualRun Embassy(params string[] constants) => new DualRun(player =>
    {
        (player.Profile.PlayerRank, player.RandomSeed) = (3, 77);
        player.AddFamily(new() { Id = "amara", Bond = FamilyBond.AffectionatePlus });
    }, content: TestContent.With(ChangedConstants.Of(constants))).Give("gold", 100_000);

    static AddAmbassadorsCommand Add(int count, Rarity rarity = Rarity.D, string familyId = "amara") => new()
    {
        PlayerLanguage = "English",
        Data = [.. Enumerable.Range(0, count).Select(_ => new AddAmbassadorCommandData { Rarity = rarity, FamilyId = familyId })],
    };

    static ICommandData[] Lessons(int count, int slotId = 0) => [.. Enumerable.Repeat(new EducateAmbassadorsCommand { SlotId = slotId }, count)];

    static ProfileConfigData Rank(DualRun run) => ProfileCommandProcessor.RankOf(run.Profile, run.Rules);

    static ulong Held(DualRun run, string id) => run.Profile.GetResourceCount(id, run.Rules);

    [Fact]
    public void Ambassadors_are_drawn_in_their_order()
    {
        var run = Embassy();
        var arrival = Add(3, Rarity.B);
        arrival.Data[1].Name = "Given";

        run.Run(arrival).AssertEqual();

        var texts = run.Rules.Config<LanguageDataProvider>(run.Profile).translations["English"].Value;
        var intimacy = run.Rules.FamilyModule.GetIntimacy(run.Profile, run.Profile.Family.Collection![0]);
        var random = new DeterministicRandom(77);
        foreach (var (i, ambassador) in run.Profile.Village.Ambassadors.Index())
        {
            var (job, portrait, sex, type) = (random.Next(0, 8), random.Next(1, 37), random.Next(0, 2) == 1 ? "female" : "male", random.Next(1, 6));
            var name = i == 1 ? "Given" : VillageCommandProcessor.GetRandomName(texts[$"#random_{sex}_names"], random);
            var percent = intimacy / 10m + 180 + 5 * (job + 1) + (decimal)Rank(run).bonus_ambassador_earning;
            Assert.Equal((i + 1, name, texts[$"#occupation_name_{job}"], $"ambassador_{sex}_portrait_{portrait}", (CoreType)type),
                (ambassador.Id, ambassador.Name, ambassador.Occupation, ambassador.Portrait, ambassador.CoreType));
            Assert.Equal((Math.Ceiling(Rank(run).ambassador_earning * percent / 100), 80m),
                (ambassador.Earnings, ambassador.IncreasingEarningData["IntellectBonus"]));
        }

        Assert.Equal([1, 2, 3], run.Profile.Village.VillageEmbassySlots.Single().Ids);
        Assert.Equal(78, run.Profile.RandomSeed);
    }

    [Fact]
    public void Every_language_has_what_a_new_ambassador_needs()
    {
        var constants = TestContent.Sheets.GetConfigDataProvider<Constants>();
        var keys = constants.ambassador_occupation_bonus.Select((_, job) => $"#occupation_name_{job}").Concat(["#random_female_names", "#random_male_names"]);
        var rows = Sheet.Load(TestContent.SheetFolder, "Localization").Rows.ToLookup(row => row.Text("key"));

        Assert.All(keys.Select(key => rows[key].Single()), row => Assert.All(row.Columns, language => Assert.NotEmpty(row.Text(language))));
    }

    [Fact]
    public void A_group_learns_graduates_and_leaves_its_slot_with_the_energy()
    {
        var run = Embassy("ambassador_education_steps_percent=20,50,100", "ambassador_nopair_chance=100").Run(Add(1, Rarity.B), Add(2));
        var (village, rank) = (run.Profile.Village, Rank(run));
        var (slot, ambassador) = (village.FindSlot(0)!, village.Ambassadors[0]);
        var earnings = ambassador.Earnings;

        run.Run(Add(1)).Run(Lessons(5));
        Assert.Equal((3, 5, 1), (village.Ambassadors.Count, slot.Progress, slot.EducationGrade));

        run.Run(Lessons(5));
        Assert.Equal((0, 2, "", earnings), (slot.Ids.Count, slot.EducationGrade, ambassador.PairInfo, run.Profile.Statistic.MaxEarningAmbassador));
        Assert.Equal((100_000 - 10 * rank.educate_price, 20 * rank.exp_for_education, rank.graduate_ambassador_reward),
            (Held(run, "gold"), Held(run, "fellow_xp"), Held(run, $"insight_{ambassador.CoreType}".ToLowerInvariant())));

        run.Run(Add(1));
        Assert.Equal([(1, (int)rank.tp_limit), (0, (int)rank.tp_limit - 10)], village.VillageEmbassySlots.Select(used => (used.SlotId, used.Energy)));

        // Only the first graduates are sure to look for a partner.
        var (second, before) = (village.Ambassadors[1], village.Ambassadors[1].Earnings);
        run.Run(Lessons(5, slotId: 1)).AssertEqual();
        Assert.Equal(("NoPair", "100", 2 * before, (int)rank.tp_limit - 10), (second.PairInfo, second.IncreasedWorkaholic, second.Earnings, village.FindSlot(1)!.Energy));
        Assert.InRange(run.Profile.Statistic.IncomeAmbassadors, earnings + 2 * before + village.Ambassadors[2].Earnings, ulong.MaxValue);
    }

    [Fact]
    public void Energy_grows_by_whole_periods_and_not_in_a_full_slot()
    {
        var run = Embassy().Run(Add(1, Rarity.B));
        var (slot, full) = (run.Profile.Village.FindSlot(0)!, (int)Rank(run).tp_limit);

        run.Wait(TimeSpan.FromHours(5)).Run(Lessons(5)).Wait(TimeSpan.FromSeconds(599)).AssertRefused(new RestoreEnergyCommand(), "not due");
        run.Wait(TimeSpan.FromSeconds(901)).Run(new RestoreEnergyCommand());
        Assert.Equal(full - 3, slot.Energy);

        run.Wait(TimeSpan.FromSeconds(300)).AssertRefused(new RestoreEnergyCommand(), "not due");
        run.Wait(TimeSpan.FromDays(1)).Run(new RestoreEnergyCommand()).AssertEqual();
        Assert.Equal(full, slot.Energy);
    }

    [Theory]
    [InlineData("Monthly", 1, 7)]
    [InlineData("Monthly", 0, 0)]
    [InlineData("Annual", 1, 0)]
    public void A_running_monthly_card_makes_slots_larger(string type, int secondsLeft, ulong more)
    {
        var run = Embassy("monthly_card_tp_bonus=7");
        var now = RulesClock.TimeOfDay;
        run.Profile.MonthlyCards.MonthlyCards.Add(new() { Type = type, EndDateTime = now.AddSeconds(secondsLeft).ToISOFormat() });

        Assert.Equal(Rank(run).tp_limit + more, VillageCommandProcessor.GetMaxEnergy(run.Profile, run.Rules, now));
    }

    [Theory]
    [InlineData(100, 500)]
    [InlineData(1000, 3026)]
    public void The_first_union_is_made_with_the_scripted_offer_and_once(ulong earnings, ulong after)
    {
        var run = Embassy().Run(Add(1)).Run(Lessons(5)).Change((player, _) => player.Village.Ambassadors[0].Earnings = earnings);
        var pair = new MakeAmbassadorsPairCommand { MyAmbassadorId = 1, NameUnion = "Odile" };

        run.Run(pair).AssertRefused(pair, "already settled");

        var ambassador = run.Profile.Village.Ambassadors[0];
        Assert.Equal((after, "Pair", "Odile", Rarity.S), (ambassador.Earnings, ambassador.PairInfo, ambassador.NameUnion, ambassador.RarityUnion));
        Assert.InRange(run.Profile.Statistic.IncomeAmbassadors, after, 2 * after);
    }

    [Theory]
    [InlineData(50, 1)]
    [InlineData(100, 2)]
    [InlineData(150, 2)]
    public void Who_finds_no_partner_is_raised_once_by_whole_hundreds(int percent, ulong factor)
    {
        var run = Embassy($"ambassador_no_pair_increased_income={percent},{percent}").Run(Add(2));
        var (ambassadors, seed) = (run.Profile.Village.Ambassadors, run.Profile.RandomSeed);
        var before = ambassadors[0].Earnings;

        run.Run(new MakeAmbassadorsNoPairCommand { MyAmbassadorsIds = [1, 1, 9, 2] }).AssertEqual();

        Assert.Equal((before * factor, "NoPair", "", seed + 1), (ambassadors[0].Earnings, ambassadors[0].PairInfo, ambassadors[1].PairInfo, run.Profile.RandomSeed));
    }

    [Fact]
    public void A_new_name_marks_the_slot()
    {
        var run = Embassy().Run(Add(1), new ChangeAmbassadorNameCommand { Id = 1, NewName = "Ada" }).AssertEqual();

        Assert.Equal(("Ada", true), (run.Profile.Village.Ambassadors[0].Name, run.Profile.Village.FindSlot(0)!.NameHasBeenChanged));
    }

    public static TheoryData<CommandDataBase, string> Refusals => new()
    {
        { Add(0), "Can't receive 0" },
        { Add(1000), "Can't receive 1000" },
        { Add(1, familyId: "rafe"), "no family member rafe" },
        { Add(1, (Rarity)99), "99" },
        { Add(1, Rarity.Bp), "no ambassadors of grade Bp" },
        { new AddAmbassadorsCommand { PlayerLanguage = "Gullish", Data = Add(1).Data }, "Gullish" },
        { new EducateAmbassadorsCommand(), "enough energy to educate 2" },
        { new EducateAmbassadorsCommand { SlotId = 1 }, "no slot 1" },
        { new RestoreEnergyCommand { SlotId = -1 }, "no slot -1" },
        { new ChangeAmbassadorNameCommand { Id = 1, NewName = "Al" }, "2 letters" },
        { new ChangeAmbassadorNameCommand { Id = 1, NewName = new string('a', 15) }, "15 letters" },
        { new MakeAmbassadorsPairCommand { MyAmbassadorId = 9 }, "Can not find ambassador for id 9" },
    };

    [Theory]
    [MemberData(nameof(Refusals), DisableDiscoveryEnumeration = true)]
    public void Refused(CommandDataBase command, string reason)
    {
        var run = Embassy().Run(Add(2)).Change((player, _) => player.Village.FindSlot(0)!.Energy = 1);
        command.ClientUtcDateTime = RulesClock.TimeOfDay.ToISOFormat();

        run.AssertRefused(command, reason);
    }

    [Fact]
    public void A_lesson_needs_gold() => Embassy().Run(Add(1), new SpendResourceCommand_FORTESTS { ResourceId = "gold", Count = 100_000 })
        .AssertRefused(new EducateAmbassadorsCommand(), "enough gold to educate 1");
}
