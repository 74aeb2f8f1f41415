using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;

namespace Velmorin.LocalServer;

/// <summary>Every request comes by here, through a socket or without: it is read whole, then answered in one transaction.</summary>
sealed class RequestDesk(GameServer server, Routes routes)
{
    /// <summary>Far above what any honest client sends.</summary>
    public const int LargestRequest = 1 << 20;

    // All that the framework's results ask for.
    static readonly IServiceProvider services =
        new ServiceCollection().AddSingleton<ILoggerFactory>(NullLoggerFactory.Instance).BuildServiceProvider();

    /// <summary>False when the connection is to break in place of an answer.</summary>
    public async Task<bool> Answer(HttpContext context)
    {
        var switches = server.Switches;
        if (switches.Delay > TimeSpan.Zero) await Task.Delay(switches.Delay, server.Options.Clock, context.RequestAborted);
        if (switches.Down) return false;

        var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body, context.RequestAborted);
        body.Position = 0;
        context.Request.Body = body;
        context.RequestServices = services;

        if (Decide(context) is not { } result) return false;
        await result.ExecuteAsync(context);
        return true;
    }

    IResult? Decide(HttpContext context)
    {
        if (!BrowserGuard.Admits(context)) return Results.StatusCode(StatusCodes.Status403Forbidden);
        var request = context.Request;
        try
        {
            if (request.Body.Length > LargestRequest) throw new Refusal($"It has {request.Body.Length} bytes.");
            var result = server.Run(() => routes.Answer(request));
            return server.Switches.LosesAnswerTo(request) ? null : result;
        }
        catch (Exception) when (server.Switches.Down)
        {
            return null;
        }
        catch (Refusal refusal)
        {
            server.Options.Log.LogWarning("[GameServer] Refused {Method} {Path}: {Reason}", request.Method, request.Path, refusal.Message);
            return Results.Text(refusal.Answer, statusCode: StatusCodes.Status400BadRequest);
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode == SQLitePCL.raw.SQLITE_FULL)
        {
            server.Options.Log.LogWarning("[GameServer] No room on the disk for {Method} {Path}", request.Method, request.Path);
            return Results.Text("There is no room on the server's disk.", statusCode: StatusCodes.Status507InsufficientStorage);
        }
        catch (Exception fault)
        {
            server.Options.Log.LogError(fault, "[GameServer] Failed to answer {Method} {Path}", request.Method, request.Path);
            return Results.Text("The server failed; its log says why.", statusCode: StatusCodes.Status500InternalServerError);
        }
    }
}
