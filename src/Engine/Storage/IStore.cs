namespace Velmorin.Engine;

/// <summary>
/// Small values that outlive the program. A key holds one value of one kind; read as another kind it counts as missing.
/// </summary>
public interface IStore
{
    float? GetFloat(string key);

    int? GetInt(string key);

    string? GetString(string key);

    void SetFloat(string key, float value);

    void SetInt(string key, int value);

    void SetString(string key, string value);

    bool Has(string key);

    void Delete(string key);

    void DeleteAll();

    /// <summary>Brings all changes to the disk. Errors are the caller's to handle.</summary>
    void Flush();
}
