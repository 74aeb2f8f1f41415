namespace Velmorin.Playthrough;

public class CommandTests : ShellTest
{
    [Fact]
    public void A_command_runs_at_once_and_reaches_the_server_with_the_next_batch()
    {
        Start();
        Sync();
        var (changes, ranLocally) = (0, false);
        Player.Changed += () => changes++;

        var accepted = Provider.ExecuteCommand(Rename("Wren"), () => ranLocally = true);
        Assert.Equal(("Wren", 1, false), (Profile.Profile.PlayerName, changes, ranLocally));
        // The batch that waits keeps its time.
        Assert.True(Player.Execute(Rename("Marit"), force: true));
        Wait(2.9);
        Assert.Equal((true, false), (ranLocally, accepted.IsCompleted));
        Wait(0.2);

        Assert.True(accepted.IsCompletedSuccessfully);
        Assert.Equal(["Wren", "Marit"], Assert.Single(Sent<ChangeNameProfileCommand>()).Select(command => command.NewName));
        Assert.Equal("Marit", StoredName);
    }

    [Fact]
    public void A_refusal_takes_no_effect_however_it_is_said_and_is_sent_all_the_same()
    {
        Start();
        Execute(new ProfileClaimDailyRewardCommand());
        Wait(1);
        ExpectError("!CanClaimDailyReward", "The command has no name");
        var ranLocally = false;

        Assert.False(Player.Execute(new ProfileClaimDailyRewardCommand()));
        Assert.False(Player.Execute(Rename(new string('x', 500))));
        _ = Provider.ExecuteCommand(Rename(null!), () => ranLocally = true);
        Sync();

        Assert.False(ranLocally);
        Assert.Equal(2, Sent<ChangeNameProfileCommand>().Sum(batch => batch.Count));
    }

    [Fact]
    public void Only_neighbours_that_took_effect_are_merged()
    {
        Start((profile, rules) => profile.AddResource("gold", 1_000_000, rules, Rename("")));
        Execute(new AddVillageBuildingCommand { VillageBuildingType = VillageBuildingType.RentalStore });
        Sync();
        ExpectError("enough gold");

        foreach (var count in new[] { 1, 2, 1_000_000, 1 }) Player.Execute(Hire(count));
        Execute(Rename("Wren"));
        Execute(Hire(1));
        Sync();

        Assert.Equal([3, 1_000_000, 1, 1], Assert.Single(Sent<HireVillageBuildingCommand>()).Select(command => command.Count));

        static HireVillageBuildingCommand Hire(int count) => new() { VillageBuildingType = VillageBuildingType.RentalStore, Count = count };
    }

    [Fact]
    public void One_batch_is_under_way_at_a_time_and_a_blocker_holds_the_next()
    {
        Start();
        Sync();
        Network.Delay = TimeSpan.FromSeconds(5);
        var first = Player.ExecuteAndWait(Rename("Wren"));
        Wait(1);
        Provider.AddSendCommandBlocker("a");
        Provider.AddSendCommandBlocker("b");
        var second = Player.ExecuteAndWait(Rename("Marit"));
        Assert.StartsWith("True|False|a,b|True", Provider.GetLockCommandsReason());

        Wait(20);
        Assert.Equal((true, false, "Wren"), (first.IsCompleted, second.IsCompleted, StoredName));
        Network.Delay = TimeSpan.Zero;
        Provider.RemoveSendCommandBlocker("a");
        Provider.RemoveSendCommandBlocker("b");
        Settle();
        Assert.Equal((true, "Marit"), (second.IsCompletedSuccessfully, StoredName));
    }

    [Fact]
    public void After_a_failure_nothing_is_sent_and_nobody_waits_for_ever()
    {
        Start();
        ExpectError("has been shown");
        Get<INetworkErrorWindow>().ShowNetworkError();
        var waiting = Player.ExecuteAndWait(Rename("Wren"));
        Wait(4);
        Assert.Equal(("Wren", true), (Profile.Profile.PlayerName, waiting.IsCanceled));
        Assert.Empty(Sent<ChangeNameProfileCommand>());
    }

    [Fact]
    public void A_stage_that_went_back_since_the_last_batch_ends_the_game()
    {
        Start(profile => profile.Stage.stage_num = 2);
        Provider.CheckSnapshot();
        Assert.False(Overlay.Active);
        ExpectError("[HasSnapShotProblem]", "has been shown");
        Profile.Stage.stage_num = 1;
        Provider.CheckSnapshot();
        Assert.Contains("\nFalse|False|", Overlay.Text);
    }

    [Theory]
    [InlineData(3, false, false)]
    [InlineData(4, false, true)]
    [InlineData(4, true, false)]
    public void Three_minutes_without_an_accepted_batch_end_the_game(int rank, bool stalls, bool ends)
    {
        Start(profile => profile.Profile.PlayerRank = rank);
        Provider.AddSendCommandBlocker("stuck");
        Host.FrameTime = 0.5;
        Host.StepSeconds(170);
        Assert.False(Overlay.Active);
        if (stalls) Sleep(TimeSpan.FromSeconds(1));
        Host.StepSeconds(11);
        Assert.Equal(ends, Overlay.Active);
    }
}
