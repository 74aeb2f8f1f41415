namespace Velmorin.Client.Features;

/// <summary>Light, paper and a ribbon over a house that has just landed on the map. It goes by itself.</summary>
sealed class BuildingCheer : Node
{
    /// <summary>For as long as somebody needs to read the ribbon.</summary>
    public const double Seconds = 1.8;

    readonly Glow glow = new(620);
    readonly TitleRibbon ribbon = new("#village_building_built", width: 560);

    protected override Node Layout() => new Node { glow, new Confetti(18).AtCenter(0, 60, 460, 420), ribbon.AtCenter(0, 210) }.AtCenter();

    protected override void OnCreated()
    {
        BlocksPointer = false;
        ribbon.Pop(1.1f);
        this.PlaySound("victory");
        this.Play(glow.FadeTo(0, Seconds / 2, delay: Seconds / 4));
        this.Play(this.FadeTo(0, Motion.Change.Seconds, delay: Seconds - Motion.Change.Seconds).OnComplete(Destroy));
    }
}
