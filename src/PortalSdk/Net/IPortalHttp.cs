namespace Velmorin.PortalSdk.Net;

public interface IPortalHttp
{
    /// <summary>
    /// Completes once the transfer has ended, whatever came of it. Only a cancellation ends the task with an error.
    /// </summary>
    Task<PortalAnswer> SendWebRequestAsTask(PortalRequest request, CancellationToken ct);
}
