using System.Text;
using Velmorin.PortalSdk.Net;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.Client.Shell;

/// <summary>Gives the portal SDK the game's own store, network, browser and clock.</summary>
public sealed class PortalMachine(PlayerPrefsWrapper prefs, IHttp http, IBrowser browser) : UrlOpener, IKeyValueStore, IPortalHttp
{
    /// <summary>Why a page that was to open didn't.</summary>
    public const string NoBrowser = "No browser opened.";

    public PortalPlatform PlatformFor(Game game, Device device)
    {
        var facts = new DeviceFacts(device.Id, "Velmorin") { Language = device.Language.Split('-')[0] };
        var platform = new PortalPlatform(this, facts, game.Logs.CreateLogger("Portal")) { Http = this, Browser = this, Clock = game.Clocks.Time };
        game.Input.FocusChanged += platform.Focus.OnApplicationFocus;
        game.Root.Life.OnEnd(() => (platform.ReturnListener as IDisposable)?.Dispose());
        return platform;
    }

    protected override void OpenPage(Uri address)
    {
        if (!browser.Open(address.AbsoluteUri)) throw new InvalidOperationException(NoBrowser);
    }

    async Task<PortalAnswer> IPortalHttp.SendWebRequestAsTask(PortalRequest request, CancellationToken ct)
    {
        List<(string, string)> headers = request.Json is null ? [] : [("Content-Type", "application/json")];
        if (request.AccessToken is not null) headers.Add(("Authorization", "Bearer " + request.AccessToken));
        var call = new HttpCall(request.Json is null ? "GET" : "POST", request.Url)
        {
            Headers = headers,
            Body = request.Json is null ? null : Encoding.UTF8.GetBytes(request.Json),
            TimeLimit = RequestSender.AttemptTime,
        };
        var reply = await http.Send(call, ct);
        return new(reply.Status, reply.Status == 0 ? null : reply.Text, reply.IsSuccess ? null : reply.Error);
    }

    string? IKeyValueStore.GetString(string key) => prefs.HasKey(key) ? prefs.GetString(key) : null;

    int? IKeyValueStore.GetInt(string key) => prefs.HasKey(key) ? prefs.GetInt(key) : null;

    void IKeyValueStore.SetString(string key, string value) => prefs.SetString(key, value);

    void IKeyValueStore.SetInt(string key, int value) => prefs.SetInt(key, value);

    void IKeyValueStore.DeleteKey(string key) => prefs.DeleteKey(key);
}
