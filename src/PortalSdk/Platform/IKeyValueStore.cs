namespace Velmorin.PortalSdk.Platform;

/// <summary>Small values that outlive the program. A missing key reads as null.</summary>
public interface IKeyValueStore
{
    string? GetString(string key);
    void SetString(string key, string value);
    int? GetInt(string key);
    void SetInt(string key, int value);
    void DeleteKey(string key);
}
