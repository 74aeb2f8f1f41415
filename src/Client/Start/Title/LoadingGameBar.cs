/*
 * Shows loading progress as a filling bar with a ship at its tip and a percentage, beside a corner
 * with the version and the player's code. UpdateBar alone sets Value, and the animated calls run a
 * tween that goes through it. A new animation stops the one in fillTween and starts from Value, so
 * the bar goes on from where it stands. GameLoader sends it towards a goal when a phase begins, so
 * the bar shows time passing rather than measured work.
 */
namespace Velmorin.Client.Start;

/// <summary>The bar with its ship, and the corner with the version and the player's code. It needs no sheets.</summary>
public sealed class LoadingGameBar : Node, IUpdates
{
    public const string LastLaunchedAppVersionKey = "LoadingGameBar_LastLaunchedAppVersion";

    const double FillSeconds = 2, FinishSeconds = 0.3;
    const float WhiteAhead = 0.005f;
    const float BarWidth = 740, BarHeight = 52, Rim = 10, Inside = BarHeight - 2 * Rim;
    const float RollDegrees = 2;

    static readonly ShapeStyle trough = new(Form.Pill, Colors.Capsule) { Outline = new(Colors.Cream, 4) };

    readonly Node loadingContainer = new Node().Fill();
    readonly Shape loadingBarWhite = new(new ShapeStyle(Form.Pill, Colors.White));
    readonly Shape loadingBarGradient = new(new ShapeStyle(Form.Pill, Colors.Stamina));
    readonly Picture ship = new("player-ship-side");
    readonly Label loading = new(Texts.OnCapsule with { Size = 28 });
    readonly Label gameVersion = new(Texts.Small.OverPicture());
    readonly Row redeemRow = new(14);
    readonly Label profileId = new(Texts.Body with { Color = Colors.Cream, Size = 24 });
    readonly Label playerRedeem = new(Texts.OnCapsule with { Size = 26 });
    readonly UIButton copyIdBtn = Buttons.Round("copy-bold", size: 64);
    readonly string loadingText;
    Tween? fillTween;

    public LoadingGameBar(LocalizationInBuild texts, PlayerPrefsWrapper prefs, Device device)
    {
        this.Fill();
        // GameLoader stores the version once a start has got through, so the first start of a new
        // version reads #loading and later ones #preparing.
        loadingText = texts.GetTranslation(prefs.GetString(LastLaunchedAppVersionKey) == device.Version ? "#preparing" : "#loading");
        (profileId.Text, gameVersion.Text) = (texts.GetTranslation("#profile_id"), "v" + device.Version);
        // The label is read at the press, so a code that SetRedeem brings later is the one copied.
        copyIdBtn.SetOnClickAction(() => Game.Host.Clipboard = playerRedeem.Text);
        SetRedeem(LocalServerInfoStorage.TryGetPlayerRedeem(prefs));
        UpdateBar(0);
    }

    /// <summary>From 0 to 1.</summary>
    public float Value { get; private set; }

    protected override Node Layout()
    {
        loadingContainer.Add(new Shape(trough) { loadingBarWhite, loadingBarGradient, ship }.AtBottom(162, BarWidth, BarHeight));
        loadingContainer.Add(new Row { loading }.Padded(new(24, 11)).On(Shapes.Capsule).AtBottom(78));
        redeemRow.Add(new Row(10) { profileId, playerRedeem }.Padded(new(24, 11)).On(Shapes.Capsule));
        redeemRow.Add(copyIdBtn);
        var corner = new Column(8, Align.Start) { new Row { gameVersion }.Padded(new(24, 0)), redeemRow };
        return new Node { loadingContainer, corner.AtBottomLeft(40, 44) }.Fill();
    }

    public void UpdateBar(float value, string? additionalInfo = null)
    {
        Value = value;
        var filled = Fill(loadingBarGradient, value, 0);
        Fill(loadingBarWhite, value + WhiteAhead, 4);
        // The ship is 130 wide, so going back 65 puts its middle on the end of the fill.
        ship.At(Rim + filled - 65, -106, 130, 130);
        // The cast cuts off instead of rounding: 0.999 still reads 99%.
        loading.Text = FormattableString.Invariant($"{loadingText} {(int)(value * 100)}%{additionalInfo}");
    }

    public void SetLoadingBarWithAnimation(float value, string? additionalInfo = null)
    {
        StopTween();
        fillTween = this.Play(Tween.Between(Value, Math.Clamp(value, 0, 1), now => UpdateBar(now, additionalInfo), FillSeconds, Ease.OutQuad));
    }

    /// <summary>Fills what is left. Ends when the bar is full.</summary>
    public Task Finish()
    {
        StopTween();
        fillTween = this.Play(Tween.Between(Value, 1, now => UpdateBar(now), FinishSeconds, Ease.OutQuad));
        return fillTween.Ended(Life);
    }

    /// <summary>
    /// Leaves the bar where it stands. GameLoader calls this before UpdateBar(1), because a tween
    /// still running would write its own value over that.
    /// </summary>
    public void StopTween() => fillTween?.Stop();

    public void SetRedeem(string redeem) => (playerRedeem.Text, redeemRow.Active) = (redeem, redeem.Length > 0);

    /// <summary>
    /// Hides the bar, ship and percentage. The corner with version and code lies outside this
    /// container and stays.
    /// </summary>
    public void SetLoadingContainerState(bool isActive) => loadingContainer.Active = isActive;

    void IUpdates.Update()
    {
        // One roll takes two seconds, 2 degrees to either side.
        if (loadingContainer.Active) ship.Rotation = RollDegrees * (float)Math.Sin(Game.Clocks.Real * Math.PI);
    }

    /// <summary>Even an empty bar keeps its round ends.</summary>
    static float Fill(Shape bar, float value, float tip)
    {
        // The least width equals the height, 32, which makes a circle. The rest is 688 times the
        // value: 32 at 0, 376 at 0.5 and 720 at 1, the trough less a rim at each end. The tip
        // widens only what is drawn, not the width returned for the ship.
        var width = Inside + MathF.Round((BarWidth - 2 * Rim - Inside) * Math.Clamp(value, 0, 1));
        bar.At(Rim, Rim, width + tip, Inside);
        return width;
    }
}
