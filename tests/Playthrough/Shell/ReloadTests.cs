using System.Runtime.CompilerServices;

namespace Velmorin.Playthrough;

public class ReloadTests : ShellTest
{
    [Fact]
    public void Ten_reloads_leave_nothing_of_the_old_runs_alive()
    {
        Start();
        var old = new List<WeakReference>();
        var counts = new List<object>();
        for (var i = 0; i <= 10; i++)
        {
            PlayAndReload(old);
            Wait(1);
            counts.Add((Game.RunningWork, Game.Tweens.Count, Game.Assets.OpenHandles, Game.Root.Tree().Count(), Host.Sound.Sources.Count));
            SetSail();
        }
        // The list of what was drawn last names its nodes until the next frame.
        using (Host.Picture()) { }
        // One collection is enough, unless a worker thread has not let go yet; what truly leaks stays for all of them.
        for (var tries = 0; tries < 120; tries++)
        {
            GC.Collect();
            if (!old.Exists(service => service.IsAlive)) break;
            Thread.Sleep(250);
        }

        Assert.All(counts, count => Assert.Equal(counts[0], count));
        Assert.DoesNotContain(old, service => service.IsAlive);
        Assert.Single(CallsTo(ServerPaths.Load), call => !call.Headers.Any(header => header.Name == ServerHeaders.SessionToken));
    }

    [Fact]
    public void A_reload_sends_what_is_queued_happens_once_and_measures_no_server_again()
    {
        Start();
        var pings = CallsTo(ServerPaths.Ping).Count;
        Execute(Rename("Wren"));
        Reload(() =>
        {
            Entry.ReloadGame();
            Entry.ReloadGame();
        });
        SetSail();
        Assert.Single(Game.Root.Children.OfType<ScopeNode>());
        Assert.Equal(("Wren", pings), (Profile.Profile.PlayerName, CallsTo(ServerPaths.Ping).Count));
    }

    [Fact]
    public void Dots_that_were_followed_stay_off_after_a_change_of_language()
    {
        Start(Sample.Veteran);
        Assert.Equal((true, true), FollowedOnes());
        Host.Run(Get<ArtifactsEntrance>().Open);
        Host.Run(() => Get<MainScreens>().Open(MainChangeController.MainType.fellow));
        Reload();
        SetSail();
        Assert.Equal((false, false), FollowedOnes());

        (bool, bool) FollowedOnes() => (Get<ArtifactsEntrance>().HasDot, Get<MainScreens>().FellowCheckBadge());
    }

    [Fact]
    public void A_reload_in_the_middle_of_loading_is_no_error()
    {
        Launch();
        Network.Delay = TimeSpan.FromSeconds(1);
        Tap("LoadingScreenUIWindow/startGameButton");
        Tap("LoadingScreenUIWindow/languageButton");
        Reload(() => Find<ChangeLanguageWindow>("ChangeLanguageWindow").SelectLanguage(SystemLanguage.German));
        Network.Delay = TimeSpan.Zero;
        Assert.Equal("Leinen los", Text("LoadingScreenUIWindow/startGameButton"));
        SetSail();
    }

    [Theory]
    [InlineData(false, 0, "Wren", 0.1)]
    [InlineData(true, 0, "", 0)]
    [InlineData(false, 10, "", 2.1)]
    public void Closing_sends_what_is_queued_but_does_not_wait_long(bool isBlocked, int serverSeconds, string stored, double mostSeconds)
    {
        Start();
        Sync();
        if (isBlocked) Provider.AddSendCommandBlocker("tutorial");
        Network.Delay = TimeSpan.FromSeconds(serverSeconds);
        Execute(Rename("Wren"));
        Host.Run(Entry.SendWhatIsQueued, mostSeconds);
        Assert.Equal(stored, StoredName);
        Kill();
    }

    /// <summary>Whoever signs out of the desktop does that first, and the game may hear no more.</summary>
    [Fact]
    public void Leaving_the_window_sends_what_is_queued_and_nothing_twice()
    {
        Start();
        Sync();
        Network.Delay = TimeSpan.FromSeconds(1);
        Execute(Rename("Wren"));
        LookElsewhere();
        Execute(Rename("Robin"));
        LookElsewhere();
        LookElsewhere();
        Wait(2);
        Assert.Equal("Robin", StoredName);
        Assert.Equal(["Wren", "Robin"], Sent<ChangeNameProfileCommand>().Select(batch => Assert.Single(batch).NewName));

        void LookElsewhere()
        {
            Game.Input.WindowFocused(false);
            Wait(0.1);
            Game.Input.WindowFocused(true);
        }
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    void PlayAndReload(List<WeakReference> old)
    {
        object window = Show(new VillageBuildPreviewPopup.ShowData(new(Player, VillageBuildingType.Market)));
        Get<FlyText>().Show("+5");
        Execute(Rename("Run " + old.Count));
        old.AddRange(new[] { window, Provider, Windows, Get<SoundManager>(), Get<LocalizationManager>(), Get<Pools>() }.Select(service => new WeakReference(service)));
        Reload();
    }
}
