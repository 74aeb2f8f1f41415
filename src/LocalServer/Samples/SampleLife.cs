using Microsoft.Extensions.Logging;

namespace Velmorin.LocalServer;

/// <summary>The life of one sample player while it is played. Presents take the place of waiting; all else is earned.</summary>
sealed class SampleLife(Sample sample, GameServer server, SampleClock clock) : ILogger
{
    const int Rounds = 8;
    const int MostTries = 400;

    string? complaint;

    public GameServer Server => server;

    public ScriptedPlayer Player { get; } = new ScriptedPlayer(server, SamplePlayers.LoginId, SamplePlayers.ServerName).Load();

    public bool IsVeteran => sample == Sample.Veteran;

    public static TimeSpan LengthOf(Sample sample) => sample switch
    {
        Sample.Veteran => TimeSpan.FromDays(31),
        Sample.FirstHour => TimeSpan.FromHours(1),
        _ => TimeSpan.Zero,
    };

    public void Live(DateTime end)
    {
        if (sample == Sample.Newcomer) return;
        Player.Log = this;
        using var time = RulesClock.TakeTimeFrom(clock);
        var parts = typeof(SamplePart).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(SamplePart)) && !type.IsAbstract)
            .Select(type => (SamplePart)Activator.CreateInstance(type, this)!)
            .OrderBy(part => part.Order).ThenBy(part => part.GetType().Name, StringComparer.Ordinal).ToList();
        for (var round = 0; round < Rounds; round++)
        {
            parts.ForEach(part => Play(part, part.Grow));
            Wait(LengthOf(sample) / (2 * Rounds));
        }
        clock.Now = end;
        parts.ForEach(part => Play(part, part.Today));
        if (Player.Drift() is { Length: > 0 } drift) throw new InvalidOperationException($"The sample player's two profiles differ:\n{drift}");
    }

    /// <summary>False when the rules refuse it with an error.</summary>
    public bool Try(CommandDataBase command)
    {
        complaint = null;
        if (Player.Queue(command) is { } fault) complaint = fault.Message;
        return complaint is null;
    }

    /// <summary>For what must work.</summary>
    /// <param name="ago">Lets it have happened so long before.</param>
    public void Do(CommandDataBase command, TimeSpan ago = default)
    {
        clock.Now -= ago;
        if (!Try(command)) throw new InvalidOperationException($"{command.GetType().Name} {RulesJson.Write(command)}: {complaint}");
        clock.Now += ago;
    }

    /// <summary>Repeats a command until its goal is reached, which it then confirms, or until it is refused.</summary>
    public bool Until(Func<bool> isReached, CommandDataBase command) => Until(isReached, () => Try(command));

    public bool Until(Func<bool> isReached, Func<bool> step)
    {
        for (var tries = 0; tries < MostTries && !isReached(); tries++)
        {
            if (!step()) break;
        }
        return isReached();
    }

    /// <summary>Only in <see cref="SamplePart.Grow"/>, and for moments: the whole life has its length.</summary>
    public SampleLife Wait(TimeSpan time)
    {
        clock.Now += time;
        return this;
    }

    public ulong Count(string resourceId) => Player.Profile.GetResourceCount(resourceId, Player.Rules);

    /// <summary>Gives what is missing to this count.</summary>
    public void Have(string resourceId, ulong count)
    {
        if (Count(resourceId) < count) Do(new AddResourceCommand_FORTESTS { ResourceId = resourceId, Count = count - Count(resourceId) });
    }

    /// <summary>Gives or takes, to exactly this count.</summary>
    public void Leave(string resourceId, ulong count)
    {
        Have(resourceId, count);
        if (Count(resourceId) > count) Do(new SpendResourceCommand_FORTESTS { ResourceId = resourceId, Count = Count(resourceId) - count });
    }

    /// <param name="rewardType">One of <see cref="RewardType"/>.</param>
    public void Give(string rewardType, string id, int count = 1) => Do(new AddRewardCommand_FORTESTS { Rewards = [new(rewardType, id, count)] });

    /// <summary>Sends what was done so far: before a question to the server, and after a command that changes its stores.</summary>
    public void Send() => Player.SendBatch().EnsureAccepted();

    void Play(SamplePart part, Action share)
    {
        try
        {
            share();
            Send();
        }
        catch (Exception fault)
        {
            throw new InvalidOperationException($"{part.GetType().Name} failed for the sample player {sample}: {fault.Message}", fault);
        }
    }

    bool ILogger.IsEnabled(LogLevel logLevel) => true;

    IDisposable? ILogger.BeginScope<TState>(TState state) => null;

    void ILogger.Log<TState>(LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        if (logLevel >= LogLevel.Error) complaint = formatter(state, exception);
    }
}
