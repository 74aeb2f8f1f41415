namespace Velmorin.Client.Features;

/// <summary>Whom a boss row names: anybody of the kit, or the heroine as the player has dressed her.</summary>
public sealed class StageFigure : Stack
{
    readonly Player player;
    readonly CustomizationSpineLoader somebody = new();
    string shown = "";

    public StageFigure(Player player)
    {
        this.player = player;
        Add(somebody);
    }

    Figure Figure => somebody.Target;

    public bool IsThere => Figure.Data is not null;

    public async Task Show(string address)
    {
        if (address == shown) return;
        shown = address;
        if (address == Heroine.Skeleton) await somebody.ShowHeroine(player);
        else if (await somebody.Load(address, "")) Figure.Play("idle", loop: true);
    }

    /// <summary>Plays the first of the animations that the figure has, and stands again. The wait ends after so many seconds at the latest.</summary>
    public async Task PlayOnce(double mostSeconds, params string[] animations)
    {
        if (Array.Find(animations, Figure.HasAnimation) is not { } animation) return;
        var run = Figure.Play(animation);
        Figure.Queue("idle", loop: true);
        await Game.Frame.Within(mostSeconds, run.Over.Wait());
    }

    protected override void OnDisabled()
    {
        shown = "";
        somebody.Release();
    }
}
