namespace Velmorin.Client.Shell;

/// <summary>How features ask the game server: by a path such as "InboxRewards/unclaimed", in the player's name.</summary>
public sealed class GameRequestSender(RequestSender sender, GameSettings settings, LocalServerInfoStorage servers, StoredIdentity identity)
{
    public async Task<RequestResult<T>> SendRequestToServer<T>(string requestUrl, CancellationToken token, object? requestData,
        RequestSender.MethodType methodType = RequestSender.MethodType.POST) =>
        await SendAs<T>(identity.UserId, requestUrl, token, requestData, methodType);

    public Task<RequestResult<T>> Get<T>(string requestUrl, CancellationToken token) =>
        SendRequestToServer<T>(requestUrl, token, null, RequestSender.MethodType.GET);

    /// <summary>For the load, which has no user yet, and for batches.</summary>
    internal Task<RequestResult<T>> SendAs<T>(string userId, string requestUrl, CancellationToken token, object? requestData,
        RequestSender.MethodType methodType, params (string, string)[] moreHeaders) =>
        sender.SendRequestToServer<T>(settings.ServerUrl + requestUrl, servers.GetSelectedServerName(), userId, token, requestData, methodType,
            settings.ServerBackupUrl + requestUrl, moreHeaders);
}
