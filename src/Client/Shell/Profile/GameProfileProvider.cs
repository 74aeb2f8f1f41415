namespace Velmorin.Client.Shell;

/// <summary>
/// Holds the profile, runs commands on it at once and sends them on. Features reach it through <see cref="Player"/>.
/// This file holds the profile and the local run, <c>GameProfileProvider.Batches</c> the way to the server.
/// </summary>
public sealed partial class GameProfileProvider
{
    readonly Lazy<RulesHost> rules;
    readonly Lazy<ITutorialModule> tutorial;
    readonly ProfileLogin login;
    readonly QuilloraBootstrap portal;
    readonly StoredIdentity identity;
    readonly GameRequestSender requests;
    readonly IErrorOverlay overlay;
    readonly PlayerClock clock;
    readonly Constants constants;
    readonly ScopeNode scope;
    readonly ProfileChange change = new();

    public GameProfileProvider(Lazy<RulesHost> rules, Lazy<ITutorialModule> tutorial, ProfileLogin login, QuilloraBootstrap portal, StoredIdentity identity,
        GameRequestSender requests, IErrorOverlay overlay, PlayerClock clock, Constants constants, ScopeNode scope)
    {
        (this.rules, this.tutorial, this.login, this.portal, this.identity) = (rules, tutorial, login, portal, identity);
        (this.requests, this.overlay, this.clock, this.constants, this.scope) = (requests, overlay, clock, constants, scope);
        overlay.Shown += SetGameFailed;
        scope.Game.Input.FocusChanged += OnFocusChanged;
        scope.Life.OnEnd(() =>
        {
            scope.Game.Input.FocusChanged -= OnFocusChanged;
            clock.Profile = null;
            Drop(pendingCommands);
        });
    }

    /// <summary>Null until it is loaded.</summary>
    public VelmorinGameProfile? Profile { get; private set; }

    public RulesHost Rules => rules.Value;

    /// <summary>Of the profile in play, even when its account has just been deleted from the device.</summary>
    public string UserId => Profile?._id.ToString() ?? identity.UserId;

    public Guid LoginId => identity.LoginId;

    /// <summary>A command took effect.</summary>
    public event Action? Changed;

    internal VelmorinGameProfile Loaded => Profile ?? throw new InvalidOperationException("The profile has not been loaded yet.");

    /// <summary>Without a profile, the result says what the server answered.</summary>
    public async Task<RequestResult<VelmorinGameProfile>> LoadProfile(CancellationToken token = default)
    {
        var result = await login.LoadProfile(token);
        if (result.data is not { } profile) return result;
        Take(profile);
        clock.Lead = result.ClockLead;
        if (string.IsNullOrEmpty(profile.Profile.AccessToken) && portal.AccessToken.Length > 0)
        {
            Run(new LinkEmailProfileCommand { AccessToken = ProfileServerData.LinkedMark });
        }
        return result;
    }

    /// <summary>Plays on from this profile.</summary>
    public void Take(VelmorinGameProfile profile)
    {
        clock.Profile = Profile = profile;
        snapshot.MakeSnapShot(profile);
    }

    /// <summary>Runs the command and queues it, also one that the rules refuse. Ends when the server has it; cancelled when it never will.</summary>
    /// <param name="onExecutedLocal">Runs after this call, unless the local run failed.</param>
    /// <param name="isForce">Sends in the next frame, unless a batch is waiting for its time already.</param>
    public Task ExecuteCommand(CommandDataBase command, Action? onExecutedLocal = null, bool isForce = false, Type? overrideType = null) =>
        Run(command, onExecutedLocal, isForce, overrideType).Accepted;

    internal (bool TookEffect, Task Accepted) Run(CommandDataBase command, Action? onExecutedLocal = null, bool isForce = false, Type? overrideType = null)
    {
        var request = CommandTypes.Write(command, overrideType);
        change.Remember(Loaded);
        var run = Rules.CommandProcessor.ExecuteCommand(Loaded, command, overrideType);
        var tookEffect = run.IsCompletedSuccessfully && change.HasMoved(Loaded);
        var accepted = Enqueue(command, request, tookEffect, isForce);
        scope.Life.Start(() => AfterLocalRun(run, onExecutedLocal));
        if (tookEffect) TellChanged();
        return (tookEffect, accepted);
    }

    async Task AfterLocalRun(Task run, Action? onExecutedLocal)
    {
        try
        {
            await run;
        }
        catch (Exception error)
        {
            LogUtil.LogError(this, error, memberName: nameof(ExecuteCommand));
            return;
        }
        if (onExecutedLocal is null) return;
        await Task.Yield();
        if (!scope.Life.IsOver) onExecutedLocal();
    }

    /// <summary>A listener that fails keeps neither the others nor the command's caller from going on.</summary>
    void TellChanged()
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Changed))
        {
            try
            {
                listener();
            }
            catch (Exception error)
            {
                scope.Game.Report(error);
            }
        }
    }
}
