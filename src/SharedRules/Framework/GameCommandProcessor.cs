/*
 * Maps command types to handlers and runs the one that fits a command. Typed handlers pass through
 * Adapt, which wraps them in one of two uniform delegates, and land in the table for plain or for
 * awaited handlers. ExecuteCommand looks the type up there, so registration has to come first.
 */
namespace Velmorin.SharedRules;

public delegate void CommandHandler(UserProfile? profile, ICommandData? command);

public delegate Task CommandHandlerAsync(UserProfile? profile, ICommandData? command);

/// <summary>The table of command handlers. Nothing is rolled back when a handler fails halfway.</summary>
public abstract class GameCommandProcessor
{
    /// <summary>
    /// Registering a type again in the same table replaces its handler. A type in both tables runs
    /// only the handler from this one, because ExecuteCommand looks here first.
    /// </summary>
    readonly Dictionary<Type, CommandHandler> handlers = [];
    readonly Dictionary<Type, CommandHandlerAsync> handlersAsync = [];

    public IEnumerable<Type> TypesWithHandler => handlers.Keys.Union(handlersAsync.Keys);

    public void RegisterHandler<TProfile, TCommand>(Action<TProfile, TCommand> handler)
        where TProfile : UserProfile where TCommand : ICommandData =>
        handlers[typeof(TCommand)] = Adapt(handler);

    public void RegisterHandlerAsync<TProfile, TCommand>(Func<TProfile, TCommand, Task> handler)
        where TProfile : UserProfile where TCommand : ICommandData =>
        handlersAsync[typeof(TCommand)] = Adapt(handler);

    /// <summary>
    /// The casts run at each call, not at registration, so a profile or command of the wrong type
    /// throws only when the command is executed.
    /// </summary>
    internal static CommandHandler Adapt<TProfile, TCommand>(Action<TProfile, TCommand> handler)
        where TProfile : UserProfile where TCommand : ICommandData =>
        (profile, command) => handler((TProfile)profile!, (TCommand)command!);

    internal static CommandHandlerAsync Adapt<TProfile, TCommand>(Func<TProfile, TCommand, Task> handler)
        where TProfile : UserProfile where TCommand : ICommandData =>
        (profile, command) => handler((TProfile)profile!, (TCommand)command!);

    /// <summary>Takes a handler of either form; anything else is ignored.</summary>
    protected bool RegisterHandler(Type commandType, Delegate handler)
    {
        // Matching goes by exact delegate type, which is why FeatureCommandProcessor passes its
        // typed handlers through Adapt before they get here.
        switch (handler)
        {
            case CommandHandler direct:
                handlers[commandType] = direct;
                break;
            case CommandHandlerAsync awaited:
                handlersAsync[commandType] = awaited;
                break;
        }
        return true;
    }

    public virtual async Task ExecuteCommand(UserProfile profile, ICommandData command, Type? overrideType = null)
    {
        // The override changes only the lookup key. The command itself is passed on as it is and
        // must still cast to the type that the chosen handler expects.
        var key = overrideType ?? command.GetType();
        if (handlers.TryGetValue(key, out var handler)) handler(profile, command);
        else if (handlersAsync.TryGetValue(key, out var handlerAsync)) await handlerAsync(profile, command);
        else throw new InvalidOperationException("No handler registered for command type: " + key.Name);
    }
}
