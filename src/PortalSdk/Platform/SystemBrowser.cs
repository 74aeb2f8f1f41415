using System.Diagnostics;

namespace Velmorin.PortalSdk.Platform;

public sealed class SystemBrowser : UrlOpener
{
    protected override void OpenPage(Uri address) =>
        Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
}
