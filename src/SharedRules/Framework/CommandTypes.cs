namespace Velmorin.SharedRules;

/// <summary>Commands travel under their simple class name. Only those with a handler are known.</summary>
public sealed class CommandTypes(IEnumerable<Type> types)
{
    readonly Dictionary<string, Type> byName = types.ToDictionary(type => type.Name);

    public IReadOnlyCollection<Type> All => byName.Values;

    public static ExecuteCommandRequestDTO Write(ICommandData command, Type? overrideType = null) => new()
    {
        CommandType = (overrideType ?? command.GetType()).Name,
        CommandData = RulesJson.Write(command),
    };

    public ICommandData Read(ExecuteCommandRequestDTO request) =>
        byName.TryGetValue(request.CommandType ?? "", out var type)
            ? (ICommandData?)RulesJson.Read(request.CommandData ?? "null", type)
                ?? throw new ArgumentException($"The command {request.CommandType} is empty.")
            : throw new ArgumentException($"Unknown command type: {request.CommandType}");
}
