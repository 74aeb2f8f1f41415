namespace Velmorin.Client.Features;

/// <summary>The clip over a full-screen picture, with its switch, its progress and the fades at the ends of each round.</summary>
public sealed class DSEVideoView : Node, IUpdates
{
    const float FadeSeconds = 0.5f;
    const double LongestLoad = 5;

    readonly UIStateChanger shown = new();
    readonly AddressableVideoLoader loader = new();
    readonly Shape cover = new(new(Form.Rectangle, SKColors.Black));
    readonly Row progress = new(16);
    readonly UISlider progressBar = new(height: 22);
    readonly Label counter = new(Texts.Timer.OverPicture());
    bool fadesLoopEnds;
    int countedSeconds;

    /// <summary>Whoever holds the view gives it its place and says what it does.</summary>
    public UIButton ToggleButton { get; } = Buttons.Round("image-fill", size: 72);

    public bool IsShown => shown.CurrentState == UIStateChanger.OnState;

    /// <summary>Zero without a clip.</summary>
    public Vector2 ClipSize => Movie.Source is { } clip ? new(clip.Width, clip.Height) : Vector2.Zero;

    Movie Movie => loader.Target;

    protected override Node Layout()
    {
        ToggleButton.Find<Picture>()!.When(UIStateChanger.OffState, picture: "play-fill", of: shown);
        progress.Add(progressBar.Growing(), counter);
        return new Node { loader.Fill(), cover.Fill(), progress.FillBottom(40, 14, 24) }.Fill().When(UIStateChanger.OnState, alpha: 1, of: shown);
    }

    /// <summary>Ends when the clip plays, or won't: one that can't be had is logged and left out. An empty address clears the view.</summary>
    public async Task Play(string address, DSEFullscreenImageData record, bool isSwitchedOff, IHttp http, CancellationToken token)
    {
        Clear();
        if (address.Length == 0) return;
        using var loading = CancellationTokenSource.CreateLinkedTokenSource(token);
        var load = record.ForceVideoByUrl ? Download(address, http, loading.Token) : loader.Load(address, loading.Token);
        if (!await Game.Frame.Within(LongestLoad, load))
        {
            LogUtil.LogError(this, $"The video {address} doesn't load");
            loading.Cancel();
        }
        if (token.IsCancellationRequested || Movie.Source is null) return;

        (Movie.Loop, fadesLoopEnds, progress.Active) = (!record.StopAfterPlayed, record.FadeLoopEnds, record.ShowVideoProgressBar);
        ToggleButton.Active = true;
        Show(!isSwitchedOff, instant: true);
        Update();
        await loader.Play().WaitAsync(token);
    }

    public void Show(bool on, bool instant) => shown.Go(UIStateChanger.StateFor(on), instant);

    public void Clear()
    {
        loader.Release();
        (fadesLoopEnds, countedSeconds) = (false, -1);
        ToggleButton.Active = progress.Active = false;
        cover.Alpha = 0;
        Show(false, instant: true);
    }

    public void Update()
    {
        if (Movie.Length <= 0) return;
        if (fadesLoopEnds) cover.Alpha = 1 - (float)Math.Min(Math.Min(Movie.Time, Movie.Length - Movie.Time) / FadeSeconds, 1);
        if (!progress.Active) return;
        progressBar.Init((int)(Movie.Time * 1000), (int)(Movie.Length * 1000), "");
        if (countedSeconds == (int)Movie.Time) return;
        countedSeconds = (int)Movie.Time;
        counter.Text = FormatVideoTime(Movie.Time);
    }

    /// <summary>"2:05".</summary>
    public static string FormatVideoTime(double seconds)
    {
        var whole = double.IsFinite(seconds) && seconds > 0 ? (long)seconds : 0;
        return string.Create(CultureInfo.InvariantCulture, $"{whole / 60}:{whole % 60:00}");
    }

    async Task Download(string address, IHttp http, CancellationToken token)
    {
        var reply = await http.Send(new HttpCall("GET", address), token);
        token.ThrowIfCancellationRequested();
        try
        {
            if (!reply.IsSuccess) throw new InvalidDataException(reply.Error);
            Movie.Source = MovieClip.Load(address, reply.Body);
            Movie.Active = true;
        }
        catch (InvalidDataException error)
        {
            LogUtil.LogError(this, "Failed to download video: " + error.Message);
        }
    }
}
