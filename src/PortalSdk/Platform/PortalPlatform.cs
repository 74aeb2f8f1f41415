using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;
using Velmorin.PortalSdk.Browser;
using Velmorin.PortalSdk.Net;

namespace Velmorin.PortalSdk.Platform;

/// <summary>
/// All that the SDK uses of the machine and of the program around it. The program reports what happens to it
/// through <see cref="Focus"/> and <see cref="DeepLinks"/>.
/// </summary>
public sealed class PortalPlatform
{
    public PortalPlatform(IKeyValueStore store, DeviceFacts device, ILogger? log = null)
    {
        Store = store;
        Device = device;
        Log = new SecretBlankingLogger(log ?? NullLogger.Instance);
        DeepLinks = new DeepLinkListener(Log);
        Popup = new WebGlPopupHandler(Log);
    }

    public IKeyValueStore Store { get; }
    public DeviceFacts Device { get; }

    /// <summary>Writes no login codes and no tokens, whatever it is given.</summary>
    public ILogger Log { get; }

    public IPortalHttp Http { get; init; } = new PortalHttp();
    public TimeProvider Clock { get; init; } = TimeProvider.System;
    public UrlOpener Browser { get; init; } = new SystemBrowser();

    /// <summary>Null where the system itself delivers links to the game's own scheme.</summary>
    public IReturnListener? ReturnListener { get; init; } = new LoopbackReturnListener();

    /// <summary>The bridge to the hosting page of a web build. Without one, pages answer by link.</summary>
    public WebGlPopupHandler Popup { get; init; }

    public DeepLinkListener DeepLinks { get; }
    public ApplicationFocusListener Focus { get; } = new();
}
