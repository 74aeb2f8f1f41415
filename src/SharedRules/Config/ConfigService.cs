/*
 * Keeps the tables in a dictionary by their run-time type and derives one hash from the hashes of
 * them all. GetConfigsHash works that hash out on its first call and keeps it; GetLastConfigsHash
 * and HasHash read the kept value without computing it, so GetConfigsHash has to run before them,
 * as ConfigLoader.Load sees to.
 */
namespace Velmorin.SharedRules;

/// <summary>Holds one set of tables, by their type. Client and server use it alike.</summary>
public sealed class ConfigService : IConfigService
{
    Dictionary<Type, IConfigDataProvider> configs = [];
    string? configsHash;

    public ConfigService() { }

    public ConfigService(params IReadOnlyList<IConfigDataProvider> tables) => Initialize(tables);

    public IReadOnlyCollection<IConfigDataProvider> Tables => configs.Values;

    /// <summary>
    /// Two tables of the same type make ToDictionary throw.
    /// </summary>
    public void Initialize(IReadOnlyList<IConfigDataProvider> tables) =>
        configs = tables.ToDictionary(table => table.GetType());

    /// <summary>
    /// Finds the exact type; asking for a base class of a table throws.
    /// </summary>
    public T GetConfigDataProvider<T>(string? hash = null) where T : IConfigDataProvider =>
        configs.TryGetValue(typeof(T), out var table)
            ? (T)table
            : throw new InvalidOperationException($"ConfigDataProvider for type {typeof(T).FullName} not found");

    /// <summary>The text that names exactly this set of tables.</summary>
    public string GetConfigsHash()
    {
        if (string.IsNullOrEmpty(configsHash))
        {
            configsHash = ConfigDataProcessor.ComputeJsonHash(configs.Values.Select(table => (string?)table.hash).ToList());
        }
        return configsHash;
    }

    public string? GetLastConfigsHash(string? clientHash) => configsHash;

    public bool HasHash(string? profileConfigsHash) => profileConfigsHash == configsHash;
}
