using System.Buffers;
using System.Text;
using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Shell;

// Commands go to the server in their order, one batch at a time. After a failure none goes any more.
partial class GameProfileProvider
{
    sealed record QueuedCommand(ExecuteCommandRequestDTO Request, bool TookEffect)
    {
        public Signal Accepted { get; } = new();
    }

    sealed record GameProfileRequestResult;

    readonly SendCommandSnapshot snapshot = new();

    /// <summary>As it was when the last batch was taken, for the log.</summary>
    readonly ArrayBufferWriter<byte> sentProfile = new();
    readonly HashSet<string> blockers = [];
    List<QueuedCommand> pendingCommands = [];
    Signal? lastAccepted;
    bool batchScheduled;
    bool requestInProgress;
    bool isGameFailed;
    bool isInHurry;
    int batches;

    /// <summary>The server accepted a batch.</summary>
    public event Action? OnCommandSentToServer;

    /// <summary>While there is one, commands stay in the queue.</summary>
    public IReadOnlySet<string> SendCommandsBlockers => blockers;

    /// <summary>Nothing is on its way, and nothing that is queued could go.</summary>
    public bool IsQuiet => isGameFailed || (!requestInProgress && (!batchScheduled || blockers.Count > 0));

    public void AddSendCommandBlocker(string name)
    {
        LogUtil.Log(this, name);
        blockers.Add(name);
    }

    public void RemoveSendCommandBlocker(string name)
    {
        if (blockers.Remove(name)) LogUtil.Log(this, name);
    }

    public void SetGameFailed() => isGameFailed = true;

    /// <summary>What is queued now doesn't wait for its time.</summary>
    public void SendNow() => isInHurry = batchScheduled;

