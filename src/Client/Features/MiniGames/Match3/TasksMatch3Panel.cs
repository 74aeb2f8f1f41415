/*
 * Shows the current order of the match-three game and plays the change to the next. Init fills in
 * goals, limit and reward; while a move is replayed, Count and ShowStep advance the display
 * without touching the profile. Replace slides the panel out, lets the caller fill in the new
 * order through showNext, and slides it back. A TaskElementMatch3 draws one goal and keeps a
 * running count, which the next Init overwrites.
 */
namespace Velmorin.Client.Features;

/// <summary>The order on its clipboard: the colours asked for, the moves used, the reward.</summary>
public sealed class TasksMatch3Panel : Picture
{
    const int MostGoals = 4;
    const float OffScreen = -460;

    readonly CountPill stepsText = new(color: Colors.Teal, height: 40);
    readonly Row taskElements = new(6, Align.Start);
    readonly Picture rewardImage = new Picture().Sized(44, 44);
    readonly Label rewardCount = new(Texts.Strong(30, Colors.Ink));
    readonly TickDisc done = new(150) { Active = false };
    /// <summary>
    /// The order's limit of moves, kept so that ShowStep needs only the current step.
    /// </summary>
    ulong steps;
    /// <summary>
    /// The x given by the layout, read once on creation, to which the panel returns after sliding
    /// out.
    /// </summary>
    float home;

    public TasksMatch3Panel() : base("cargo-order")
    {
        this.Sized(440, 450);
        var title = new Label(Texts.Title(32, Colors.Ink), "#match3_order").Shrinking();
        Add(new Row(8) { title.Growing(), new Column(0, Align.Center) { new Label(Texts.Small, "#match3_moves"), stepsText } }.At(62, 76, 316));
        Add(taskElements.Spreading(Spread.Center).AtCenter(0, -16, 330));
        var reward = new Row(12) { new Label(Texts.Body, "#match3_reward"), rewardImage, rewardCount };
        Add(reward.Spreading(Spread.Center).On(Shapes.SeaCard).At(62, 326, 316, 60));
        Add(done);
    }

    /// <summary>
    /// Inactive children are left out, so an element kept from an order with more goals cannot take
    /// a count.
    /// </summary>
    IEnumerable<TaskElementMatch3> Goals => taskElements.Children.OfType<TaskElementMatch3>().Where(goal => goal.Active);

    public void Init(Match3TasksConfigData row, Match3TasksServerData task, ulong multiplicator, string rewardResourceIcon)
    {
        // A goal past the fourth gets no element, and Count ignores a colour that has none.
        var goals = row.Goals.Take(MostGoals).ToList();
        // A colour without progress starts at 0. Up to two goals are drawn large: two take 2 * 140
        // + 6 = 286 of the row's 330, while four small ones take 4 * 78 + 3 * 6 = 330.
        taskElements.Show(goals, () => new TaskElementMatch3(), (element, goal) =>
            element.Init(goal.Color, goal.Target, task.Progress.GetValueOrDefault(goal.Color), multiplicator, isLarge: goals.Count <= 2));
        (steps, done.Active) = (row.steps, false);
        (rewardImage.Address, rewardCount.Text) = (rewardResourceIcon, row.GetReward(multiplicator).Digits());
        // Must follow the assignment of steps, against which the step is printed.
        ShowStep(task.Step);
    }

    public void ShowStep(ulong step) => stepsText.Text = step.OutOf(steps);

    /// <summary>Counts along while a move is shown.</summary>
    public void Count(Match3.BallColor color) => Goals.FirstOrDefault(goal => goal.ColorName == Match3.NameOf(color))?.CountOne();

    /// <summary>The order leaves, ticked off if it was filled, and the next slides in.</summary>
    public async Task Replace(bool isFilled, Action showNext, Lifetime showing)
    {
        done.Active = isFilled;
        if (isFilled)
        {
            _ = done.Pop(1.3f);
            this.PlaySound("quest_done");
            // Leaves the tick in view for half a second before the order goes.
            await showing.Delay(0.5);
        }
        // Awaited, so that showNext changes the contents out of sight: at x -460 a panel 440 wide
        // ends at -20.
        await this.Play(this.MoveXTo(OffScreen, Motion.Change.Seconds, Ease.InQuad)).Ended(showing);
        showNext();
        // Not awaited, so the move can end while the new order is still sliding in.
        _ = this.Play(this.MoveXTo(home, Motion.Progress.Seconds, Ease.OutBack));
    }

    protected override void OnCreated() => home = Position.X;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // If hiding cut a slide short, the panel could still be off the screen; this puts it back.
        Position = Position with { X = home };
    }
}

/// <summary>One colour of an order.</summary>
public sealed class TaskElementMatch3 : Column
{
    readonly Picture image = new();
    readonly Label countText = new Label(Texts.Strong(30, Colors.Ink).InMiddle()).Shrinking();
    ulong count;
    int target;

    public TaskElementMatch3() : base(0) => Add(image.Centered(), countText);

    public string ColorName { get; private set; } = "";

    public void Init(string colorName, int countTarget, ulong collected, ulong multiplicator, bool isLarge)
    {
        (ColorName, target, count, Width) = (colorName, countTarget, collected, isLarge ? 140 : 78);
        image.Address = BallViewElement.AddressOf(colorName, multiplicator);
        image.Width = image.Height = isLarge ? 108 : 72;
        countText.Style = Texts.Strong(isLarge ? 32 : 24, Colors.Ink).InMiddle();
        ShowCount();
    }

    public void CountOne()
    {
        // Pops only on reaching the target exactly. The count may go on past it, so a target of 6
        // can read 7/6.
        if (++count == (ulong)target) image.Pop(1.3f);
        ShowCount();
    }

    void ShowCount()
    {
        countText.Text = $"{count.Digits()}/{target.Digits()}";
        // C# has no direct comparison of a ulong with an int variable; decimal holds both without
        // loss.
        countText.Color = count < (decimal)target ? Colors.MissingOnCream : Colors.PositiveOnCream;
    }
}
