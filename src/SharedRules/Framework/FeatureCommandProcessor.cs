using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>Receives a command type with its handler.</summary>
public delegate bool RegisterCommand(Type commandType, Delegate handler);

/// <summary>
/// Base of every feature's command handlers, which find the shared services in <see cref="Rules"/>:
/// <code>
/// public sealed class GalleryCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
/// {
///     protected override void RegisterCommands()
///     {
///         Register&lt;GalleryMarkDateSeenCommand&gt;(MarkDateSeen);
///     }
///
///     void MarkDateSeen(VelmorinGameProfile profile, GalleryMarkDateSeenCommand cmd) { ... }
/// }
/// </code>
/// A handler may return nothing or a task.
/// </summary>
public abstract partial class FeatureCommandProcessor(RulesHost rules)
{
    RegisterCommand? register;

    protected RulesHost Rules { get; } = rules;

    public void RegisterCommands(RegisterCommand register)
    {
        this.register = register;
        RegisterCommands();
    }

    /// <summary>Names the handler of each of the feature's commands.</summary>
    protected abstract void RegisterCommands();

    protected void Register<TCommand>(Action<VelmorinGameProfile, TCommand> handler) where TCommand : ICommandData =>
        register!(typeof(TCommand), GameCommandProcessor.Adapt(handler));

    protected void Register<TCommand>(Func<VelmorinGameProfile, TCommand, Task> handler) where TCommand : ICommandData =>
        register!(typeof(TCommand), GameCommandProcessor.Adapt(handler));

    /// <summary>
    /// Logs, under the handler's name, why a command changes nothing. It answers false, so that a check can end with it:
    /// <code>return owned >= price || Refuse("Not enough gold");</code>
    /// </summary>
    protected bool Refuse(string why, [CallerMemberName] string handler = "")
    {
        LogUtil.LogError(this, why, memberName: handler);
        return false;
    }

    /// <summary>
    /// The first line of every handler whose result depends on the time: a command from before the last such command
    /// fails here, before anything changes.
    /// </summary>
    protected static bool ClientTimeIsValid(VelmorinGameProfile profile, CommandDataBase cmd)
    {
        var last = profile.Profile.LastCommandTime;
        if (last.ToDateTimeISOFormat() > cmd.ClientUtcDateTime.ToDateTimeISOFormat())
        {
            throw new InvalidOperationException($"[{nameof(FeatureCommandProcessor)}] Client time is invalid. " +
                $"lastCommandUtc: {last}, Client time: {cmd.ClientUtcDateTime} for command: {cmd.GetType().Name}");
        }
        profile.Profile.LastCommandTime = cmd.ClientUtcDateTime;
        return true;
    }
}
