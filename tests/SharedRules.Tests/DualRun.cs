using static Velmorin.SharedRules.Tests.TestCultures;

namespace Velmorin.SharedRules.Tests;

/// <summary>
/// Plays a script of commands twice, as the game does: on the client's profile, and, after their way through JSON, on
/// the server's copy with rules of its own. Both whole profiles must end up the same.
/// <code>
/// new DualRun(profile => profile.Profile.PlayerRank = 5)
///     .Give("gold", 1000)
///     .Run(new FellowLevelUpCommand { Id = "f01" }, new FellowLevelUpCommand { Id = "f01" })
///     .AssertEqual();
/// </code>
/// The clock stands still unless <see cref="Wait"/> moves it.
/// </summary>
public sealed partial class DualRun
{
    readonly SteppedTime time = new();
    readonly RulesHost serverRules;
    VelmorinGameProfile serverProfile;

    /// <param name="prepare">Changes the new player before the first command.</param>
    /// <param name="stores">What the server knows; the client gets the same answers.</param>
    /// <param name="content">Other tables than the game's own.</param>
    /// <param name="isQA">Whether the player may use the test commands.</param>
    public DualRun(Action<VelmorinGameProfile>? prepare = null, RulesStores? stores = null, IConfigService? content = null,
        bool isQA = true)
    {
        RulesClock.TakeTimeFrom(time);
        content ??= TestContent.Sheets;
        Rules = Events.CreateRules(content, stores, isClient: true);
        serverRules = serverEvents.CreateRules(content, stores, isClient: false);
        Profile = NewPlayer(content, isProductionServer: !isQA);
        prepare?.Invoke(Profile);
        serverProfile = RulesJson.Copy(Profile);
    }

    /// <summary>The client's profile. To change it between commands, use a command.</summary>
    public VelmorinGameProfile Profile { get; }

    /// <summary>The client's rules.</summary>
    public RulesHost Rules { get; }

    /// <summary>Every line that the client's rules logged while commands ran.</summary>
    public List<string> Log { get; } = [];

    public static VelmorinGameProfile NewPlayer(IConfigService? content = null, bool isProductionServer = false) =>
        (VelmorinGameProfile)new VelmorinGameProfileCreator().CreateDefaultProfile(
            new Guid("11111111-2222-3333-4444-555555555555"), "EUR-1", "1.1.0",
            (content ?? TestContent.Sheets).GetLastConfigsHash(null) ?? "", "", null,
            _ => Task.FromResult(false), isProductionServer, "ANDROID").Result;

    /// <summary>Runs commands that must not fail.</summary>
    public DualRun Run(params ICommandData[] commands)
    {
        foreach (var command in commands)
        {
            if (Try(command) is { } fault) throw new InvalidOperationException($"{command.GetType().Name} failed: {fault.Message}", fault);
        }

        return this;
    }

    /// <summary>Runs a command on both sides and gives back how it failed, if it did.</summary>
    public Exception? Try(ICommandData command)
    {
        var sent = CommandTypes.Write(command);
        using var log = RecordingLog.Start();
        var fault = Execute(Rules, Profile, command);
        Log.AddRange(log.Lines.Select(WithPlainMinus));
        var serverFault = Execute(serverRules, serverProfile, serverRules.CommandTypes.Read(sent));
        Assert.Equal(WithPlainMinus(fault?.Message ?? ""), serverFault?.Message ?? "");
        return serverFault;
    }

    /// <summary>The command must change nothing but the time of the last command, say why, and end there.</summary>
    public DualRun AssertRefused(ICommandData command, string reason)
    {
        var before = Snapshot();
        var firstLine = Log.Count;
        var fault = Try(command);
        Assert.Contains(reason, Log.Skip(firstLine).Append(fault?.Message).LastOrDefault(line => line is not null) ?? "");
        AssertSame(before, Snapshot());
        return AssertEqual();

        string Snapshot()
        {
            var copy = RulesJson.Copy(Profile);
            copy.Profile.LastCommandTime = "";
            return RulesJson.Write(copy);
        }
    }

    /// <summary>Puts resources into the player's hands.</summary>
    public DualRun Give(string resourceId, ulong count) =>
        Change((profile, rules) => profile.AddResource(resourceId, count, rules, new Gift()));

    /// <summary>Changes both profiles, for what no command does.</summary>
    public DualRun Change(Action<VelmorinGameProfile, RulesHost> change)
    {
        foreach (var (rules, profile) in new[] { (Rules, Profile), (serverRules, serverProfile) })
        {
            change(profile, rules);
            profile.FlushResourceAnalytics();
        }

        return this;
    }

    /// <summary>Later commands carry a later time.</summary>
    public DualRun Wait(TimeSpan duration)
    {
        time.Now += duration;
        return this;
    }

    /// <summary>The server reads its copy anew, as between two batches: what is not stored is gone there.</summary>
    public DualRun ReloadOnServer()
    {
        serverProfile = RulesJson.Copy(serverProfile);
        return this;
    }

    /// <summary>Prints the first places where the two profiles differ.</summary>
    public DualRun AssertEqual()
    {
        AssertSame(RulesJson.Write(Profile), RulesJson.Write(serverProfile));
        Assert.Equal(Under(Hostile, Profile.ComputeHash), serverProfile.ComputeHash());
        return this;
    }

    static Exception? Execute(RulesHost rules, VelmorinGameProfile profile, ICommandData command)
    {
        var run = Under(rules.IsClient ? Hostile : CultureInfo.InvariantCulture, () => rules.CommandProcessor.ExecuteCommand(profile, command));
        Assert.True(run.IsCompleted, $"{command.GetType().Name} waits for something: on the client it must end at once.");
        return run.Exception?.InnerException;
    }

    static void AssertSame(string first, string second)
    {
        if (first != second)
        {
            var differences = JsonUtils.GetJsonDiff(first, second).Split('\n', StringSplitOptions.RemoveEmptyEntries);
            Assert.Fail($"{differences.Length} differences:\n{string.Join('\n', differences.Take(20))}");
        }
    }

    sealed class Gift : CommandDataBase;

    sealed class SteppedTime : TimeProvider
    {
        public DateTimeOffset Now = new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
