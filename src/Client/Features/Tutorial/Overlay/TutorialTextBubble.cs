using static Velmorin.Client.Ui.UIStateChanger;

namespace Velmorin.Client.Features;

/// <summary>What a guide says, letter by letter, with her portrait on the upper edge.</summary>
public sealed class TutorialTextBubble : TutorialMarker
{
    const double SymbolsPerSecond = 40;
    const float PanelWidth = 700;

    static readonly TextStyle words = new(Texts.Bold, 30, 40) { Color = Colors.Ink };
    static readonly ShapeStyle disc = new(Form.Pill, new Fill(Colors.Lagoon, Colors.Teal))
    {
        Outline = new(Colors.White, 7),
        Edge = new(Colors.PanelEdge, 6),
        Shadow = new(Colors.Shade(0.3f), 12, 4),
    };

    readonly Label text = new(words);
    readonly Node imageContainer = new() { Active = false };
    [Unnamed] readonly AddressableImageAndTextureLoader imageLoader = new();
    readonly Attention attention;
    Tween? reveal;
    bool popsIn;

    public TutorialTextBubble(Attention attention)
    {
        this.attention = attention;
        TakesPointer = true;
        imageContainer.Add(new Shape(disc).Fill(), new Node { imageLoader.AtBottom(-4, 216, 216) }.Fill(7).Clipped(98));
        var panel = new Column { Width = PanelWidth, MinHeight = 210, Padding = new(44, 50, 44, 32), Spread = Spread.Center };
        panel.Add(text, imageContainer.AtCenter(width: 210, height: 210).Floating());
        // In the upper left corner, and growing from its own middle.
        (imageContainer.AnchorMin, imageContainer.AnchorMax, imageContainer.Position) = (Vector2.UnitY, Vector2.UnitY, new(135, 63));
        Add(panel.On(Shapes.Window).When(OnState, show: true, alpha: 1, of: StateChanger));
    }

    protected override UIStateChanger StateChanger { get; } = new()
    {
        CustomTransitions = [new("*", OffState, Motion.WindowOut.Seconds, Motion.WindowOut.Ease)],
    };

    /// <param name="text">In the player's language already.</param>
    /// <param name="characterTexture">Address of the portrait, if there is one.</param>
    /// <param name="customColor">Address of the map by which the portrait takes the colours of the last two.</param>
    public async Task Init(bool isOn, string? text = null, string? characterTexture = null, string? customColor = null, bool animated = true,
        TutorialPosition? tutorialPosition = null, CharacterCustomizationCustomColorPreset? colorsConfigData = null,
        CharacterCustomizationSetting? customizationSetting = null)
    {
        // Before the wait, or a Close in this frame could not stop it.
        var token = ResetCancellationToken();
        await Quietly(Game.Frame.Next(token));
        // While nobody would hear her, she waits with what is new. She doesn't come back with what is old.
        if (isOn) await Quietly(Game.Frame.Until(() => !attention.IsOnCelebration && Parent!.Alpha is 0 or 1, token));
        if (token.IsCancellationRequested || (isOn && !await TakePlace(tutorialPosition, token))) return;
        if (isOn)
        {
            await ShowPortrait(characterTexture ?? "", customColor ?? "", token);
            if (token.IsCancellationRequested) return;
            var material = new MaterialProperties(imageLoader.Material);
            CharacterCustomizationUtils.ApplyBaseColors(material, colorsConfigData);
            CharacterCustomizationUtils.ApplyCustomColors(material, colorsConfigData, customizationSetting?.Color ?? new());
            AnimateMessage(text ?? "");
            popsIn = animated;
        }
        await Toggle(isOn, token, animated);
    }

    public override async Task Toggle(bool isOn, CancellationToken token, bool animated = true, Action? onComplete = null)
    {
        await base.Toggle(isOn, token, animated, onComplete);
        if (!isOn && !token.IsCancellationRequested) await ShowPortrait("", "", token);
    }

    /// <summary>The words begin when she is first seen with them, as do her pop and its sound.</summary>
    public void AnimateMessage(string message)
    {
        reveal?.Stop();
        (reveal, text.Text, text.VisibleCharacters) = (null, message, 0);
    }

    internal override void GiveWay(bool isInTheWay)
    {
        base.GiveWay(isInTheWay);
        if (!IsOn || isInTheWay || reveal is not null) return;
        reveal = this.Play(text.TypeTo(text.Text.Length, text.Text.Length / SymbolsPerSecond));
        if (popsIn) Enter();
    }

    /// <summary>The words are said also when the picture fails; the loader has logged why.</summary>
    async Task ShowPortrait(string address, string colorMap, CancellationToken token)
    {
        if (address.Length == 0) imageLoader.Release();
        else await ((Task)imageLoader.Load(address, colorMap, token)).ConfigureAwait(
            ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        if (!token.IsCancellationRequested) imageContainer.Active = imageLoader.HasSprite();
    }

    void Enter()
    {
        (Scale, imageContainer.Scale) = (new(0.92f), Vector2.Zero);
        this.Play(this.ScaleTo(1, Motion.WindowIn.Seconds, Motion.WindowIn.Ease));
        this.Play(imageContainer.ScaleTo(1, Motion.WindowIn.Seconds, Motion.WindowIn.Ease, delay: 0.06));
        this.PlaySound("message_received");
    }
}
