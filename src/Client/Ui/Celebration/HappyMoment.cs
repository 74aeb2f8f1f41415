namespace Velmorin.Client.Ui;

/// <summary>
/// Something is celebrated on a main screen itself: a house lands, rewards fly, a tab opens. Until it is over, the guides keep
/// quiet and leave the light on.
/// </summary>
public sealed class HappyMoment(Game game)
{
    double end;

    public bool IsOn => game.Clocks.Game < end;

    /// <summary>Several may go on side by side.</summary>
    public void Last(double seconds) => end = Math.Max(end, game.Clocks.Game + seconds);
}
