namespace Velmorin.SharedRules;

/// <summary>A resource and the command that grants it.</summary>
public sealed class ResourcesBuffData(string resourceId, Type commandType)
{
    public readonly string ResourceId = resourceId;
    public readonly string CommandType = commandType.Name;
}
