namespace Velmorin.Client.Start;

/// <summary>
/// While the program's own server has no room on its disk, requests wait for it here, and the player is told. Afterwards the game
/// goes on, and nothing is lost.
/// </summary>
/// <param name="folder">Where that server keeps the players; null in a game that plays on another's.</param>
public sealed class FullDisk(IHttp http, Game game, string? folder) : IHttp
{
    const int InsufficientStorage = 507;
    const double SecondsBetweenTries = 2;

    int waiting;

    /// <summary>Names the folder. The task ends when there is room.</summary>
    public event Action<string, Task>? Noticed;

    /// <summary>For the server itself, which can't start before the task has ended.</summary>
    public void Tell(Task over)
    {
        if (folder is not null) Noticed?.Invoke(folder, over);
    }

    public async Task<HttpReply> Send(HttpCall call, CancellationToken token = default)
    {
        var reply = await http.Send(call, token);
        if (reply.Status != InsufficientStorage || folder is null) return reply;
        if (waiting++ == 0) Tell(game.Frame.Until(() => waiting == 0, game.Root.Life));
        try
        {
            while (reply.Status == InsufficientStorage)
            {
                await game.Frame.Delay(SecondsBetweenTries, Clock.Real, token);
                reply = await http.Send(call, token);
            }
            return reply;
        }
        finally
        {
            waiting--;
        }
    }
}
