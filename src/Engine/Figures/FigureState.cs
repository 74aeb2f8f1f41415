using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// A figure in play: what it wears, what it does now and next. It knows no clock and no screen; whoever owns it calls
/// <see cref="Update"/> and draws it.
/// </summary>
public sealed class FigureState
{
    /// <summary>Seconds from one animation into the next, unless the caller says otherwise.</summary>
    public const float DefaultMix = .2f;

    readonly FigurePose shown;
    readonly FigurePose before;
    readonly List<FigureRun> queue = [];
    readonly float idleStart;
    readonly FigureExpression face;
    FigureRecipe worn;
    FigureColours colours;
    Lazy<FigureLook>? visitor;
    float mixed, mix;
    float evaluatedAt = float.NaN;

    /// <param name="version">That of whoever was drawn before in the same place.</param>
    public FigureState(FigureData data, int version = 0)
    {
        (Data, Version) = (data, version);
        Look = data.Look;
        worn = data.Recipe;
        shown = new(data.Kit);
        before = new(data.Kit);
        face = data.Kit.Expression("idle")!;
        // People who stand side by side don't breathe in step.
        idleStart = data.Recipe.Id.Sum(c => c * 7) % 40 / 10f;
        RestPose();
    }

    public FigureData Data { get; }

    /// <summary>All that it is made of now, from the lowest to the topmost.</summary>
    public IReadOnlyList<string> Skins => worn.Skins;

    /// <summary>The animation on the track, or null.</summary>
    public FigureRun? Current { get; private set; }

    /// <summary>How fast time goes for this figure; 0 freezes it.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Counts up whenever the figure looks different.</summary>
    public int Version { get; private set; }

    /// <summary>Made by whoever draws it first, which is a worker while the game runs.</summary>
    internal Lazy<FigureLook> Look { get; private set; }
    internal FigurePose Pose => shown;

    /// <summary>
    /// Plays an animation now, or stands with an expression of that name. A name that the figure lacks is an
    /// <see cref="ArgumentException"/>: whoever wants to skip it asks <see cref="FigureData.HasAnimation"/> first.
    /// </summary>
    public FigureRun Play(string animation, bool loop = false, float mix = DefaultMix)
    {
        var run = Run(animation, loop, mix, 0);
        FigureRun[] dropped = [.. queue];
        queue.Clear();
        Start(run, 0);
        foreach (var waiting in dropped) waiting.Over.Set();
        return run;
    }

    /// <summary>
    /// Plays an animation after all others: at the end of the pass that then runs or, with a delay, so many seconds after
    /// that one's start.
    /// </summary>
    public FigureRun Queue(string animation, bool loop = false, float delay = 0, float mix = DefaultMix)
    {
        var run = Run(animation, loop, mix, delay);
        if (Current is null) Start(run, 0);
        else queue.Add(run);
        return run;
    }

    /// <summary>Ends everything that plays or waits. The figure stays as it stands at this moment.</summary>
    public void ClearTracks()
    {
        FigureRun?[] ended = [Current, .. queue];
        Current = null;
        queue.Clear();
        mix = 0;
        foreach (var run in ended) run?.Over.Set();
    }

    /// <summary>Stands the figure as its recipe has it. A running animation goes on from the next update.</summary>
    public void RestPose()
    {
        mix = 0;
        evaluatedAt = float.NaN;
        shown.Rest(Data.Recipe, Data.Stance, face);
        Version++;
    }

    /// <summary>Dyes hair, outfit and accessories, whatever is worn.</summary>
    public FigureColours Colours
    {
        get => colours;
        set
        {
            if (colours == value) return;
            colours = value;
            Dress();
        }
    }

    /// <summary>
    /// Puts on these skins, combined in their order. Names that the kit lacks are skipped and returned. Null skins are the
    /// recipe's own clothes, an empty list those without accessories.
    /// </summary>
    public IReadOnlyList<string> Dress(IReadOnlyCollection<string>? skins)
    {
        var unknown = skins?.Where(name => !Data.Kit.HasSkin(name)).ToArray() ?? [];
        worn = skins is null ? Data.Recipe : Data.Recipe.WithSkins([.. skins.Except(unknown)]);
        Dress();
        return unknown;
    }

