namespace Velmorin.Client.Features;

/// <summary>The picture behind the characters. It is a little out of focus, so that they stand out.</summary>
public sealed class DSEBackgroundLoader : DSEBaseEffect, ILateUpdates
{
    const int SoftPasses = 1, SoftSize = 960;

    /// <summary>Enlarging the small copy costs two frames, so it stands in only for a picture that is really late.</summary>
    const double SmallCopyDelay = 0.15;

    readonly BlurredPicture blurryFrame = new(SKColors.Empty);
    readonly AddressableImageLoader image = new();
    readonly BlurredPicture softImage = new(Colors.Hex(0x2A1E4E, 0.1f));

    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes => [DialogueSceneEffectType.SetBackground, DialogueSceneEffectType.ClearBackground];

    /// <summary>Off: the picture is sharp.</summary>
    public bool IsSoft { get => softImage.Active; set => softImage.Active = value; }

    protected override Node Layout()
    {
        image.Target.PreserveAspect = false;
        image.Add(softImage);
        return new Node { blurryFrame.Fill(), image }.Fill();
    }

    public override Task Play(DialogueSceneEffectData data, SkipEffectData skip)
    {
        var background = (DSEBackgroundLoaderData)data;
        if (data.Type == DialogueSceneEffectType.SetBackground)
            return SetBackground(background.SpriteName, background.Position, background.AddBlurryFrame, background.BlurIterations);
        ClearBackground();
        return Task.CompletedTask;
    }

    public override void ResetEffect() => ClearBackground();

    public async Task SetBackground(string? name, DSEBackgroundPositionData position, bool addBlurryFrame, int blurIterations)
    {
        var address = Controller.ReplaceVariables(name);
        if (string.IsNullOrWhiteSpace(address)) return;
        softImage.Clear();
        blurryFrame.Clear();
        SetPosition(position, picture: null);
        image.Active = true;
        var loading = image.Load(address, useLowRes: false);
        if (!await Game.Frame.Within(SmallCopyDelay, loading)) loading = image.Load(address);
        // False also when a later picture or the next dialogue came first.
        if (!await loading) return;

        SetPosition(position, image.Target.Sprite);
        softImage.Show(address, SoftPasses, SoftSize);
        if (addBlurryFrame) blurryFrame.Show(address, blurIterations);
    }

    public void ClearBackground()
    {
        image.Active = false;
        image.Release();
        softImage.Clear();
        blurryFrame.Clear();
        SetPosition(default, picture: null);
    }

    /// <summary>A picture that keeps its shape fits into the screen, and its blurred copy covers it.</summary>
    void SetPosition(DSEBackgroundPositionData position, Sprite? picture)
    {
        var screen = Game.CanvasSize;
        var shape = position.FitToAspectRatio && picture is not null ? new Vector2(picture.Width, picture.Height) : screen;
        var ratio = screen / shape;
        var inside = shape * Math.Min(ratio.X, ratio.Y);
        image.AtCenter(position.PosX, position.PosY, inside.X, inside.Y).Scale = OrOne(position.Scale);
        (blurryFrame.Scale, blurryFrame.Crops) = (OrOne(position.BlurScale), position.FitToAspectRatio);

        static Vector2 OrOne(float scale) => new(scale == 0 ? 1 : scale);
    }

    void ILateUpdates.LateUpdate() => image.Target.Visible = !IsSoft || !softImage.IsReady;
}
