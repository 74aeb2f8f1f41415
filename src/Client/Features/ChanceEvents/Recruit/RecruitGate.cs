namespace Velmorin.Client.Features;

/// <summary>The little theatre with the event's figure on its stage. The curtains are two clips, which lie between figure and front.</summary>
public sealed class RecruitGate : Node
{
    const string IdleVideo = "idle_recruit_gacha", ActiveVideo = "active_recruit_gacha";

    readonly Seller guest = new();

    // Both are kept ready, so that no frame is without curtains.
    readonly AddressableVideoLoader idle = new();
    readonly AddressableVideoLoader active = new();

    public RecruitGate()
    {
        Add(new Picture("recruit-gate_back").Fill());
        Add(new Node { guest.AtTop(-60, 500, 826), idle.Fill(), active.Fill() }.At(250, 200, 600, 656).Clipped());
        Add(new Picture("recruit-gate_front").Fill());
        Add(new Label(Texts.Shine(50), "#microtrans_event_name_recruit").Shrinking().AtTop(66, 320));
    }

    public void Show(string figure, Lifetime showing)
    {
        guest.Show(figure, showing);
        showing.OnEnd(idle.Release);
        showing.OnEnd(active.Release);
        (idle.Target.Loop, idle.Alpha, active.Alpha) = (true, 1, 0);
        showing.Start(async token =>
        {
            if (await idle.Load(IdleVideo, token)) idle.Target.Play();
        });
        showing.Start(token => active.Load(ActiveVideo, token));
    }

    /// <summary>They shut, shiver and fly open. Ends as that begins, with the seconds that it takes.</summary>
    public async Task<double> RaiseCurtain(CancellationToken token)
    {
        if (!await active.Load(ActiveVideo, token)) return 0;
        await active.Play();
        token.ThrowIfCancellationRequested();
        (idle.Alpha, active.Alpha) = (0, 1);
        return active.Target.Length;
    }

    public void Bow() => guest.Greet("wave");

    public void Rest()
    {
        (idle.Alpha, active.Alpha) = (1, 0);
        active.Target.Stop();
    }
}
