namespace Velmorin.SharedRules.Config;

/// <summary>Holds one set of tables, by their type. Client and server use it alike.</summary>
public sealed class ConfigService : IConfigService
{
    Dictionary<Type, IConfigDataProvider> _configs = [];
    string? _configsHash;

    public ConfigService() { }

    public ConfigService(params IReadOnlyList<IConfigDataProvider> tables) => Initialize(tables);

    public IReadOnlyCollection<IConfigDataProvider> Tables => _configs.Values;

    public void Initialize(IReadOnlyList<IConfigDataProvider> tables) =>
        _configs = tables.ToDictionary(table => table.GetType());

    public T GetConfigDataProvider<T>(string? hash = null) where T : IConfigDataProvider =>
        _configs.TryGetValue(typeof(T), out var table)
            ? (T)table
            : throw new InvalidOperationException($"ConfigDataProvider for type {typeof(T).FullName} not found");

    /// <summary>The text that names exactly this set of tables.</summary>
    public string GetConfigsHash()
    {
        if (string.IsNullOrEmpty(_configsHash))
        {
            _configsHash = ConfigDataProcessor.ComputeJsonHash(_configs.Values.Select(table => (string?)table.hash).ToList());
        }

        return _configsHash;
    }

    public string? GetLastConfigsHash(string? clientHash) => _configsHash;

    public bool HasHash(string? profileConfigsHash) => profileConfigsHash == _configsHash;
}
