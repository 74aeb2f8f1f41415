namespace Velmorin.Client.Shell;

/// <summary>
/// Sends an address that begins with "/" to the host of this run. So nothing that is stored names the host, whose port may differ
/// at each start, and a request that comes early waits until the program's own server listens.
/// </summary>
public sealed class HostedHttp(IHttp http, Task<string> host) : IHttp
{
    public async Task<HttpReply> Send(HttpCall call, CancellationToken token = default) =>
        await http.Send(call.Address.StartsWith('/') ? call with { Address = await host.WaitAsync(token) + call.Address } : call, token);
}
