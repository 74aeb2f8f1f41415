namespace Velmorin.Client.Ui;

/// <summary>A living figure in the light, beside an offer.</summary>
public sealed class Seller : Node
{
    const string Idle = "idle";

    readonly AddressableSkeletonDataLoader figure = new();

    public Seller() => Add(new StillRays().AtTop(300, 0, 0), figure.Fill());

    /// <param name="address">Empty for nobody.</param>
    /// <param name="gesture">As soon as they are there.</param>
    /// <param name="view">How a sheet wants them to stand; see <see cref="SpineView"/>.</param>
    public void Show(string? address, Lifetime showing, string? gesture = null, string? view = null)
    {
        Active = !string.IsNullOrEmpty(address);
        if (!Active) return;
        showing.OnEnd(figure.Release);
        showing.Start(async token =>
        {
            if (await figure.LoadWithView(address!, $"a:{Idle}|{view}", token) && gesture is not null) Greet(gesture);
        });
    }

    public void Greet(string gesture)
    {
        if (!figure.Target.HasAnimation(gesture)) return;
        figure.Target.Play(gesture);
        figure.Target.Queue(Idle, loop: true);
    }
}
