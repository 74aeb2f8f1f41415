namespace Velmorin.Client.Features;

public interface ITriggerBus
{
    Task WaitNextAsync(string key, CancellationToken token);

    void Trigger(string key);
}

/// <summary>Lets code wait for the next trigger of a name. It remembers nothing: a trigger that nobody waits for is lost.</summary>
public class TriggerBus : ITriggerBus
{
    readonly Dictionary<string, Signal> waiters = [];

    public Task WaitNextAsync(string key, CancellationToken token)
    {
        if (!waiters.TryGetValue(key, out var next)) waiters[key] = next = new();
        return next.Wait(token);
    }

    /// <summary>Those who wait go on inside the call. Whoever begins to wait meanwhile waits for the next one.</summary>
    public void Trigger(string key)
    {
        if (waiters.Remove(key, out var next)) next.Set();
    }
}

public sealed class TutorialTriggerBus : TriggerBus;