    /// <summary>Whose hand comes in when somebody is patted or gives five, as they look now. Without anybody it has the figure's own colours.</summary>
    public void IsVisitedBy(FigureState somebody)
    {
        visitor = somebody.Look;
        Dress();
    }

    void Dress()
    {
        var (recipe, dyes, guest) = (worn, colours, visitor);
        var own = recipe == Data.Recipe && dyes == default ? Data.Look : new(() => new FigureLook(Data.Kit, recipe, dyes));
        Look = guest is null ? own : new(() => new FigureLook(own.Value, guest.Value));
        Version++;
    }

    /// <summary>Moves the lips, whatever else the figure does.</summary>
    public bool IsSpeaking { get; set; }

    /// <summary>Nothing moves but the breath and the eyelids.</summary>
    internal bool IsCalm => mix == 0 && Current is { IsCalm: true };

    /// <summary>Lets time pass. Ends of passes are told within the call, in their order.</summary>
    public void Update(float seconds)
    {
        seconds *= TimeScale;
        if (Current is not { } run) return;
        float from = run.TrackTime, to = run.TrackTime = from + seconds;
        mixed += seconds;
        for (int pass = run.Passes(from); pass < run.Passes(to); pass++)
        {
            run.Complete();
            if (Current != run) return; // whoever heard it has started something else
            if (queue.Count > 0 && queue[0].Delay <= 0)
            {
                Next(to - (pass + 1) * run.Duration);
                return;
            }
        }
        if (queue.Count > 0 && (queue[0].Delay > 0 ? to >= queue[0].Delay : run.Rests || !run.Loop && to >= run.Duration))
            Next(queue[0].Delay > 0 ? to - queue[0].Delay : 0);
        else if (mix > 0 ? seconds != 0 : run.Moment(to) != evaluatedAt) Evaluate();
    }

    /// <summary>Draws the figure as it stands now, on the calling thread; the view leads from the kit's stage to the canvas.</summary>
    public void Draw(SKCanvas canvas, in SKMatrix view) => Look.Value.Draw(canvas, shown, view);

    FigureRun Run(string name, bool loop, float mix, float delay)
    {
        var kit = Data.Kit;
        var rest = kit.Animation("idle", Data.Recipe.Build)!;
        var motion = kit.Animation(name, Data.Recipe.Build);
        var expression = kit.Expression(name);
        // "sad" is both: a sigh when played once, a sad face for as long as it is looped.
        if (motion is not null && (motion.Loops || !loop || expression is null)) return new(name, loop, mix, delay, motion, null, rest);
        if (expression is not null) return new(name, loop, mix, delay, rest, expression, rest);
        throw new ArgumentException($"{Data.Name} has no animation \"{name}\"", nameof(name));
    }

    void Next(float late)
    {
        var run = queue[0];
        queue.RemoveAt(0);
        Start(run, late);
    }

    void Start(FigureRun run, float time)
    {
        var last = Current;
        StartMix(last is null ? 0 : run.Mix);
        Current = run;
        run.TrackTime = time;
        Evaluate();
        last?.Over.Set();
    }

    /// <summary>The next animation comes out of the pose that is seen now, whatever made it.</summary>
    void StartMix(float seconds)
    {
        before.CopyFrom(shown);
        mix = seconds;
        mixed = 0;
    }

    void Evaluate()
    {
        shown.Rest(Data.Recipe, Data.Stance, Current?.Face ?? face);
        Current?.Apply(shown, idleStart);
        evaluatedAt = Current?.Moment(Current.TrackTime) ?? float.NaN;
        if (mixed >= mix) mix = 0;
        else shown.ComeFrom(before, mixed / mix);
        if (IsSpeaking && Current is not null) Data.Kit.Animation("talk", Data.Recipe.Build)?.OpenMouth(shown, Current.TrackTime);
        Version++;
    }
}
