/*
 * Holds the settings for reaching the spreadsheet service, and decides whether a service account
 * or an API key is used. LoadOrCreateSettings reads them from a JSON file or writes one with the
 * defaults. Initialize must succeed before a download through DownloadSheetDataAsync; it checks
 * the chosen way and remembers success. For a service account it goes on to ServiceAccount, which
 * keeps the credential and the client.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Microsoft.Extensions.Logging;
using Velmorin.SharedRules;

namespace Velmorin.ContentTool;

/// <summary>How the tool proves itself to the spreadsheet service. It holds secrets, so its file lies outside the repository.</summary>
public sealed class GoogleAuthManager
{
    public static readonly string SERVICE_ACCOUNT_SETTINGS_PATH =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData), "Velmorin", "sheets.json");

    static readonly JsonSerializerOptions json = new() { WriteIndented = true };

    public string ServiceAccountJsonPath { get; set; } = "";

    /// <summary>Used when there is no key file.</summary>
    public ServiceAccountSettings? ServiceAccountSettings { get; set; }

    /// <summary>Wins when both ways are chosen.</summary>
    public bool IsUsingServiceAccount { get; set; } = true;

    public bool IsUsingApiKey { get; set; }

    public string ApiKey { get; set; } = "";

    public string BaseAddress { get; set; } = "https://sheets.googleapis.com";

    public string ApplicationName { get; set; } = "Velmorin";

    [JsonIgnore]
    public bool IsInitialized { get; private set; }

    /// <summary>
    /// Made at first use with the ApplicationName of that moment; a later change of the name does
    /// not reach it. Left out of the JSON, since it is working state and not a setting.
    /// </summary>
    [JsonIgnore]
    public ServiceAccountAuth ServiceAccount => field ??= new ServiceAccountAuth(ApplicationName);

    /// <summary>A missing file is made with the defaults, for its owner to fill in.</summary>
    public static GoogleAuthManager LoadOrCreateSettings(string path)
    {
        // A file that holds just the JSON word null gives the defaults; malformed JSON throws.
        if (File.Exists(path)) return JsonSerializer.Deserialize<GoogleAuthManager>(File.ReadAllText(path), json) ?? new();
        var settings = new GoogleAuthManager();
        // The full path is taken first because a bare file name has an empty directory part, which
        // CreateDirectory rejects.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllText(path, JsonSerializer.Serialize(settings, json));
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        return settings;
    }

    public bool Initialize()
    {
        // Only success is remembered: after a failure the next call checks again, but settings
        // changed after a success are not looked at here.
        if (IsInitialized) return true;
        // An API key is only checked for being there; no request is made, so a wrong one shows up
        // at the download.
        var fault =
            IsUsingServiceAccount ? InitializeServiceAccount() ? null : "The service account could not be initialised. Check the settings or the file's path."
            : IsUsingApiKey ? string.IsNullOrEmpty(ApiKey) ? "No API key is given" : null
            : "No authentication method is chosen";
        if (fault is not null) LogUtil.LogLine(LogLevel.Error, fault);
        return IsInitialized = fault is null;
    }

    /// <summary>
    /// The key file goes first. If it is missing or fails, the settings are tried, so the log may
    /// hold an error from the file although the result is true.
    /// </summary>
    internal bool InitializeServiceAccount() =>
        (File.Exists(ServiceAccountJsonPath) && ServiceAccount.InitializeFromJsonFile(ServiceAccountJsonPath))
        || (ServiceAccountSettings is not null && ServiceAccount.InitializeFromSettings(ServiceAccountSettings));
}
