namespace Velmorin.Client.Ui;

/// <summary>Asks the player to wait. Whoever shows it hides it again; it goes with the last of them.</summary>
public sealed class LoadingWindow : UIWindowBase, IUpdates
{
    const float DegreesASecond = 70;

    readonly Picture wheel = new("ships-wheel");
    readonly Label hint = new(Texts.Strong(32, Colors.Cream).InMiddle());

    public LoadingWindow() => KeepLoaded = true;

    /// <summary>For a wait that the player has to end: what to do. Whoever sets it empties it again.</summary>
    public string Hint
    {
        set => hint.Text = value;
    }

    /// <summary>Whoever waits can't close it.</summary>
    public override void OnClosePress()
    {
    }

    protected override Node Layout() => new FullScreen(veil: Colors.Veil)
    {
        wheel.AtCenter(0, 40, 200, 200),
        new Label(Texts.Waiting, "#label_wait").AtCenter(0, -110),
        hint.AtCenter(0, -180),
    };

    void IUpdates.Update() => wheel.Rotation = -(float)(Game.Clocks.Real * DegreesASecond % 360);
}
