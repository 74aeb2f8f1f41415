/*
 * Lists the core types by ascending value, No included, and forms keys such as #core_type_Brave.
 */
namespace Velmorin.SharedRules;

public static class CoreTypeExtensions
{
    public static readonly IReadOnlyList<CoreType> CoreTypeValues = Enum.GetValues<CoreType>();

    public static string ToLocalizationKey(this CoreType coreType) => $"#core_type_{coreType}";
}
