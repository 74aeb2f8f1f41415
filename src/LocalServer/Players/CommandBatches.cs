using System.Text.Json;

namespace Velmorin.LocalServer;

/// <summary>Runs a player's commands once more and keeps the outcome, if it is the one that the client had.</summary>
public sealed class CommandBatches(GameServer server) : ServerFeature(server)
{
    static readonly TimeSpan mostAhead = TimeSpan.FromMinutes(1);

    public override void Map(GameApi api) => api.Post(ServerPaths.Command, Apply);

    void Apply(ApiCall call)
    {
        Server.Switches.CheckMaintenance();
        var sessions = Server.Feature<Sessions>();
        int? number = int.TryParse(call.Header(ServerHeaders.BatchNumber), out var sent) ? sent : null;
        var mark = $"{number}:{Secrets.Digest(call.Bytes)}";
        if (sessions.IsRepeated(mark, number)) return;

        var batch = call.Body<ExecuteCommandsRequestDTO>();
        var latest = sessions.NoteBatch(mark) + mostAhead;
        var commands = batch.Commands.ConvertAll(sent => Read(sent, latest));
        var profile = Caller.Profile;
        if (!Server.Sheets.HasHash(profile.ConfigsHash)) throw new Refusal($"{ServerErrors.SessionExpired} The server has other sheets now.");

        foreach (var command in commands) Run(profile, command);
        if (profile.ComputeHash() != batch.StateHash) throw Inconsistent(profile, commands);
        Server.Switches.BeforeBatchIsStored();
        Server.Profiles.Store(profile);
    }

    ICommandData Read(ExecuteCommandRequestDTO? sent, DateTime latest)
    {
        try
        {
            var command = Server.Rules.CommandTypes.Read(sent ?? new());
            return command is CommandDataBase { ClientUtcDateTime: var time } && time.ToDateTimeISOFormat() > latest
                ? throw new Refusal($"{ServerErrors.ClockAhead} {sent!.CommandType} is dated {time}, and it is {(latest - mostAhead).ToISOFormat()}.")
                : command;
        }
        catch (Exception fault) when (fault is ArgumentException or JsonException or FormatException)
        {
            throw new Refusal($"A command can't be read: {fault.Message.ReplaceLineEndings(" ")}");
        }
    }

    /// <summary>A command that fails keeps what it has changed and stops no other, just as on the client.</summary>
    void Run(VelmorinGameProfile profile, ICommandData command)
    {
        var run = Server.Rules.CommandProcessor.ExecuteCommand(profile, command);
        if (!run.IsCompleted) throw new Refusal($"{command.GetType().Name} waits for something, and all players would wait with it.");
        if (run.Exception?.InnerException is not { } fault) return;
        // The database's faults are the server's own: the client had none, and nothing of this batch may be confirmed.
        if (fault is System.Data.Common.DbException) throw new IOException("The database failed during a command.", fault);
        LogUtil.LogError(this, $"{command.GetType().Name} failed: {fault}");
    }

    /// <summary>The client's balances are not known here, only their hash: the log names those that the batch changed.</summary>
    Refusal Inconsistent(VelmorinGameProfile profile, List<ICommandData> commands)
    {
        var names = string.Join(", ", commands.Select(command => command.GetType().Name));
        var changes = JsonUtils.GetJsonDiff(RulesJson.Write(Server.Profiles.Find(profile._id)!.Resources), RulesJson.Write(profile.Resources));
        LogUtil.LogError(this, $"Player {profile.PlayerRedeem} has other balances after ({names}). Here, before != after:\n{changes}");
        return new Refusal(ServerErrors.InconsistentData, $" json:{RulesJson.Write(profile)}\n");
    }
}
