namespace Velmorin.SharedRules;

/// <summary>The rules' way to the config tables, by the configs hash that the player's profile records.</summary>
public interface IConfigService
{
    T GetConfigDataProvider<T>(string? hash) where T : IConfigDataProvider;

    /// <summary>The configs hash that is served now.</summary>
    string? GetLastConfigsHash(string? clientHash);

    bool HasHash(string? profileConfigsHash);
}
