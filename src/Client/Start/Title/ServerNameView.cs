namespace Velmorin.Client.Start;

public enum EServerAvailabilityState { Good, Loaded, Maintenance }

/// <summary>A server's name and region, behind a disc that shows its state.</summary>
/// <param name="isOnCard">On cream, in two lines; otherwise on a dark capsule, in one.</param>
public sealed class ServerNameView(bool isOnCard) : Stack
{
    sealed record Look(string Sign, Fill Disc, SKColor OnCapsule, SKColor OnCard);

    static readonly Look good = new("boat-fill", Colors.Plus, Colors.Positive, Colors.PositiveOnCream);
    static readonly Look busy = new("users-three-fill", new(Colors.Sunset, Colors.Coral), Colors.Sunset, Colors.Hex(0xB5482A));
    static readonly Look closed = new("hammer-fill", Colors.MutedInk, Colors.Hex(0xB9C4C6), Colors.MutedInk);

    readonly Shape disc = new(Shapes.Trough);
    readonly Picture sign = new();
    readonly Label serverName = new(isOnCard ? Texts.Heading : Texts.Heading with { Size = 30 });
    readonly Label serverRegionName = new(Texts.Body with { Size = 24 });

    /// <summary>Without any server that answers, the region is closed.</summary>
    public static EServerAvailabilityState StateOf(string server, IReadOnlyList<string> servers) =>
        servers.Count == 0 ? EServerAvailabilityState.Maintenance
        : NetworkUtils.IsGoodServer(server, servers) ? EServerAvailabilityState.Good
        : EServerAvailabilityState.Loaded;

    public static string CaptionOf(string region) => "#change_server_window_" + region;

    public EServerAvailabilityState State { get; private set; }

    protected override Node Layout()
    {
        var size = isOnCard ? 80 : 50;
        disc.Add(sign.AtCenter(0, 0, size * 0.56f, size * 0.56f));
        Line words = isOnCard ? new Column(2) : new Row(14);
        words.Add(serverName, serverRegionName);
        return new Row(isOnCard ? 20 : 14) { disc.Sized(size, size), words };
    }

    public void Init(string server, EServerAvailabilityState state, string region)
    {
        State = state;
        var look = state switch { EServerAvailabilityState.Good => good, EServerAvailabilityState.Loaded => busy, _ => closed };
        (serverName.Text, serverRegionName.Text, sign.Address) = (server, CaptionOf(region), look.Sign);
        serverName.Color = serverRegionName.Color = isOnCard ? look.OnCard : look.OnCapsule;
        disc.Style = new(Form.Pill, look.Disc) { Outline = new(Colors.White, 4), Shadow = new(Colors.Shade(0.2f), 8, 3) };
    }
}
