namespace Velmorin.Playthrough;

/// <summary>A game in which tests run small tutorials of their own, over a screen with two buttons.</summary>
public abstract class PlayedTutorials : PlayedGame
{
    protected const string Id = "t_boss", Left = "LessonWindow/left", Right = "LessonWindow/right";

    protected TutorialModule Tutorials => Get<TutorialModule>();

    protected TutorialView View => Get<TutorialView>();

    protected LessonWindow Lesson { get; private set; } = null!;

    /// <summary>What the actions of <see cref="Note"/> have said.</summary>
    protected List<string> Notes { get; } = [];

    protected static TutorialPosition At(string path) => TutorialPosition.Default() with { Path = path };

    protected static TutorialNode Step(int id, List<TutorialAction> actions, params List<TutorialNodeConnector> exits) =>
        new(id) { Actions = actions, NextNodes = exits };

    protected static TutorialNodeConnector To(int id, TutorialNodeCondition? condition = null) => new() { Id = id, Condition = condition };

    protected static TutorialNodeConnector When(int id, string trigger) => To(id, new TutorialNodeConditionTrigger { TriggerName = trigger });

    protected static TutorialAction Does(Action deed) => new Deed(deed);

    protected static TutorialActionTextBubble Says(string text, string who = "i_tamsin_small", bool hideAfter = true) =>
        new() { Text = text, Character = who, HideAfter = hideAfter, Pos = new(TutorialPosition.TargetType.Screen, null, new(0.5f, 0), new(0, 170)) };

    protected TutorialAction Note(string words) => Does(() => Notes.Add(words));

    /// <summary>Into the game, where the tutorial <see cref="Id"/> has not been seen.</summary>
    protected void StartLesson()
    {
        Start(profile =>
        {
            profile.Tutorial.TutorialProgress.Remove(Id);
            profile.Profile.PlayerName = "Wren";
        });
        Lesson = Show<LessonWindow>(hideOtherWindows: true);
    }

    protected Task Run(params List<TutorialNode> nodes) => RunAs(Id, nodes);

    protected Task RunAs(string id, params List<TutorialNode> nodes) =>
        Tutorials.StartTutorial(id, nodes, new(), [new(RewardType.Resource, "gems", 10)], sendProgress: id == Id);

    /// <summary>The buttons that answer when a finger comes down on both.</summary>
    protected string Tapped()
    {
        Lesson.Taps.Clear();
        Host.Step();
        foreach (var button in Lesson.Tree().OfType<UIButton>().Where(button => button.ActiveInTree).ToArray()) Host.Tap(button);
        return string.Join(' ', Lesson.Taps);
    }

    public sealed class LessonWindow : UIWindowBase
    {
        readonly UIButton left = Buttons.Main("Left");
        readonly UIButton right = Buttons.Second("Right");

        [field: Unnamed]
        public Node Map { get; } = new();

        public List<string> Taps { get; } = [];

        protected override Node Layout()
        {
            Map.Add(left.AtBottomLeft(400, 500, 200, 100), right.AtBottomLeft(1400, 900, 200, 100));
            return new FullScreen("city-square") { Map.Fill() };
        }

        protected override void OnCreated()
        {
            left.SetOnClickAction(() => Taps.Add("left"));
            right.SetOnClickAction(() => Taps.Add("right"));
        }
    }

    sealed class Deed(Action deed) : InstantTutorialAction
    {
        protected override void Do(string tutorialId, TutorialDependencies dependencies) => deed();
    }
}
