namespace Velmorin.Client.Features;

/// <summary>What stays under all pages: the person alive before their backdrop, with name, rarity and a few numbers.</summary>
/// <param name="defaultBackdrop">For looks that name none.</param>
public abstract class CharacterCommonDataView(GameUi ui, Tone tone, string defaultBackdrop) : Node
{
    public static readonly Vector2 FigureSize = new(820, 1230);

    const string Idle = "idle";
    const double ClickCooldown = 2, CelebrationSeconds = 2.2;
    const float StandsAt = 480, SlidesBy = 60;

    readonly Backdrop customBG = new(blur: 7);
    readonly Picture sharpBG = new() { PreserveAspect = false, Active = false };
    readonly AddressableVideoLoader customBGVideo = new();
    readonly Shape lockedBG = new(new(Form.Rectangle, Colors.LockedShade));
    readonly AddressableSkeletonDataLoader animation = new();
    readonly CustomizationSpineLoader visitor = new() { Active = false };
    readonly UIButton characterButton = new() { PressedScale = 1 };
    readonly CharacterPhraseBubble characterPhraseBubble = new(side: Side.Bottom, tailAt: 0.5f) { Width = 640 };
    readonly LockDisc lockDisc = new(108);
    readonly TitleRibbon ribbon = new(ribbon: tone == Tone.Rose ? TitleRibbon.Coral : TitleRibbon.Violet, width: 760) { Active = false };
    readonly RarityCorner corner = new();
    readonly RarityTag rarity = new(RarityTag.Large);
    readonly Label name = new Label(Texts.BigNumber.OverPicture()).Shrinking();
    readonly Label title = new Label(Texts.Strong(26, Colors.LightGold)).Shrinking();
    readonly StatStrip characteristicContainer = new(tone);
    [Unnamed] readonly Node light = new Node { Active = false }.Fill();
    [Unnamed] readonly Node stand = new();
    [Unnamed] readonly Node words = new Node().Fill();

    /// <summary>Goes with <see cref="stand"/>, but lies over the dusk at the person's feet.</summary>
    [Unnamed] readonly Node speech = new();

    Character? character;
    CharacterAssetsData? assets;
    bool isUnlocked;
    int lastReaction;
    double lastClickTime;
    Task<bool> figureComes = Task.FromResult(false);
    Tween? sliding, gliding, celebrating;

    /// <summary>Stands at the right of the name: a temperament, a bond.</summary>
    protected abstract Node Mark { get; }

    protected abstract IEnumerable<StatCell> Stats { get; }

    /// <summary>Where gifts fly to.</summary>
    public Node Person => characterButton;

    /// <summary>Fills <see cref="Mark"/> and <see cref="Stats"/>. False: under this page there are no numbers.</summary>
    protected abstract bool ShowOwn(Character character, CharacterPage page);

    /// <param name="skinId">The look to show; null for the one that is worn.</param>
    public void Init(Character shown, string? skinId, CharacterPage page)
    {
        var skin = shown.FindSkin(skinId);
        var look = skinId == "" ? shown.DefaultAssets : skin?.Assets ?? shown.WornAssets;
        isUnlocked = shown.IsOwned && (skin is null || shown.HasSkin(skin.SkinId));
        if (shown != character || look != assets)
        {
            (character, lastReaction, lastClickTime) = (shown, -1, double.NegativeInfinity);
            if (assets != look) EndCelebration();
            characterPhraseBubble.InstantHide();
        }
        if (look != assets) Load(assets = look);
        ShowLock();

        (name.Text, title.Text) = (shown.TextKey(FellowLocalization.Name), shown.TextKey(FellowLocalization.Title));
        corner.Rarity = rarity.Rarity = shown.Rarity;
        characteristicContainer.Active = ShowOwn(shown, page);
    }

    /// <summary>Plays a gesture once, if the figure knows it, and goes back to breathing.</summary>
    public void Play(string gesture)
    {
        if (animation.Target is not { Data: not null } figure) return;
        visitor.ReachFor(figure);
        figure.Play(figure.HasAnimation(gesture) ? gesture : Idle);
        figure.Queue(Idle, loop: true);
    }

    /// <summary>A great step: for a moment the person stands cheering in the light, under a ribbon that says what it is.</summary>
    public void Celebrate(string heading)
    {
        EndCelebration();
        Play("cheer");
        (ribbon.Text, ribbon.Alpha, light.Alpha) = (heading, 0, 1);
        light.Active = ribbon.Active = true;
        _ = ribbon.Pop(1.08f);
        celebrating = this.Play(new TweenSequence()
            .Chain(ribbon.FadeTo(1, Motion.Change.Seconds))
            .Pause(CelebrationSeconds)
            .Chain(ribbon.FadeTo(0, Motion.Progress.Seconds))
            .Together(light.FadeTo(0, Motion.Progress.Seconds))
            .OnComplete(EndCelebration));
    }

    /// <summary>The person comes from the right (1) or from the left (-1), when whoever stood there has gone.</summary>
    public void SlideIn(int side) => Life.Start(async () =>
    {
        if (!await FigureStands()) return;
        sliding?.Stop();
        animation.Position = animation.Position with { X = side * SlidesBy };
        sliding = this.Play(animation.MoveXTo(0, Motion.Progress.Seconds, Motion.Progress.Ease));
    });