    /// <summary>Who signs out of the desktop leaves the window first. Nothing else may tell of it.</summary>
    void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus) SendNow();
    }

    /// <summary>Ends when the server has every command so far. Those that a blocker holds back are not waited for.</summary>
    public Task Flush(CancellationToken token)
    {
        if (blockers.Count > 0 || lastAccepted is null) return Task.CompletedTask;
        SendNow();
        return lastAccepted.Wait(token);
    }

    /// <summary>Ends the game when the player has come too far without the server hearing of it.</summary>
    public void CheckSnapshot()
    {
        if (!snapshot.HasSnapShotProblem(Loaded, constants)) return;
        LogUtil.LogLine(LogLevel.Error, "[HasSnapShotProblem]: " + GetLockCommandsReason());
        overlay.Show("#network_error", details: GetLockCommandsReason());
    }

    public string GetLockCommandsReason()
    {
        var tutorials = tutorial.Value.DebugInfo;
        return $"{requestInProgress}|{isGameFailed}|{string.Join(',', blockers)}|{batchScheduled}{(string.IsNullOrWhiteSpace(tutorials) ? "" : "\n" + tutorials)}";
    }

    Task Enqueue(CommandDataBase command, ExecuteCommandRequestDTO request, bool tookEffect, bool isForce)
    {
        if (!(tookEffect && TryMerge(command, request))) pendingCommands.Add(new(request, tookEffect));
        lastAccepted = pendingCommands[^1].Accepted;
        var accepted = lastAccepted.Wait();
        if (batchScheduled) return accepted;
        batchScheduled = true;
        scope.Life.Start(() => SendBatchAtEndOfFrame(isForce));
        return accepted;
    }

    /// <summary>Only commands that took effect are merged: with a refused one the server would refuse both.</summary>
    bool TryMerge(CommandDataBase command, ExecuteCommandRequestDTO request)
    {
        if (!command.CanBeMerged || pendingCommands is not [.., { TookEffect: true, Request: var last }] || last.CommandType != request.CommandType) return false;
        var older = (CommandDataBase)RulesJson.Read(last.CommandData!, command.GetType())!;
        if (!older.Merge(command)) return false;
        last.CommandData = RulesJson.Write(older);
        return true;
    }

    async Task SendBatchAtEndOfFrame(bool isForce)
    {
        await WaitForItsTurn(isForce);
        var batch = pendingCommands;
        (pendingCommands, batchScheduled, isInHurry, requestInProgress) = ([], false, false, true);
        try
        {
            if (isGameFailed)
            {
                if (!overlay.IsShownAndActive) overlay.Show("#network_error");
                return;
            }
            RulesJson.Write(Loaded, sentProfile);
            var result = await Send(batch);
            scope.Life.Token.ThrowIfCancellationRequested();
            if (!result.isSuccess)
            {
                ShowNetworkErrorWindow(batch, result.LastErrorText);
                return;
            }
            foreach (var command in batch) command.Accepted.Set();
            OnCommandSentToServer?.Invoke();
        }
        catch (Exception error) when (!scope.Life.IsOver)
        {
            LogUtil.LogError(this, error);
            ShowNetworkErrorWindow(batch, "");
        }
        finally
        {
            requestInProgress = false;
            Drop(batch);
        }
    }

    async Task WaitForItsTurn(bool isForce)
    {
        var (frame, clocks) = (scope.Game.Frame, scope.Game.Clocks);
        if (requestInProgress) await frame.Until(() => !requestInProgress, scope.Life);
        var (began, due) = (clocks.FrameNumber, clocks.Game + (isForce ? 0 : constants.wait_time_to_batch_commands));
        await frame.Until(() => clocks.FrameNumber > began && (isInHurry || clocks.Game >= due) && blockers.Count == 0, scope.Life);
    }

    Task<RequestResult<GameProfileRequestResult>> Send(List<QueuedCommand> batch)
    {
        snapshot.MakeSnapShot(Loaded);
        var body = new ExecuteCommandsRequestDTO { Commands = batch.ConvertAll(command => command.Request), StateHash = Loaded.ComputeHash() };
        return requests.SendAs<GameProfileRequestResult>(UserId, ServerPaths.Command, scope.Life, body, RequestSender.MethodType.POST,
            (ServerHeaders.BatchNumber, (++batches).ToString(CultureInfo.InvariantCulture)));
    }

    /// <summary>Whoever still waits for these waits no longer.</summary>
    static void Drop(List<QueuedCommand> commands)
    {
        foreach (var command in commands.ToArray()) command.Accepted.Cancel();
    }

    void ShowNetworkErrorWindow(List<QueuedCommand> batch, string errorText)
    {
        SetGameFailed();
        var names = string.Join(", ", batch.Select(command => command.Request.CommandType));
        if (errorText.Contains(ServerErrors.SessionExpired))
        {
            Log(LogLevel.Warning, $"Session expired (profile loaded on another device), commands:({names})");
            overlay.Show("#session_expired_error", showSupport: false, isErrorLogType: false);
            return;
        }
        var isInconsistent = errorText.Contains(ServerErrors.InconsistentData);
        var profileForLogs = LoggedJson.WithoutSecrets(Encoding.UTF8.GetString(sentProfile.WrittenSpan));
        if (isInconsistent) LogDifference(profileForLogs, LoggedJson.WithoutSecrets(errorText));
        Log(LogLevel.Error, $"Failed to send commands ({names}), PREVIEW CLIENT Profile json:{profileForLogs}");
        if (overlay.IsShownAndActive) return;
        overlay.Show(isInconsistent ? "#server_error"
            : errorText.Contains(ServerErrors.Maintenance) ? "#maintenance_error"
            : errorText.Contains(ServerErrors.ClockAhead) ? "#clock_error"
            : "#network_error");
    }

    static void LogDifference(string ownProfile, string errorText)
    {
        try
        {
            Log(LogLevel.Error, "Failed to send commands JSON DIFF:" + JsonUtils.GetJsonDiff(ownProfile, errorText.Split("json:")[1][..^1]));
        }
        catch (Exception error)
        {
            Log(LogLevel.Error, $"JsonUtils.GetJsonDiff error {error}");
        }
    }

    static void Log(LogLevel level, string text) => LogUtil.LogLine(level, "[ExecuteCommand] " + text);
}
