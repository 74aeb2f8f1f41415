using System.Reflection;

namespace Velmorin.SharedRules;

/// <summary>
/// Marks the shared services of <see cref="RulesHost"/>, so that a container can hand them out by their types, in the order in
/// which they stand there.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class InGameModuleSingleton : Attribute
{
    static readonly List<PropertyInfo> marked =
        [.. typeof(RulesHost).GetProperties().Where(property => property.IsDefined(typeof(InGameModuleSingleton))).OrderBy(property => property.MetadataToken)];

    public static List<Type> GetAllTypes() => marked.ConvertAll(property => property.PropertyType);

    public static object Get(Type type, RulesHost rules) => marked.Find(property => property.PropertyType == type)!.GetValue(rules)!;
}