    /// <summary>In the middle before the sharp backdrop, without a word; or back again.</summary>
    public void StandAlone(bool isAlone, double seconds)
    {
        gliding?.Stop();
        sharpBG.Active = words.Active = true;
        gliding = this.Play(new TweenSequence()
            .Chain(stand.MoveXTo(isAlone ? Game.CanvasSize.X / 2 : StandsAt, seconds, Ease.OutCubic))
            .Together(speech.MoveXTo(isAlone ? Game.CanvasSize.X / 2 : StandsAt, seconds, Ease.OutCubic))
            .Together(sharpBG.FadeTo(isAlone ? 1 : 0, seconds))
            .Together(words.FadeTo(isAlone ? 0 : 1, seconds))
            .OnComplete(() => (sharpBG.Active, words.Active) = (isAlone, !isAlone)));
        if (seconds == 0) gliding.Complete();
    }

    public void Release()
    {
        EndCelebration();
        assets = null;
        animation.Release();
        visitor.Release();
        customBGVideo.Release();
    }

    void EndCelebration()
    {
        celebrating?.Stop();
        light.Active = ribbon.Active = false;
    }

    void Load(CharacterAssetsData look)
    {
        var isChange = animation.Target.IsOnShow;
        figureComes = animation.Load(look.AnimationBig);
        Life.Start(() => ShowPlace(look, withFigure: isChange));
        Life.Start(async () =>
        {
            customBGVideo.Release();
            if (await customBGVideo.Load(look.InfoBackgroundVideo ?? "")) await customBGVideo.Play();
        });
        Life.Start(async () =>
        {
            if (!await figureComes) return;
            animation.Target.Play(Idle, loop: true);
            ShowLock();
            await visitor.ShowHeroine(ui.Player);
        });
    }

    /// <summary>Where somebody stands already, the place changes together with the person: it gets ready meanwhile.</summary>
    async Task ShowPlace(CharacterAssetsData look, bool withFigure)
    {
        var address = string.IsNullOrEmpty(look.InfoBackground) ? defaultBackdrop : look.InfoBackground;
        var picture = Game.Assets.Load<Sprite>(address);
        try
        {
            if (withFigure) await FigureStands();
            if (look == assets) customBG.Address = sharpBG.Address = address;
        }
        finally
        {
            picture.Release();
        }
    }

    /// <summary>Ends when whoever stood there has gone. False when somebody else is already on the way.</summary>
    async Task<bool> FigureStands()
    {
        if (!await figureComes) return false;
        while (animation.Target.ShowsTheOneBefore) await Game.Frame.LateUpdate(Life);
        return true;
    }

    /// <summary>A look that the player doesn't have is dark and stands still.</summary>
    void ShowLock()
    {
        lockedBG.Active = lockDisc.Active = !isUnlocked;
        animation.Target.Tint = isUnlocked ? Colors.White : Colors.Unknown;
        animation.Target.State?.TimeScale = isUnlocked ? 1 : 0;
    }

    void React()
    {
        if (character is not { IsOwned: true } || assets?.TapReactions is not { Count: > 0 } reactions || animation.Target is not { Active: true, Data: not null }) return;
        if (Game.Clocks.Real - lastClickTime < ClickCooldown) return;
        lastClickTime = Game.Clocks.Real;
        var reaction = reactions[++lastReaction % reactions.Count];
        if (isUnlocked) Play(reaction.AnimationName);
        var phrase = ui.Localization.GetTranslation(reaction.Phrase).WithNameOf(ui.Player);
        Life.Start(() => characterPhraseBubble.ShowText(phrase));
    }

    protected override void OnCreated() => characterButton.SetOnClickAction(React);

    protected override Node Layout()
    {
        this.Fill();
        customBGVideo.Target.Loop = true;
        characteristicContainer.Add(Stats);
        stand.Add(new StillRays(0.35f).AtTop(430, 0, 0));
        stand.Add(animation.AtTop(-20, FigureSize.X, FigureSize.Y), characterButton.AtTop(60, 520, 740));
        stand.Add(lockDisc.AtTop(560), visitor);
        // Below the hands, which wave and rest higher up.
        speech.Add(characterPhraseBubble.AtTop(650));

        var night = tone == Tone.Rose ? tone.Box.To : Colors.Hex(0x161A4A);
        var fade = new Fill(night.WithAlpha(0), night.WithAlpha(242), Middle: night.WithAlpha(185), MiddleAt: 0.55f);
        words.Add(new Shape(new(Form.Rectangle, fade)).FillBottom(420), corner);
        words.Add(new Column(22) { new Row(22) { rarity, new Column { name, title }.Growing(), Mark }, characteristicContainer }
            .AtBottomLeft(40, 38, 876));
        light.Add(new RewardRays { Aside = StandsAt - Game.CanvasSize.X / 2, StandsStill = true, Light = RayLight.Cream, Night = night }, new Confetti(24).At(20, 0, 900, 860));
        Add(customBG, sharpBG.Fill(), customBGVideo.Fill(), lockedBG.Fill(), light, stand.At(StandsAt, 0, 0, 0), words, speech.At(StandsAt, 0, 0, 0));
        return ribbon.At(StandsAt - 380, 600);
    }
}
