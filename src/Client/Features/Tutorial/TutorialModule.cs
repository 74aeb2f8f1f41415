namespace Velmorin.Client.Features;

/// <summary>Hears every trigger: running tutorials go on by it, and those of the sheet that name it start.</summary>
public sealed class TutorialModule(Player player, ScopeNode scope, TutorialTriggerBus triggerBus, Lazy<TutorialDependencies> dependencies)
    : ITutorialModule
{
    public sealed record RuntimeTutorialData(TutorialGraph Graph, CancellationTokenSource CancellationTokenSource);

    readonly Dictionary<string, RuntimeTutorialData> currentTutorials = [];

    public bool IsAnyTutorialRunning => currentTutorials.Count > 0;

    public bool IsAnyLessonGiven => currentTutorials.Values.Any(running => !running.Graph.WaitsInSilence);

    public string DebugInfo => string.Concat(currentTutorials.Values.Select(running => running.Graph.DebugInfo + "\n"));

    /// <summary>Every step of every graph goes into the log: for whoever writes a tutorial.</summary>
    public bool LogsEnabled { get; set; }

    public void Trigger(string trigger)
    {
        // Windows also speak before there is a player, and while a reload takes them away.
        if (!player.IsLoaded || !scope.ActiveInTree) return;
        try
        {
            triggerBus.Trigger(trigger);
            foreach (var tutorial in player.Table<TutorialConfigDataProvider>().Tutorials.Values)
            {
                if (tutorial.StartTriggers.Contains(trigger) && MayStart(tutorial)) scope.Life.Start(() => StartTutorial(tutorial));
            }
        }
        catch (Exception error)
        {
            LogUtil.LogError(this, $"{trigger} Tutorial start error: {error}");
        }
    }

    public bool IsTutorialRunning(string id, [NotNullWhen(true)] out RuntimeTutorialData? running) => currentTutorials.TryGetValue(id, out running);

    public bool IsTutorialCompleted(string id) => player.Profile.Tutorial.IsCompleted(id);

    public bool IsTutorialUnlocked(TutorialData tutorial) => player.IsUnlocked(tutorial.BinaryUnlock);

    public async Task StartTutorial(TutorialData tutorial)
    {
        if (!player.Table<TutorialNodeConfigDataProvider>().Nodes.TryGetValue(tutorial.Id, out var rows))
        {
            LogUtil.LogError(this, $"No nodes for tutorial {tutorial.Id} found!");
            return;
        }
        await StartTutorial(tutorial.Id, rows.Data.ConvertAll(TutorialNode.FromData), new CancellationTokenSource(), tutorial.Rewards, sendProgress: true);
    }

    /// <summary>Runs the nodes as that tutorial, in place of one that runs under the id. Ends when it has finished or was stopped.</summary>
    public async Task StartTutorial(string id, List<TutorialNode>? nodes, CancellationTokenSource source, List<RewardBase>? rewards, bool sendProgress)
    {
        StopTutorial(id);
        var token = source.Token;
        var running = new RuntimeTutorialData(new TutorialGraph(id, nodes, dependencies.Value, rewards, sendProgress, () => LogsEnabled), source);
        // It counts as running before anybody hears of it, or it could start itself without end.
        currentTutorials[id] = running;
        // A reload switches the scene off before it destroys anything: no node takes a vanished window for the end of its work.
        using var withScene = scope.WhileActive.Token.Register(Stop);
        var outcome = "TutorialFinished_";
        try
        {
            Trigger("TutorialStarted_" + id);
            await running.Graph.Execute(token);
        }
        catch (OperationCanceledException)
        {
            outcome = "TutorialCancelled_";
        }
        catch (Exception error)
        {
            var message = $"Error executing tutorial {id}: {error.Message}";
            LogUtil.LogErrorLine(message);
            throw new InvalidOperationException(message, error);
        }
        finally
        {
            Stop();
        }
        Trigger(outcome + id);

        void Stop()
        {
            if (currentTutorials.GetValueOrDefault(id) == running) StopTutorial(id);
        }
    }

    public void StopTutorial(string id)
    {
        if (!currentTutorials.Remove(id, out var running)) return;
        try
        {
            running.CancellationTokenSource.Cancel();
            running.CancellationTokenSource.Dispose();
        }
        catch (ObjectDisposedException)
        {
            // Whoever brought the source has ended it already.
        }
    }

    public void StopAllTutorials()
    {
        foreach (var id in currentTutorials.Keys.ToArray()) StopTutorial(id);
    }

    bool MayStart(TutorialData tutorial) =>
        !currentTutorials.ContainsKey(tutorial.Id) && (tutorial.Repeatable || !IsTutorialCompleted(tutorial.Id)) && IsTutorialUnlocked(tutorial);
}
