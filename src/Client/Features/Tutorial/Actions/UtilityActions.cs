using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Features;

[TutorialAction(TutorialActionType.Empty)]
public sealed class TutorialActionEmpty : TutorialAction;

[TutorialAction(TutorialActionType.Log)]
public sealed class TutorialActionLog : InstantTutorialAction
{
    public enum Level { Error, Assert, Warning, Log, Exception }

    public string LogString { get; init; } = "";

    public Level LogType { get; init; }

    protected override void Do(string tutorialId, TutorialDependencies dependencies)
    {
        var level = LogType switch { Level.Log => LogLevel.Information, Level.Warning => LogLevel.Warning, _ => LogLevel.Error };
        LogUtil.Log(this, LogString, level, memberName: nameof(Execute));
    }

    public override string ToString() => $"[{LogType}] {LogString}";
}

[TutorialAction(TutorialActionType.Delay, "#309090")]
public sealed class TutorialActionDelay : TutorialAction
{
    public float DelaySeconds { get; init; }

    public override Task Execute(string tutorialId, TutorialDependencies dependencies, CancellationToken token) =>
        dependencies.Game.Frame.Delay(DelaySeconds, token);

    public override string ToString() => $"{DelaySeconds:0.##}s";
}

/// <summary>Waits for a button, which then raises a trigger at each tap for as long as the node lasts.</summary>
[TutorialAction(TutorialActionType.AddTemporaryTrigger, "#996c26")]
public sealed class TutorialActionAddTemporaryTrigger : TutorialAction
{
    UIButton? button;

    public string Trigger { get; init; } = "";

    [TutorialPath(typeof(UIButton))]
    public string Path { get; init; } = "";

    public override async Task Execute(string tutorialId, TutorialDependencies dependencies, CancellationToken token)
    {
        var game = dependencies.Game;
        await game.Frame.Until(() => game.Root.Find(Path) is not null, token);
        button = game.Root.Find(Path) as UIButton;
        if (button is null) LogUtil.LogError(this, "Can't find button with path " + Path);
        else button.AddClickTutorialTrigger(Trigger, () => dependencies.TutorialModule.Trigger(Trigger));
    }

    /// <summary>Also a button whose window has gone meanwhile: it comes back with it.</summary>
    public override Task Dispose(TutorialDependencies dependencies, bool graphExecutionCanceled)
    {
        button?.RemoveClickTutorialTrigger(Trigger);
        return Task.CompletedTask;
    }

    public override string ToString() => Path.Length == 0 ? Trigger : $"{Trigger} ({TutorialPathAttribute.LastStep(Path)})";
}

/// <summary>Makes sure of what later steps need. All content is on this machine, so there is only something to say when it lacks.</summary>
[TutorialAction(TutorialActionType.PreloadAddressableDependencies, "#ff4040")]
public sealed class TutorialActionPreloadAddressableDependencies : InstantTutorialAction
{
    public List<string> Addresses { get; init; } = [];

    protected override void Do(string tutorialId, TutorialDependencies dependencies)
    {
        foreach (var address in Addresses.Where(address => !dependencies.Game.Assets.Knows(address)))
            LogUtil.LogError(this, $"couldn't find asset with address \"{address}\"", memberName: nameof(Execute));
    }

    public override string ToString() => string.Join(", ", Addresses);
}

/// <summary>Tells the analytics that a player has come so far.</summary>
[TutorialAction(TutorialActionType.Statistic)]
public sealed class TutorialActionStatistic : InstantTutorialAction
{
    public string FunnelNum { get; init; } = "";

    public string Description { get; init; } = "";

    protected override void Do(string tutorialId, TutorialDependencies dependencies)
    {
        try
        {
            var provider = dependencies.GameProfileProvider;
            dependencies.AnalyticsService.SendTutorialEvent(FunnelNum, provider.LoginId.ToString(), provider.UserId, sessionId: "",
                dependencies.Player.Profile.ServerName ?? "", "tutorial_funnel", ApplicationUtils.PlatformName, dependencies.Device.Version,
                tutorialId, Description, properties: "");
        }
        catch (Exception error)
        {
            LogUtil.LogError(this, error);
        }
    }

    public override string ToString() => FunnelNum;
}
