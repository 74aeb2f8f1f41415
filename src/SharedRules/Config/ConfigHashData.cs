namespace Velmorin.SharedRules;

/// <summary>The hash of one table.</summary>
public sealed class ConfigHashData(string name, string hash)
{
    public string name = name;
    public string hash = hash;

    public override string ToString() => name + "," + hash;
}

/// <summary>
/// For whoever publishes tables: the hashes of a set of them, stamped with the moment (UTC, seconds since 1970) it was built.
/// The game compares one hash of all.
/// </summary>
public sealed class AllConfigsHashData(List<ConfigHashData> configs, DateTimeOffset now)
{
    public long timestamp = now.ToUnixTimeSeconds();
    public List<ConfigHashData> configs = configs;
}
