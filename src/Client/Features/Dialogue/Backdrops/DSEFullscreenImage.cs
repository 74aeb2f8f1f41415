namespace Velmorin.Client.Features;

/// <summary>
/// Covers the stage with a picture or a clip, shown as a postcard before its own blurred copy. It stays until the scene says
/// otherwise, and takes its time also in a replay.
/// </summary>
public sealed class DSEFullscreenImage : DSEBaseEffect, IDSEPreloadable
{
    const float Border = 18;

    static readonly Vector2 largest = new(1016, 762);
    static readonly SKColor night = Colors.RewardVeil.WithAlpha(255);
    static readonly ShapeStyle paper = new(14, Colors.White) { Edge = new(Colors.PaperEdge, 6), Shadow = new(Colors.Shade(0.42f), 30, 14) };

    readonly Dictionary<string, AssetHandle<Sprite>> preloaded = [];
    readonly Node layer = new Shape(new(Form.Rectangle, night));
    readonly BlurredPicture blurryFrame = new(night.WithAlpha(97)) { Crops = true };
    readonly Shape card = new(paper);
    readonly AddressableImageLoader image = new();
    readonly DSEVideoView video = new();

    /// <summary>The latest record's work; the next one ends it.</summary>
    Lifetime work = Lifetime.Over;
    Tween? fade;

    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes => [DialogueSceneEffectType.FullscreenImage];

    public string ShowVideoTogglePrefsKey => "DSEShowVideoToggle_" + Dependencies.ProfileProvider.UserId;

    protected override Node Layout()
    {
        card.Add(image.Fill(Border), video.Fill(Border));
        layer.Add(blurryFrame.Fill(), card.AtCenter(0, 100), video.ToggleButton.AtTopRight(40, 206));
        return layer.Fill();
    }

    protected override void OnCreated() => video.ToggleButton.SetOnClickAction(OnToggleVideoButton);

    protected override void OnDestroyed() => ReleasePreloaded();

    public Task Preload(DialogueSceneEffectData data, CancellationToken token) =>
        data is DSEFullscreenImageData { DoNotPreload: false, SpriteName: { Length: > 0 } name } && !preloaded.ContainsKey(name)
            ? (preloaded[name] = Game.Assets.Load<Sprite>(name)).Wait(token)
            : Task.CompletedTask;

    public override async Task Play(DialogueSceneEffectData data, SkipEffectData skip)
    {
        var record = (DSEFullscreenImageData)data;
        work.End();
        var mine = work = Life.Nested();
        using var withScene = SceneEndCt.Register(mine.End);

        var videoAddress = record.GetVideoAddress(Dependencies.Player.Constants.video_cdn_host_url);
        var isSwitchedOff = Dependencies.Prefs.GetInt(ShowVideoTogglePrefsKey) > 0;
        await Task.WhenAll(PrepareImage(record, mine), video.Play(videoAddress, record, isSwitchedOff, Dependencies.Http, mine));
        if (mine.IsOver) return;

        FitCard();
        var shows = videoAddress.Length > 0 || !string.IsNullOrEmpty(record.SpriteName);
        if (shows) Sound("page_turn");
        await FadeLayer(shows, record.TweenTime).Ended(mine);
    }

    public override void ResetEffect()
    {
        work.End();
        ClearImage();
        video.Clear();
        ReleasePreloaded();
        FadeLayer(shows: false, 0);
    }

    /// <summary>The clip plays on unseen. The choice holds for all later ones.</summary>
    public void OnToggleVideoButton()
    {
        Dependencies.Prefs.SetInt(ShowVideoTogglePrefsKey, video.IsShown ? 1 : 0);
        video.Show(!video.IsShown, instant: false);
    }

    async Task PrepareImage(DSEFullscreenImageData record, CancellationToken token)
    {
        if (string.IsNullOrEmpty(record.SpriteName)) ClearImage();
        if (string.IsNullOrWhiteSpace(record.SpriteName)) return;
        if (!record.DoNotPreload && preloaded.TryGetValue(record.SpriteName, out var handle))
        {
            if (!handle.IsDone) await Game.Frame.Until(() => handle.IsDone, token);
            if (!handle.Succeeded) return;
        }
        else
        {
            await Game.Frame.Next(token);
        }
        if (await image.Load(record.SpriteName, token)) blurryFrame.Show(record.SpriteName, record.BlurIterations);
    }

    void ClearImage()
    {
        image.Release();
        blurryFrame.Clear();
    }

    /// <summary>The card takes the shape of the picture, or of the clip where there is none.</summary>
    void FitCard()
    {
        var shape = image.Target.Sprite is { } picture ? new(picture.Width, picture.Height) : video.ClipSize;
        card.Active = shape != Vector2.Zero;
        if (!card.Active) return;
        var inside = largest / shape;
        card.SizeOffset = shape * Math.Min(inside.X, inside.Y) + new Vector2(2 * Border);
    }

    Tween FadeLayer(bool shows, float seconds)
    {
        fade?.Stop();
        layer.Active |= shows;
        return fade = this.Play(layer.FadeTo(shows ? 1 : 0, seconds).OnComplete(() => layer.Active = shows));
    }

    void ReleasePreloaded()
    {
        foreach (var handle in preloaded.Values) handle.Release();
        preloaded.Clear();
    }
}
