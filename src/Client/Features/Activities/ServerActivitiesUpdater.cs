namespace Velmorin.Client.Features;

/// <summary>Reads the server's list again every few minutes, and as soon as a run starts or ends.</summary>
public sealed class ServerActivitiesUpdater(ServerActivities activities, TimeProvider clock, Game game)
{
    public const int DefaultUpdateIntervalSeconds = 300;

    /// <summary>A run has begun only after its first second, and commands carry whole ones.</summary>
    const int SlackSeconds = 1;

    DateTime Now => clock.GetUtcNow().UtcDateTime;

    public async Task Run(CancellationToken token)
    {
        for (var asked = Now; ;)
        {
            var due = NextUpdate(asked);
            // By the time of day: it also moves while the machine sleeps, and can be set back.
            await game.Frame.Until(() => Now >= due || Now < asked, token);
            asked = Now;
            try
            {
                await activities.LoadServerActivities();
                activities.SyncClientData();
            }
            catch (Exception error) when (!token.IsCancellationRequested)
            {
                game.Report(error);
            }
        }
    }

    DateTime NextUpdate(DateTime lastAsked)
    {
        var usual = lastAsked.AddSeconds(DefaultUpdateIntervalSeconds);
        // From the time of the question: a run may have ended while the answer was on its way.
        var change = activities.ListAt(lastAsked.AddSeconds(-SlackSeconds)).NextChange;
        return change < usual ? change.AddSeconds(SlackSeconds) : usual;
    }
}
