using System.Collections.Concurrent;
using System.Reflection;

namespace Velmorin.Engine;

/// <summary>Marks a field, or all nodes of a class, that only belong to how something is built: they are no step of an object's path.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class)]
public sealed class UnnamedAttribute : Attribute;

/// <summary>Gives each node the name of the field that holds it, so that layouts need no second list of names.</summary>
static class FieldNames
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> fields = new();

    public static void Apply(Node owner)
    {
        foreach (var field in fields.GetOrAdd(owner.GetType(), Read))
            if (field.GetValue(owner) is Node { Name.Length: 0 } node && node != owner.Parent)
                node.Name = NameOf(field);
    }

    static FieldInfo[] Read(Type type)
    {
        var found = new List<FieldInfo>();
        for (var t = type; t is not null && t != typeof(Node); t = t.BaseType)
            found.AddRange(t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(f => typeof(Node).IsAssignableFrom(f.FieldType) && !f.IsDefined(typeof(UnnamedAttribute)) && !f.FieldType.IsDefined(typeof(UnnamedAttribute))));
        return [.. found];
    }

    /// <summary>A property's field is called "&lt;Title&gt;k__BackingField".</summary>
    static string NameOf(FieldInfo field) =>
        field.Name[0] == '<' ? field.Name[1..field.Name.IndexOf('>')] : field.Name.TrimStart('_');
}
