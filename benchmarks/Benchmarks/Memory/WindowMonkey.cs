using Velmorin.Client.Start;
using Velmorin.Playthrough;
using Velmorin.Tests;

namespace Velmorin.Benchmarks;

/// <summary>The monkey of the tests in the real window. It checks nothing, and is its own browser, in which it pays for whatever it has chosen.</summary>
sealed class WindowMonkey(Game game, GameEntryPoint entry) : IBrowser
{
    const int StepsUntilLeaving = 60, EscapesToLeave = 4;
    const string StartButton = "LoadingScreenUIWindow/startGameButton";

    readonly MonkeyChoices choose = new(seed: 1);

    public int Steps { get; private set; }

    /// <summary>The windows that were on top.</summary>
    public HashSet<string> Seen { get; } = [];

    public int Reloads { get; private set; }

    public async Task Play(TimeSpan time)
    {
        for (var end = game.Clocks.Real + time.TotalSeconds; game.Clocks.Real < end; Steps++)
        {
            // It has chosen another language, or the like.
            if (game.Root.Find(StartButton) is UIButton start && !entry.Loader.IsGameStarted)
            {
                Reloads++;
                start.Click();
                await game.Frame.Until(() => entry.Loader.IsGameStarted || entry.Loader.Overlay.Active);
            }
            if (entry is { IsReloading: false, Loader.IsGameStarted: true })
            {
                Seen.Add(entry.Loader.Scope!.Get<WindowManager>().LastOpenedWindow?.Name ?? "");
                await (Steps % StepsUntilLeaving < EscapesToLeave ? Press(Key.Escape) : Step());
            }
            await game.Frame.Delay(choose.Random.Next(4) == 0 ? 0.05 : 0.4, Clock.Real);
        }
    }

    public bool Open(string address)
    {
        if (address.Contains("/portal/"))
            Task.Run(() => PortalVisitor.Submit(new SocketsHttpHandler { UseProxy = false, AllowAutoRedirect = false }, address, ("decision", "pay")));
        return true;
    }

    Task Step() => choose.Random.Next(100) switch
    {
        < 40 when game.Input.TextTarget is not null => Now(() => game.Input.TextTyped(choose.AnyWord())),
        < 70 when choose.Control(game, PointerUse.Press | PointerUse.Click) is var (_, at) => Drag(at, at, frames: 1),
        < 76 when choose.Control(game, PointerUse.Drag) is var (_, at) => Drag(at, Vector2.Lerp(at, choose.Anywhere(), 0.5f), frames: 6),
        < 79 when choose.Control(game, PointerUse.Scroll) is var (_, at) => Now(() => game.Input.WheelTurned(at, choose.Random.Next(-8, 5))),
        < 86 when choose.Anywhere() is var at => Drag(at, at, frames: 1),
        < 97 => Press(choose.AnyKey()),
        _ => game.Frame.Delay(4, Clock.Real),
    };

    async Task Drag(Vector2 from, Vector2 to, int frames)
    {
        game.Input.PointerMoved(from);
        game.Input.PointerPressed(from);
        for (var i = 1; i <= frames; i++)
        {
            await game.Frame.Next();
            game.Input.PointerMoved(Vector2.Lerp(from, to, i / (float)frames));
        }
        game.Input.PointerReleased(to);
    }

    async Task Press(Key key)
    {
        game.Input.KeyDown(key);
        await game.Frame.Next();
        game.Input.KeyUp(key);
    }

    static Task Now(Action act)
    {
        act();
        return Task.CompletedTask;
    }
}
