using System.Text.Json.Serialization;
using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Shell;

/// <summary>The regions, best first.</summary>
public sealed class ServersHealthPrefsData
{
    public List<ServerHealthPrefsData> Servers = [];

    public void AddServers(IEnumerable<ServerHealthData> measurements)
    {
        foreach (var measured in measurements)
        {
            if (Find(measured.ServerRegionName) is { } region) region.ServerUrls.Add(measured.ServerUrl);
            else Servers.Add(new(measured.ServerRegionName, [measured.ServerUrl]));
        }
    }

    public string GetFirstUrlViaRegion(string region) => UrlsOf(region)[0];

    public string GetBackupUrlViaRegion(string region) => UrlsOf(region).Take(2).Last();

    ServerHealthPrefsData? Find(string region) => Servers.Find(entry => entry.ServerRegionName == region);

    List<string> UrlsOf(string region)
    {
        var urls = Find(region)?.ServerUrls;
        if (urls is { Count: > 0 }) return urls;
        var fault = "Server with region " + region + (urls is null ? " not found and server == null" : " has no urls");
        LogUtil.LogLine(LogLevel.Error, fault);
        throw new InvalidOperationException(fault);
    }
}

/// <param name="ServerUrls">Base addresses, the primary first.</param>
public sealed record ServerHealthPrefsData(
    [property: JsonPropertyName("<ServerRegionName>k__BackingField")] string ServerRegionName,
    List<string> ServerUrls);

/// <param name="SuccessData">For each ping, whether it was answered.</param>
public sealed record ServerHealthData(string ServerRegionName, string ServerUrl, List<bool> SuccessData)
{
    /// <summary>A server that nobody asked counts as well.</summary>
    public float CalculateSuccessDataRate() => SuccessData.Count == 0 ? 1 : SuccessData.Count(answered => answered) / (float)SuccessData.Count;
}
