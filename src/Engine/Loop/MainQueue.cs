using System.Collections.Concurrent;

namespace Velmorin.Engine;

/// <summary>
/// Brings work back to the game's thread: awaits that ended elsewhere and actions that shall run after the current call.
/// Run once per frame.
/// </summary>
public sealed class MainQueue : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Action, object? State)> actions = new();
    readonly int thread = Environment.CurrentManagedThreadId;
    readonly Action<Exception> onError;

    public MainQueue(Action<Exception> onError) => this.onError = onError;

    public bool IsEmpty => actions.IsEmpty;

    /// <summary>Runs the action in this or the next frame, never inside the call.</summary>
    public void Post(Action action) => actions.Enqueue((static a => ((Action)a!)(), action));

    public override void Post(SendOrPostCallback d, object? state) => actions.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (Environment.CurrentManagedThreadId == thread) d(state);
        else throw new NotSupportedException("Work is posted to the game's thread, never sent.");
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs what was there at the start; what these actions post waits for the next frame.</summary>
    internal void Run()
    {
        for (var count = actions.Count; count > 0 && actions.TryDequeue(out var next); count--)
        {
            try
            {
                next.Action(next.State);
            }
            catch (Exception e)
            {
                onError(e);
            }
        }
    }
}
