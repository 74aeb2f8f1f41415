/*
 * Checks the roaming rules on small towns written as text rows and on the shared test content.
 * Town turns rows into a config, and Walks and Evening build a DualRun that is ready to roam or to
 * settle follow-ups. Several tests first ask RoamingCommandProcessor what comes next, then run the
 * command and compare the profile with that forecast. This works because forecast and command draw
 * from the RandomSeed kept in the profile, so the forecast has to be taken before the command
 * moves the seed on.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class RoamingTests
{
    /// <summary>
    /// Cells are matched to these nine names by position, so a row keeps its separators even around
    /// empty cells: "kofi|1||||gems||1|" has weight 1, the reward gems and the value 1, and nothing
    /// else.
    /// </summary>
    const string Columns = "id|weight|bounds_weight|bounds_to_obtain|has_in_bar|random_rewards|random_rewards_weights|random_rewards_value|random_values_weights";

    /// <param name="rows">Their cells separated by "|".</param>
    static RoamingConfig Town(params string[] rows) => new RoamingConfig().Fill(TestContent.Table("Roaming", Columns, [.. rows.Select(row => row.Split('|'))]));

    /// <summary>
    /// Emptying first_roamings takes away the scripted opening, so the given rows decide from the
    /// first roam on. The 100 energy has to cover the roams of a test.
    /// </summary>
    static DualRun Walks(params string[] rows) =>
        new DualRun(content: TestContent.With(Town(rows), ChangedConstants.Of("first_roamings="))).Give("roaming_energy", 100);

    /// <summary>Each follow-up waits once.</summary>
    static DualRun Evening() => new DualRun(player =>
    {
        player.AddFellow(new() { Id = "tamsin", Level = 1 });
        player.AddFamily(new() { Id = "amara" });
        // The drink, power and next-date commands each use up one of these entries. Tamsin and
        // amara exist so that the last two have somebody to name.
        player.Roaming.PreparedRoamingType = ["bar", "power", "next_date"];
    }).Give("gems", 50);

    static ulong Held(DualRun run, string id) => run.Profile.GetResourceCount(id, run.Rules);

    /// <summary>
    /// Only the seed changes between the draws and no command runs, so the 200 encounters are
    /// independent of each other. The sequence is lazy: it sets the seed while it is being read,
    /// and reading it again draws again.
    /// </summary>
    static IEnumerable<RoamingEncounter> Draws(DualRun run) => Enumerable.Range(1, 200).Select(seed =>
    {
        run.Profile.RandomSeed = seed;
        return RoamingCommandProcessor.GetNextRoaming(run.Profile, run.Rules);
    });

    [Fact]
    public void Roams_begin_as_scripted_and_bring_what_was_foreseen()
    {
        var run = new DualRun(player => player.Profile.PlayerRank = 12).Give("roaming_energy", 300);
        var met = new List<string>();
        for (var i = 0; i < 300; i++)
        {
            // Has to come before the command, which raises the seed by one and may add a
            // follow-up; asked afterwards, it would foresee the next roam instead.
            var encounter = RoamingCommandProcessor.GetNextRoaming(run.Profile, run.Rules);
            var (received, seed) = (run.Profile.Statistic.ResourceReceive.Values.Sum(count => (long)count), run.Profile.RandomSeed);
            var followUps = run.Profile.Roaming.PreparedRoamingType.Count(encounter.Outcome.Equals);
            var fame = (long)Held(run, "fame");

            run.Run(new RoamingCommand());

            // Fame comes on top of the encounter's own reward, so its growth is taken out of the
            // total received. The casts to long let a difference fall below zero instead of
            // wrapping around.
            var gained = run.Profile.Statistic.ResourceReceive.Values.Sum(count => (long)count) - received - ((long)Held(run, "fame") - fame);
            // An encounter without a Reward must add nothing to the resources, and only one that
            // is a follow-up may add a waiting entry of its outcome.
            Assert.Equal((encounter.Reward is null ? 0 : encounter.Amount, seed + 1, followUps + (encounter.IsFollowUp ? 1 : 0)),
                (gained, run.Profile.RandomSeed, run.Profile.Roaming.PreparedRoamingType.Count(encounter.Outcome.Equals)));
            met.Add(encounter.Row.id);
        }

        Assert.Equal(["rafe", "kofi", "rafe", "osric", "rafe", "bram"], met[..6]);
        Assert.Equal(met.CountBy(id => id).OrderBy(times => times.Key),
            run.Profile.Roaming.RoamingProgress.Select(progress => KeyValuePair.Create(progress.Key, progress.Value.InteractionTimes)));
        // Divided by the 300 roams, the limits are 5 and 10 fame a roam.
        Assert.InRange(Held(run, "fame"), 1500UL, 3000UL);
        run.AssertEqual();
    }

    /// <summary>
    /// With the weights 5, 0 and 0 kofi has five chances and osric, being last, the one extra, so
    /// about one seed in six brings osric. Linh has weight 0 too but is not last, and never
    /// appears.
    /// </summary>
    [Fact]
    public void The_last_row_has_one_chance_more_than_its_weight() => Assert.Equal(["kofi", "osric"],
        Draws(Walks("kofi|5||||gems||1|", "linh|0||||gems||1|", "osric|0||||gems||1|")).Select(encounter => encounter.Row.id).Distinct().Order());

    [Fact]
    public void Even_draws_follow_each_other_and_weighted_ones_start_anew()
    {
        // Without weights, the reward and then the value are taken from one generator begun with
        // the seed, so the order of the two Next calls matters. Index counts from 0 and the seeds
        // from 1, hence i + 1.
        foreach (var (i, encounter) in Draws(Walks("kofi|1||||gems,gold,fame||1,2,3,4|")).Index())
        {
            var random = new DeterministicRandom(i + 1);
            Assert.Equal((random.Next(0, 3), random.Next(0, 4)), (encounter.RewardIndex, encounter.ValueIndex));
        }

        // With weights, each choice begins again from the same seed. As both lists are weighted 5,
        // 3, 2, reward and value land on the same position, and only three of the nine possible
        // pairs occur.
        var weighted = Draws(Walks("kofi|1||||gems,gold,fame|5,3,2|1,2,3|5,3,2"));
        Assert.Equal(["fame 3", "gems 1", "gold 2"], weighted.Select(encounter => $"{encounter.Outcome} {encounter.Amount}").Distinct().Order());
    }

    [Fact]
    public void A_bond_changes_the_weights_when_it_is_complete()
    {
        // While the bond is short of its 3 steps, rafe counts with the bounds_weight of 60. At 3
        // the plain weight of 14 applies, and joren, whose only reward is the bar, drops from 18
        // to 0 because nobody with has_in_bar is left to win.
        var (rows, player) = (Town("rafe|14|60|3|1|bound||1|", "joren|18||||bar||1|").roamings, DualRun.NewPlayer());
        Assert.Equal([60, 18], RoamingCommandProcessor.GetActualWeights(player, rows));

        player.Roaming.RoamingProgress["rafe"] = new() { BoundProgress = 3 };
        Assert.Equal([14, 0], RoamingCommandProcessor.GetActualWeights(player, rows));
    }

    [Fact]
    public void After_the_last_step_of_a_bond_somebody_moves_in()
    {
        // The reward weights 0 and 1 rule out the gems, so each roam brings a step of the bond. It
        // takes two steps, and the first leaves only a pending entry, not a family member.
        var run = Walks("rafe|1|1|2||gems,bound|0,1|1,1|").Run(new RoamingCommand());
        var roaming = run.Profile.Roaming;
        Assert.Equal(("rafe", false), (RoamingCommandProcessor.GetPendingBondId(run.Profile), run.Profile.HasFamily("rafe")));

        // The pending bond is shown before the next roam; otherwise two entries would wait and
        // Single would fail.
        run.Run(new RoamingShowBoundsCommand(), new RoamingCommand());
        Assert.Equal(("bound_rafe", "rafe"), (roaming.PreparedRoamingType.Single(), roaming.NewFamilyIds.Single()));

        // Taken before the third roam, which finds the bond complete: progress stays at 2 and the
        // step turns into one point of intimacy, which also raises the record by one.
        var record = run.Profile.Statistic.MaxIntimacyFamily;
        run.Run(new RoamingShowBoundsCommand { ShowedFamilyId = "rafe" }, new RoamingCommand()).AssertEqual();
        Assert.Equal((0, 0, 2), (roaming.PreparedRoamingType.Count, roaming.NewFamilyIds.Count, roaming.RoamingProgress["rafe"].BoundProgress));
        Assert.Equal((1, record + 1, 97UL),
            (run.Profile.Family.Collection!.Single().FixedIntimacyBonus["Roaming"], run.Profile.Statistic.MaxIntimacyFamily, Held(run, "roaming_energy")));
    }

    /// <summary>
    /// Everything after the "bound_" prefix is the id, so it must not be cut at a later underscore.
    /// Other waiting entries, such as "bar", are passed over.
    /// </summary>
    [Fact]
    public void An_id_of_a_bond_may_hold_an_underscore() =>
        Assert.Equal("old_salt", RoamingCommandProcessor.GetPendingBondId(new() { Roaming = { PreparedRoamingType = ["bar", "bound_old_salt"] } }));

    [Fact]
    public void Each_follow_up_is_settled_once()
    {
        var run = Evening().Change((player, _) => player.Roaming.RoamingProgress["rafe"] = new() { BoundProgress = 2 });
        ICommandData[] settle =
        [
            new RoamingBuyDrinkCommand { FellowId = "rafe", Bounds = 3 }, new RoamingGivePowerCommand { FellowId = "tamsin" },
            new RoamingNextDateCommand { FamilyId = "amara" },
        ];

        // Running each command a second time shows that its entry is gone: the refusals name the
        // missing type.
        run.Run(settle).AssertRefused(settle[0], "type: bar").AssertRefused(settle[1], "type: power").AssertRefused(settle[2], "RoamingTypeNextDate");

        var player = run.Profile;
        // The drink brings 3 steps to a bond that stands at 2. One completes it at 3, and the two
        // left over become an intimacy bonus. It costs all 50 gems.
        Assert.Equal((3, 2, 0UL), (player.Roaming.RoamingProgress["rafe"].BoundProgress, player.Family.Collection![1].FixedIntimacyBonus["Roaming"], Held(run, "gems")));
        Assert.Equal(run.Rules.FamilyModule.GetTotalIntimacy(player), player.Statistic.MaxIntimacyFamily);
        Assert.Equal((100, "amara", "bound_rafe"),
            (player.Fellows.Collection![0].FixedPowerBonus["Roaming"], player.Family.NextDateFamilyId, player.Roaming.PreparedRoamingType.Single()));
    }

    /// <summary>
    /// The version stored in the profile selects the possible amounts: 1.0.62 allows each whole
    /// number from 3 to 10, 1.0.63 only 3, 5 and 10.
    /// </summary>
    [Theory]
    [InlineData("1.0.63", new ulong[] { 3, 5, 10 })]
    [InlineData("1.0.62", new ulong[] { 3, 4, 5, 6, 7, 8, 9, 10 })]
    public void A_try_brings_what_was_foreseen(string version, ulong[] amounts)
    {
        // The gems last for exactly the hundred tries, 20 for each, so that the try after the loop
        // is refused.
        var run = new DualRun(player => player.Profile.Version = version).Give("gems", 2000);
        var won = new SortedSet<ulong>();
        for (var i = 0; i < 100; i++)
        {
            var (foreseen, before) = (RoamingCommandProcessor.GetTryItOutReward(run.Profile, run.Rules.Config<Constants>(run.Profile)), Held(run, "roaming_energy"));
            run.Run(new RoamingTryItOutCommand());
            won.Add(Held(run, "roaming_energy") - before);
            Assert.Equal(foreseen.RewardValue, $"{Held(run, "roaming_energy") - before}");
        }

        Assert.Equal(amounts, won);
        run.AssertRefused(new RoamingTryItOutCommand(), "Not enough resources for try it out");
    }

    /// <summary>
    /// Refused leaves 49 gems and no energy, so a drink of 3 bounds, at 50 gems, is one gem short.
    /// Bounds of 0 and 4 lie just outside the allowed 1 to 3 and end in an index error.
    /// </summary>
    public static TheoryData<ICommandData, string> Refusals => new()
    {
        { new RoamingCommand(), "Not enough energy" },
        { new RoamingBuyDrinkCommand { FellowId = "rafe", Bounds = 0 }, "Index" },
        { new RoamingBuyDrinkCommand { FellowId = "rafe", Bounds = 4 }, "Index" },
        { new RoamingBuyDrinkCommand { FellowId = "rafe", Bounds = 3 }, "< price" },
        { new RoamingBuyDrinkCommand { FellowId = "nobody", Bounds = 2 }, "configData is null for nobody" },
        { new RoamingBuyDrinkCommand { FellowId = "kofi", Bounds = 2 }, "kofi can't join the family" },
        { new RoamingNextDateCommand { FamilyId = "rafe" }, "[rafe]" },
    };

    [Theory]
    [MemberData(nameof(Refusals), DisableDiscoveryEnumeration = true)]
    public void Refused(ICommandData command, string reason) => Evening()
        .Change((player, _) => (player.Resources.Resources["gems"], player.Resources.Resources["roaming_energy"]) = (49, 0))
        .AssertRefused(command, reason);

    /// <summary>
    /// Power is drawn as the reward, but there is no value at its position, so the command fails
    /// with an index error.
    /// </summary>
    [Fact]
    public void A_row_without_its_amount_changes_nothing() => Walks("kofi|1||||power|||").AssertRefused(new RoamingCommand(), "Index");

    /// <summary>
    /// The first row promises somebody in the bar but needs no steps to win them; the second has
    /// two values and only one weight. Either one stops the whole sheet from loading.
    /// </summary>
    [Theory]
    [InlineData("rafe|1|1|0|1|bound||1|", "id:rafe has_in_bar = true, bounds_to_obtain = 0. Not correct")]
    [InlineData("rafe|1|1|3||bound||1,2|5", "random_rewards_value.Count = 2, randomValuesWeights.Count = 1")]
    public void A_faulty_row_fails_the_sheet(string row, string fault)
    {
        using var log = RecordingLog.Start();

        Assert.Contains(fault, Assert.Throws<SheetException>(() => Town(row)).Message);
        Assert.Contains("id rafe: ", Assert.Single(log.Errors));
    }
}
