using Velmorin.SharedRules.Profile;

namespace Velmorin.SharedRules.Framework;

/// <summary>Receives a command type with its handler.</summary>
public delegate bool RegisterCommand(Type commandType, Delegate handler);

/// <summary>
/// Base of every feature's command handlers. A processor takes the <see cref="RulesHost"/> in its constructor and
/// picks its services from there:
/// <code>
/// public sealed class GalleryCommandProcessor(RulesHost rules) : FeatureCommandProcessor
/// {
///     public override void RegisterCommands(RegisterCommand register)
///     {
///         base.RegisterCommands(register);
///         Register&lt;GalleryMarkDateSeenCommand&gt;(MarkDateSeen);
///     }
///
///     void MarkDateSeen(VelmorinGameProfile profile, GalleryMarkDateSeenCommand cmd) { ... }
/// }
/// </code>
/// A handler may return nothing or a task.
/// </summary>
public abstract class FeatureCommandProcessor
{
    RegisterCommand? _register;

    public virtual void RegisterCommands(RegisterCommand register) => _register = register;

    protected void Register<TCommand>(Action<VelmorinGameProfile, TCommand> handler) where TCommand : ICommandData =>
        _register!(typeof(TCommand), handler);

    protected void Register<TCommand>(Func<VelmorinGameProfile, TCommand, Task> handler) where TCommand : ICommandData =>
        _register!(typeof(TCommand), handler);
}
