namespace Velmorin.SharedRules;

/// <summary>Which client versions may play, by platform.</summary>
public sealed class RequiredAppVersionConfigProvider : IConfigDataProvider
{
    public OrderedDictionary<string, RequiredAppVersionConfigData> AppVersions = [];

    public override string SheetName => "RequiredAppVersion";

    protected override string NoRowsError => "RequiredAppVersionConfigProvider data == null || data.Count == 0";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data) => AppVersions = data.ById(row => new RequiredAppVersionConfigData(
        row.Text("platform"), row.Read("min_version", Version.Parse), row.Read("target_version", Version.Parse),
        row.Read("banned_versions", text => CollectionUtils.StringToStringList(text, ',').ConvertAll(Version.Parse))), "platform");

    public static bool VersionIsOlderThenPrevious(string previousVersion, string clientVersion) =>
        Version.Parse(clientVersion) < Version.Parse(previousVersion);

    /// <summary>A version newer than the target is refused too: its rules would differ from the server's.</summary>
    public bool IsValidVersion(Version myVersion, string myPlatform)
    {
        var versions = AppVersions[myPlatform];
        if (versions.BannedVersions.Contains(myVersion)) return false;
        if (versions.MinVersion <= myVersion && myVersion <= versions.TargetVersion) return true;
        LogUtil.LogError(this, $"Invalid version {myVersion} for platform {myPlatform}, " +
            $"TargetVersion: {versions.TargetVersion}, MinVersion: {versions.MinVersion}");
        return false;
    }
}

/// <summary>Oldest, newest and refused versions of one platform. A missing part counts as less than any: 1.0 is below 1.0.0.</summary>
public sealed record RequiredAppVersionConfigData(
    string platform, Version MinVersion, Version TargetVersion, List<Version> BannedVersions);
