namespace Velmorin.Engine;

/// <summary>
/// A stretch of time that owns work: a node's <see cref="Node.Life"/>, its <see cref="Node.WhileActive"/>, one showing of a window.
/// Its loops and waits end with it. It goes wherever a <see cref="CancellationToken"/> is asked for.
/// </summary>
public sealed class Lifetime
{
    readonly CancellationTokenSource source = new();
    readonly Node owner;
    CancellationTokenRegistration withOuter;

    internal Lifetime(Node owner) => this.owner = owner;

    /// <summary>Stands where no lifetime has begun yet: nothing starts on it.</summary>
    public static Lifetime Over { get; } = Ended();

    public CancellationToken Token => source.Token;

    public bool IsOver => source.IsCancellationRequested;

    public static implicit operator CancellationToken(Lifetime lifetime) => lifetime.Token;

    /// <summary>A shorter one, which ends with this one at the latest.</summary>
    public Lifetime Nested()
    {
        var inner = new Lifetime(owner);
        inner.withOuter = Token.Register(inner.End);
        return inner;
    }

    /// <summary>Starts something that nobody awaits. Its errors go to the log; that it was cancelled is no error.</summary>
    public void Start(Func<Task> work)
    {
        if (!IsOver) owner.Game.Start(work);
    }

    /// <summary>Starts work that hands the token to whatever it waits for.</summary>
    public void Start(Func<CancellationToken, Task> work) => Start(() => work(Token));

    /// <summary>Runs the action now, and then again and again by the real clock. One that fails still has its next turn.</summary>
    public void Every(double seconds, Action action) => Start(async () =>
    {
        var clocks = owner.Game.Clocks;
        for (var due = clocks.Real; !IsOver;)
        {
            owner.Guarded(action);
            // Keeps the beat, but doesn't make up for turns that a long frame has missed.
            due = due + seconds > clocks.Real ? due + seconds : clocks.Real + seconds;
            await Delay(due - clocks.Real, Clock.Real);
        }
    });

    /// <summary>A wait that doesn't go on once the lifetime is over.</summary>
    public Task Delay(double seconds, Clock clock = Clock.Game) => IsOver ? Task.FromCanceled(Token) : owner.Game.Frame.Delay(seconds, clock, Token);

    /// <summary>Runs at the end, or now if that has passed: for leaving events and giving things back.</summary>
    public void OnEnd(Action action) => Token.Register(() => owner.Guarded(action));

    /// <summary>For whoever made it with <see cref="Nested"/>.</summary>
    public void End()
    {
        withOuter.Unregister();
        owner.Guarded(source.Cancel);
    }

    static Lifetime Ended()
    {
        var lifetime = new Lifetime(new Node());
        lifetime.End();
        return lifetime;
    }
}
