namespace Velmorin.Client.Features;

partial class DialogueWindow
{
    static readonly ShapeStyle footFade = new(Form.Rectangle, new Fill(Colors.Hex(0x1C1840, 0), Colors.Hex(0x1C1840, 0.6f)));

    readonly UIStateChanger HideableUIStateChanger = new();
    readonly UIStateChanger PreloadStateChanger = new();
    [Unnamed] readonly Node HideableUIGroup = new();
    readonly UIButton NextButton = new() { PressedScale = 1 };
    readonly UIButton SkipButton = new() { PressedScale = 0.94f };
    readonly UIButton HideUIButton = Buttons.Round("eye-slash-fill", size: 72);
    readonly UIButton ShowUIButton = Buttons.Round("eye-fill", size: 72);
    readonly UIButton BackButton = Buttons.Back();
    readonly TapHint tapToContinue = new();
    readonly PreloadWheel preloadWheel = new();

    [Unnamed] readonly Veil veil = new(Colors.Veil);
    [Unnamed] readonly DSECameraShake cameraShake = new();
    [Unnamed] readonly DSEBackgroundLoader background = new();
    [Unnamed] readonly DSECharacterDirector director = new();
    [Unnamed] readonly DSEQteCircle qteCircle = new();

    /// <summary>From back to front. Each effect stands where it shows; those that show nothing come last.</summary>
    protected override Node Layout()
    {
        background.SetParent(director.Viewport, 0);
        cameraShake.Add(director.Viewport);
        SkipButton.Add(SkipCapsule());
        HideableUIGroup.Add(
            new Shape(footFade).FillBottom(420),
            new DSETextPopup(),
            director,
            tapToContinue.AtBottom(14),
            qteCircle,
            SkipButton.AtTopRight(40, 30, 156, 68),
            HideUIButton.AtTopRight(40, 118),
            BackButton);

        return new FullScreen
        {
            veil,
            NextButton.Fill(),
            cameraShake,
            new DSEFullscreenImage(),
            new DSEDynamicBlur(),
            new DSEEyeBlink(),
            HideableUIGroup.Fill().When(UIStateChanger.OnState, show: true, alpha: 1, of: HideableUIStateChanger),
            ShowUIButton.AtTopRight(40, 118).When(UIStateChanger.OffState, show: true, alpha: 0.5f, of: HideableUIStateChanger),
            new DSEFade(),
            preloadWheel.When(UIStateChanger.OnState, show: true, alpha: 1, of: PreloadStateChanger),
            new DSEUiToggle(Switches()),
            new DSEAudioPlayer(),
            new DSEChangeName(),
            new DSEDelayContinue(),
            new DSEGoTo(),
            new DSEAddNextDialogue(),
        };
    }

    Dictionary<DialogueSceneEffectType, Action<bool>> Switches() => new()
    {
        [DialogueSceneEffectType.ToggleHideUiButton] = on => HideUIButton.Active = on,
        [DialogueSceneEffectType.ToggleSceneMask] = on => cameraShake.Clip = on,
        [DialogueSceneEffectType.ToggleSkipButton] = on => SkipButton.Active = on,
        [DialogueSceneEffectType.ToggleTapToContinue] = on => tapToContinue.Active = on,
        [DialogueSceneEffectType.ToggleBackButton] = on => BackButton.Active = on && ShowBackButton,
        // Behind the characters lies the scene's picture or, without one, the screen that the dialogue came from.
        [DialogueSceneEffectType.ToggleBackgroundBlur] = on => veil.Active = background.IsSoft = on,
    };

    /// <summary>A longer word reaches out of the button to the left, and is pressed there too.</summary>
    static Node SkipCapsule()
    {
        var capsule = new Row(12) { TakesPointer = true, Padding = new(28, 0, 22, 0) };
        capsule.Add(new Label(Texts.OnCapsule with { Color = Colors.Cream }, "#label_skip"));
        capsule.Add(new Picture("fast-forward-fill") { Tint = Colors.Cream }.Sized(32, 32));
        return capsule.On(Shapes.Capsule).AtTopRight(0, 0, height: 68);
    }

    sealed class PreloadWheel : Shape, IUpdates
    {
        const float DegreesASecond = 180;

        readonly Picture wheel = new("ships-wheel");

        public PreloadWheel() : base(new(Form.Rectangle, Colors.Veil.WithAlpha(255))) => this.Fill().Add(wheel.AtCenter(0, 0, 160, 160));

        void IUpdates.Update() => wheel.Rotation = -(float)(Game.Clocks.Real * DegreesASecond % 360);
    }
}
