/*
 * Checks the commands that use, choose, restore and spend resources, by running them on a prepared
 * player and reading the profile afterwards. A typical test takes a DualRun from Player, stocks it
 * with Give, runs commands built by Use or Choose, and ends in AssertEqual or AssertRefused. Calls
 * on a run change one and the same profile, so the order of a chain matters and later balances
 * include the effect of earlier commands. The refusals sit in one table that a single theory runs
 * against a player with five of several items.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ResourceCommandTests
{
    /// <summary>
    /// The prepare callback runs last, so it can add to or change the fellow, the family member and
    /// the buildings set up here. Tests address the buildings by index: 0 is the fish farm, 1 the
    /// rental store, 2 the market.
    /// </summary>
    static DualRun Player(Action<VelmorinGameProfile>? prepare = null) => new(player =>
    {
        player.AddFellow(new() { Id = "tamsin", Level = 1 });
        player.AddFamily(new() { Id = "amara" });
        player.Village.Buildings.AddRange(
        [
            new() { VillageBuildingType = VillageBuildingType.FishFarm, level = 1, employeeCount = 1 },
            new() { VillageBuildingType = VillageBuildingType.RentalStore, level = 1, employeeCount = 1 },
            new() { VillageBuildingType = VillageBuildingType.Market, level = 1, employeeCount = 1 },
        ]);
        prepare?.Invoke(player);
    });

    static UseResourceCommand Use(string id, ulong count = 1, string target = "", bool combine = false) =>
        new() { ResourceId = id, CountUse = count, StringParams1 = target, IsCombine = combine };

    /// <summary>
    /// Choices are written through the indexer, so a repeated id keeps its last count instead of
    /// adding up.
    /// </summary>
    static UseSelectCommand Choose(string id, params (string Id, int Count)[] choices)
    {
        var command = new UseSelectCommand { ResourceId = id };
        foreach (var (chosen, count) in choices) command.ExchangeResources[chosen] = count;
        return command;
    }

    static ulong Owned(DualRun run, string id) => run.Profile.GetResourceCount(id, run.Rules);

    /// <summary>
    /// The count is what leaves the stock, also when combining: 12 crystals become 2 stones, six
    /// for one, and 8 of the 20 remain. The received side is compared as a whole balance, not as a
    /// difference.
    /// </summary>
    [Theory]
    [InlineData("restore_roaming_energy", 3, false, "roaming_energy", 15)]
    [InlineData("limit_break_crystal", 12, true, "limit_break_stone", 2)]
    [InlineData("grand_earning_card", 1, false, "earning_card", 8)]
    public void Plain_exchanges(string item, ulong count, bool combine, string received, ulong expected)
    {
        var run = Player().Give(item, 20).Run(Use(item, count, combine: combine)).AssertEqual();
        Assert.Equal((20 - count, expected), (Owned(run, item), Owned(run, received)));
    }

    /// <summary>
    /// The split between the two buildings is drawn, so only the sum is pinned: 2 employees at the
    /// start plus 9 cards of 10 make 92. The fish farm gets nobody. A seed of 1 after nine cards
    /// shows that it moves per command and not per card.
    /// </summary>
    [Fact]
    public void Hire_cards_are_spread_over_the_buildings()
    {
        var run = Player().Give("advanced_hire_card", 9).Run(Use("advanced_hire_card", 9)).AssertEqual();
        var buildings = run.Profile.Village.Buildings;
        Assert.Equal((1, 92, 1), (buildings[0].employeeCount, buildings[1].employeeCount + buildings[2].employeeCount, run.Profile.RandomSeed));
        Assert.True(buildings[1].employeeCount > 1 && buildings[2].employeeCount > 1);
        // Income follows from the drawn split, at 10 for an employee of the rental store and 14
        // for one of the market; the fish farm adds nothing.
        Assert.Equal((ulong)buildings[1].employeeCount * 10 + (ulong)buildings[2].employeeCount * 14, run.Profile.Statistic.IncomeBuildings);
    }

    /// <summary>
    /// One employee in the store and one in the market earn 10 + 14 = 24 a second, and a card is
    /// worth 3600 seconds, so two cards pay 172,800 gold. The offline rewards run before the
    /// balance is read, which keeps their gold out of the difference.
    /// </summary>
    [Fact]
    public void Earning_cards_pay_seconds_of_income()
    {
        var run = Player().Give("earning_card", 2).Run(new ApplyOfflineRewardsCommand());
        var before = Owned(run, "gold");
        run.Run(Use("earning_card", 2)).AssertEqual();
        Assert.Equal(24UL * 2 * 3600, Owned(run, "gold") - before);
    }

    /// <summary>
    /// The diligent boxes name no target, and their 2 x 50 land on tamsin, the one fellow there is.
    /// A family box adds 1 to 3 points, hence 5 to 15 for five boxes. Four commands leave the seed
    /// at 3, so one of them draws nothing, which fits the elixir with its fixed 100.
    /// </summary>
    [Fact]
    public void Boxes_strengthen_whom_they_are_for()
    {
        var run = Player().Give("basic_elixir", 5).Give("diligent_box", 5).Give("intimacy_box", 5).Give("blessing_box", 5)
            .Run(Use("basic_elixir", 3, "tamsin"), Use("diligent_box", 2), Use("intimacy_box", 5, "amara"), Use("blessing_box", 5, "amara")).AssertEqual();
        Assert.Equal(3 * 100 + 2 * 50, run.Profile.Fellows.Collection![0].FixedPowerBonus["Resources"]);
        Assert.InRange(run.Profile.Family.Collection![0].FixedIntimacyBonus["Gifts"], 5, 15);
        Assert.InRange(run.Profile.Family.Collection[0].FixedBlessingPowerBonus["Gifts"], 5, 15);
        Assert.Equal(3, run.Profile.RandomSeed);
    }

    /// <summary>
    /// The second 100 are refused although 150 are left, because isaura is owned by then. The final
    /// 150 also proves that neither refusal took fragments: 250 - 100.
    /// </summary>
    [Fact]
    public void Fragments_make_a_character_once()
    {
        var run = Player().Give("fellowfragment_isaura", 250)
            .AssertRefused(Use("fellowfragment_isaura", 99), "needs 100 of fellowfragment_isaura, not 99")
            .Run(Use("fellowfragment_isaura", 100))
            .AssertRefused(Use("fellowfragment_isaura", 100), "Fellow isaura isn't exchangeable or already is in collection!");
        Assert.Equal((true, 150UL), (run.Profile.HasFellow("isaura"), Owned(run, "fellowfragment_isaura")));
    }

    /// <summary>
    /// The slots are listed out of SlotId order on purpose of the lookups below: slots[0] is SlotId
    /// 2 and has no ambassadors, so filling all slots passes it by.
    /// </summary>
    [Theory]
    [InlineData(10, 4, 6)]
    [InlineData(100, 4, 8)]
    public void Embassy_energy_goes_where_it_is_needed(ulong items, int first, int second)
    {
        // Grade D learns in five steps, and two ambassadors need twice the energy.
        var run = Player(player => player.Village.VillageEmbassySlots.AddRange(
        [
            new() { SlotId = 2 },
            new() { SlotId = 0, Ids = [1], Energy = 1 },
            new() { SlotId = 1, Ids = [2, 3], Progress = 1 },
        ])).Give("restore_embassy_energy", 101).Run(new UseResourceCommand { ResourceId = "restore_embassy_energy", CountUse = items, IsAllSlots = true });
        var slots = run.Profile.Village.VillageEmbassySlots;
        // One ambassador needs 5 and has 1, so 4 go there. Two ambassadors with one step done need
        // (5 - 1) x 2 = 8. Ten items therefore split into 4 and 6, while a hundred fill both with
        // 4 and 8.
        Assert.Equal((0, 1 + first, second), (slots[0].Energy, slots[1].Energy, slots[2].Energy));

        // Params1 names a SlotId, not a list index: 2 reaches slots[0]. A slot named this way
        // takes energy even when it is empty. The stock of 101 has then paid the full count asked
        // for plus this one, which leaves 100 - items.
        run.Run(new UseResourceCommand { ResourceId = "restore_embassy_energy", CountUse = 1, Params1 = 2 }).AssertEqual();
        Assert.Equal((1, 100 - items), (slots[0].Energy, Owned(run, "restore_embassy_energy")));
    }

    /// <summary>
    /// For version 1.0.71 the empty slot 0 takes its 5 first and slot 1 gets the remaining 2 of 7.
    /// The quest is in the profile before the hire card is used, so its progress of 0 means the
    /// hiring was not counted.
    /// </summary>
    [Fact]
    public void Older_clients_fill_empty_slots_and_count_no_hired_employees()
    {
        var quest = new QuestConfigData("daily", "", 1, "", -1, new QuestProgressConfigData("hire_employees", "1", ""));
        var run = Player(player =>
        {
            player.Profile.Version = "1.0.71";
            player.Village.VillageEmbassySlots.AddRange([new() { SlotId = 0 }, new() { SlotId = 1, Ids = [1] }]);
            player.QuestsData.AddQuest(quest, "daily");
        }).Give("restore_embassy_energy", 7).Give("advanced_hire_card", 1)
            .Run(new UseResourceCommand { ResourceId = "restore_embassy_energy", CountUse = 7, IsAllSlots = true }, Use("advanced_hire_card"))
            .AssertEqual();
        Assert.Equal([5, 2], run.Profile.Village.VillageEmbassySlots.Select(slot => slot.Energy));
        Assert.Equal(0UL, run.Profile.QuestsData.GetQuest(quest)!.Progress);
    }

    /// <summary>
    /// A chosen count is a number of boxes: 2 x 30 gems and 3 x 2 plans. The unknown choice yields
    /// nothing but still costs its box, so 2 + 3 + 1 = 6 of the 10 are gone.
    /// </summary>
    [Fact]
    public void Items_with_a_choice()
    {
        var run = Player().Give("choice_box", 10).Run(Choose("choice_box", ("gems", 2), ("building_plan", 3), ("unknown", 1))).AssertEqual();
        Assert.Equal((4UL, 60UL, 6UL, 0UL), (Owned(run, "choice_box"), Owned(run, "gems"), Owned(run, "building_plan"), Owned(run, "unknown")));
    }

    /// <summary>
    /// The first restore fills the energy to the limit of profile level 1, which gives the later
    /// steps a known start.
    /// </summary>
    [Fact]
    public void Energy_grows_with_time_up_to_its_limit()
    {
        var run = Player().Run(new RestoreResourceCommand());
        var row = run.Rules.Config<ResourcesConfigProvider>(run.Profile).resources["roaming_energy"];
        var limit = run.Rules.Config<ProfileConfigsProvider>(run.Profile).profileLevels[1].roaming_stamina_limit;
        Assert.Equal(limit, Owned(run, "roaming_energy"));

        // Seven thirds of the restore time hold two whole steps, so limit - 5 becomes limit - 3.
        run.Run(new SpendResourceCommand_FORTESTS { ResourceId = "roaming_energy", Count = 5 })
            .Wait(TimeSpan.FromSeconds(row.restore_time * 7 / 3)).Run(new RestoreResourceCommand());
        Assert.Equal(limit - 3, Owned(run, "roaming_energy"));
        // The left-over third is not carried on: the wait counts from the last restore. With a
        // restore time of 300, for example, 100 + 299 seconds would be enough for another point,
        // but 299 alone are not.
        run.Wait(TimeSpan.FromSeconds(row.restore_time - 1)).Run(new RestoreResourceCommand());
        Assert.Equal(limit - 3, Owned(run, "roaming_energy"));
        run.Wait(TimeSpan.FromDays(1)).Run(new RestoreResourceCommand()).AssertEqual();
        Assert.Equal(limit, Owned(run, "roaming_energy"));
    }

    /// <summary>
    /// Pairs a command with the text its refusal must give, some of it just a fragment such as
    /// "range". Two rows guard the sum of choices: 100 - 99 is 1 and would fit the five boxes, so a
    /// negative count has to be refused by itself, and twice int.MaxValue must not wrap round.
    /// </summary>
    public static TheoryData<ICommandData, string> Refusals => new()
    {
        { Use("earning_card", 6), "Not enough resources to use resource earning_card, count: 6, current count: 5" },
        { Use("earning_card", ulong.MaxValue), "Not enough resources" },
        { Use("earning_card", 0), "Can't use none" },
        { Use("gems"), "Not enough resources" },
        { Use("building_plan"), "Unknown resource id: building_plan" },
        { Use("basic_elixir", 1, "kofi"), "Dont have such a \"kofi\"!" },
        { Use("intimacy_box", 1, "rafe"), "No owned data for \"rafe\"" },
        { Use("brave_box"), "randomfellow has type resource brave_box and randomfellow_brave or  not fellow with this CoreType" },
        { Use("wish_box"), "range" },
        { Use("unheard_of"), "no resource unheard_of" },
        { Use("choice_box"), "has to be chosen" },
        { Choose("choice_box"), "Can't use none" },
        { Choose("choice_box", ("gems", 6)), "Not enough resources to use resource choice_box, count: 6, current count: 5" },
        { Choose("choice_box", ("gems", 100), ("building_plan", -99)), "less than nothing" },
        { Choose("choice_box", ("gems", int.MaxValue), ("building_plan", int.MaxValue)), "overflow" },
        { Choose("unheard_of", ("gems", 1)), "[UseSelectResource] Unknown resource id: unheard_of" },
        { Choose("wish_box", ("wish_box", 1)), "range" },
        { new SpendResourceCommand_FORTESTS { ResourceId = "choice_box", Count = 6 }, "the balance is 5" },
        { new RestoreResourceCommand { ClientUtcDateTime = "2020-01-01 00:00:00" }, "Client time is invalid" },
    };

    /// <summary>
    /// The rows hold command objects, so they are enumerated when the test runs and not at
    /// discovery.
    /// </summary>
    [Theory]
    [MemberData(nameof(Refusals), DisableDiscoveryEnumeration = true)]
    public void Refused(ICommandData command, string reason)
    {
        var run = Player();
        // Gems are left out, which is why using them fails on the balance, while building_plan is
        // in stock and fails for having no use.
        foreach (var id in new[] { "earning_card", "basic_elixir", "intimacy_box", "brave_box", "wish_box", "unheard_of", "choice_box", "building_plan" })
        {
            run.Give(id, 5);
        }

        run.AssertRefused(command, reason);
    }

    [Fact]
    public void Test_commands_are_for_testers()
    {
        ICommandData[] commands =
        [
            new AddResourceCommand_FORTESTS { ResourceId = "gems", Count = 5, IsFakeAccountEnabled = true },
            new AddRewardCommand_FORTESTS { Rewards = [new("resource", "gems", 5)] },
            new SpendResourceCommand_FORTESTS { ResourceId = "gems", Count = 1 },
        ];
        // The spend comes last because it needs the gems of the other two: 5 + 5 - 1 = 9.
        var tester = new DualRun().Run(commands).AssertEqual();
        Assert.Equal(9UL, Owned(tester, "gems"));
        // The one gem covers the spend, so a short balance can't be what refuses it.
        var player = new DualRun(isQA: false).Give("gems", 1);
        Assert.All(commands, command => player.AssertRefused(command, ""));
    }
}
