namespace Velmorin.Playthrough;

/// <summary>A game in which tests play dialogues: the game's own, or small ones whose steps they write themselves.</summary>
public abstract class PlayedScenes : PlayedGame
{
    /// <summary>What a repeated date hands to its scenes.</summary>
    protected static readonly Dictionary<string, string> RepeatedDate = new()
    {
        ["family_name"] = "Amara",
        ["speaker"] = "#speaker_amara",
        ["message"] = "What a day.",
        ["character_asset"] = "amara_SkeletonData",
        ["background_asset"] = "scene-deck",
    };

    readonly TriggerLog tutorial = new();

    protected PlayedScenes()
    {
        Services = services => services.AddSingleton<ITutorialModule>(tutorial);
        Start(profile => profile.Profile.PlayerName = "Wren");
    }

    protected DialogueModule Dialogues => Get<DialogueModule>();

    protected DialogueWindow Window => Game.Root.Find<DialogueWindow>(inactiveToo: true)!;

    protected DSECharacterDirector Director => Window.SceneEffects.CharacterDirector;

    protected DSETextBubbleView Bubble => Part<DSETextBubbleView>();

    protected string Line => Bubble.Message.Text;

    /// <summary>Position of the step that plays, counted from 1.</summary>
    protected int StepNumber => Get<DialogueStepInfoProvider>().CurrentStepIndex + 1;

    /// <summary>"Started_a", "Finished_a" and so on.</summary>
    protected IEnumerable<string> Triggers => tutorial.Heard;

    protected T Part<T>() where T : class => Window.Find<T>(inactiveToo: true)!;

    /// <summary>A line of the narrator.</summary>
    protected static string Say(string text, string more = "") => $"{{'Type':'TextBubble','Message':'{text}'{more}}}";

    protected static string Enter(string name, float column = 0.5f, string more = "") =>
        $"{{'Type':'CharacterUpdate','Name':'{name}','VisualName':'{name}_SkeletonData'{more}," +
        FormattableString.Invariant($"'Transition':{{'PosAnchor':{{'X':{column}}},'PosStart':{{'X':-180}},'PosTarget':{{}},'PosTime':0.5}}}}");

    /// <summary>Each step is its effects, with single quotes; one that ends with "…" goes on by itself.</summary>
    protected static DialogueConfigData Scene(string id, params string[] steps) => new(id, [.. steps.Select(step => DialogueDataParser.ParseDialogueStep("",
        $"{{'Effects':[{step.TrimEnd('…')}],'AutoContinue':{(step.EndsWith('…') ? "true" : "false")}}}".Replace('\'', '"')))]);

    /// <summary>Goes on when the first step has run for a frame.</summary>
    protected Task Play(params string[] steps) => Begun(Dialogues.ShowDialogueSequence([Scene("test", steps)]));

    protected Task Begun(Task sequence)
    {
        Until(() => sequence.IsCompleted || Get<DialogueStepInfoProvider>().IsDialogActive);
        Host.Step();
        return sequence;
    }

    /// <summary>Reads the line to its end and goes on to the next step.</summary>
    protected void Next()
    {
        if (Director.IsTyping) Window.OnNextClick();
        Window.OnNextClick();
        Host.Step();
    }

    /// <summary>Does whatever the scene waits for, and runs a frame.</summary>
    /// <param name="last">Takes the last option and hits the ring; otherwise the first, and misses.</param>
    protected void PlayOn(bool last = false)
    {
        var options = Window.Tree().OfType<UIButton>().Where(button => button is { ActiveInTree: true, IsInteractable: true }
            && (button is DSEChoiceView || button.FindAbove<DSECharacter>() is not null)).OrderBy(button => button.ToCanvas(default).X).ToList();
        var ring = Part<QteCurveIndicator>();
        if (Part<DSEVisualChoiceConfirmView>() is { Active: true, Interactable: true } question) question.OnRightButton();
        else if (options.Count > 0) options[last ? ^1 : 0].Click();
        else if (ring.Active && (!last || ring.Value < 0.45f)) ring.OnClick();
        if (TopWindow is ChangeNameWindow { IsAtRest: true } naming)
        {
            naming.Find<TextField>()!.Text = "Wren";
            Find<UIButton>("ChangeNameWindow/saveButton").Click();
        }
        Window.OnNextClick();
        Host.Step();
    }

    sealed class TriggerLog : ITutorialModule
    {
        public List<string> Heard { get; } = [];

        public void Trigger(string trigger)
        {
            if (trigger.StartsWith("Dialogue") && !trigger.StartsWith(nameof(DialogueWindow))) Heard.Add(trigger["Dialogue".Length..]);
        }
    }
}
