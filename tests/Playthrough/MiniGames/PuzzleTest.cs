namespace Velmorin.Playthrough;

/// <summary>All three events run; <see cref="Enter"/> goes through the hub into one game.</summary>
public abstract class PuzzleTest(GameEventConfigData.GameType game) : PlayedGame
{
    protected GameEventConfigData Event => Player.Table<GameEventConfigProvider>().Find(game)!;

    protected EventRun Run => Get<GameUi>().FindRun(Event.activity_name)!;

    protected GameEventsServerData Games => Profile.GameEventsData;

    [Fact]
    public void A_monkey_breaks_nothing()
    {
        Start(Sample.Veteran);
        Show(new GameEventWindow.ShowData(Event, Run.Data));
        Enter();
        new Monkey(this, seed: 1).Play(int.Parse(Environment.GetEnvironmentVariable("VELMORIN_MONKEY_STEPS") ?? "30"));
        Assert.DoesNotContain(LogLines, line => line.Contains("laid out anew"));
    }

    protected GameEventWindow OpenHub(Action<VelmorinGameProfile>? prepare = null)
    {
        Server.Feature<ActivitySchedule>().RunAllAtOnce();
        Start(prepare);
        return Show(new GameEventWindow.ShowData(Event, Run.Data));
    }

    protected void Enter()
    {
        Tap("GameEventWindow/enterButton");
        Assert.IsAssignableFrom<MiniGameWindow>(TopWindow);
        Wait(1);
    }

    /// <summary>Leaves the game, changes the profile and comes back.</summary>
    protected void Prepare(Action<GameEventsServerData> change)
    {
        Press(Key.Escape);
        Change(profile => change(profile.GameEventsData));
        Enter();
    }

    protected void Drag(Node board, Vector2 from, Vector2 by) =>
        Host.Drag(board.ToCanvas(board.Size / 2 + from), board.ToCanvas(board.Size / 2 + from + by), frames: 2);

    /// <summary>Until the move is shown and every piece lies still. The screen must have come there by the steps alone.</summary>
    protected void ToRest(MiniGameWindow window)
    {
        Host.Step();
        Until(() => !window.IsBusy || IsShown<RewardsWindow>());
        if (IsShown<RewardsWindow>())
        {
            Wait(2);
            Press(Key.Escape);
            Until(() => window is { IsAtRest: true, IsBusy: false });
        }
        Host.StepSeconds(0.4);
        Assert.DoesNotContain(LogLines, line => line.Contains("laid out anew"));
    }

    protected void KeepRulesPages()
    {
        var rules = Assert.IsAssignableFrom<RulesPagesWindow>(TopWindow);
        for (var page = 0; page < 4; page++)
        {
            Assert.Equal((page, page > 0, page < 3), (rules.CurrentPageIndex, Sees($"{rules.Name}/leftPageButton"), Sees($"{rules.Name}/rightPageButton")));
            Keep($"rules-{page + 1}");
            Press(Key.Right);
        }
    }

    protected void ToClaimPhase() => Sleep(Run.TimeLeft + TimeSpan.FromSeconds(1));

    protected static void AssertAt(Vector2 place, Node piece) =>
        Assert.True(Vector2.Distance(place, piece.Position) < 0.5f, $"{piece.Position} is not {place}");
}
