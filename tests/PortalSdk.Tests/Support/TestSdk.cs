using Velmorin.PortalSdk.Auth;
using Velmorin.PortalSdk.Browser;
using Velmorin.PortalSdk.Config;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.Tests.Support;

/// <summary>The SDK on a scripted portal, with a clock, a browser and a store that the test holds in its hands.</summary>
sealed class TestSdk
{
    public const string Guest = """{"id":"g1","is_guest":true,"access_token":"guest-token","refresh_token":"guest-refresh"}""";
    public const string GuestUser = """{"id":"g1","is_guest":true}""";
    public const string FullUser = """{"id":"f1","is_guest":false}""";
    public const string NewPair = """{"access_token":"new-token","refresh_token":"new-refresh"}""";

    public TestSdk(MemoryStore? store = null, HostingPage? popup = null, string launchUrl = "")
    {
        Store = store ?? Store;
        Machine = new PortalPlatform(Store, new DeviceFacts("device", "game") { LaunchUrl = launchUrl }, Log)
        {
            Http = Http,
            Clock = Clock,
            Browser = Browser,
            ReturnListener = null,
            Popup = popup ?? new WebGlPopupHandler(Log),
        };
        Sdk = new QuilloraSdk(Config("http://portal.test"), "Android", null, Machine);
        Sdk.Initialize();
    }

    public MemoryStore Store { get; } = new();
    public LogLines Log { get; } = new();
    public ScriptedHttp Http { get; } = new();
    public ManualClock Clock { get; } = new();
    public ClosedBrowser Browser { get; } = new();
    public PortalPlatform Machine { get; }
    public QuilloraSdk Sdk { get; }

    /// <summary>All reports of ended logins from now on.</summary>
    public List<(LoginKind, bool)> RecordEnds()
    {
        var ends = new List<(LoginKind, bool)>();
        Sdk.OnLoginCompleted += (kind, isComplete) => ends.Add((kind, isComplete));
        return ends;
    }

    public static QuilloraConfig Config(string url) => new()
    {
        DevEnvironment = new() { BaseServiceUrl = url, AttributionServiceUrl = url },
        StorageEncryptionSalt = "salt",
    };
}
