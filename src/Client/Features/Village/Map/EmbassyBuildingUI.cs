namespace Velmorin.Client.Features;

/// <summary>The embassy: a tap builds it without a preview, and from then on leads inside. The union hall's button stands beside it.</summary>
public sealed class EmbassyBuildingUI : BuildingUI
{
    /// <summary>With more energy than this a lesson is worth a visit.</summary>
    const int RestedEnergy = 5;

    readonly UIButton unionHallShowButton = Buttons.Round("handshake", "#village_union_hall", colored: true);

    public EmbassyBuildingUI(GameUi ui, VillageMap map, TownLayout layout) : base(ui, VillageBuildingType.Embassy, map, layout)
    {
        Marks.Add(map.Pin(unionHallShowButton, Plot.Ground + new Vector2(230, -50)));
        unionHallShowButton.SetOnClickAction(() => ui.Windows.Show<UnionWindow>());
    }

    protected override bool ShowsSite => Building.CanBuild;

    protected override string BadgeIcon => "open-book";

    public override void InitUI()
    {
        base.InitUI();
        unionHallShowButton.Active = Building.IsBuilt;
    }

    public override void TryShowBuildingInfo()
    {
        if (Building.IsBuilt) Life.Start(() => Ui.Windows.Show<EmbassyWindow>());
        else if (Building.CanBuild && Ui.Build(Building)) Ui.Celebrate(Building);
    }

    protected override bool IsBadgeEnabled() =>
        Ui.Player.Profile.Village.VillageEmbassySlots.Exists(slot => slot.Energy > RestedEnergy || slot.Ids.Count == 0);

    protected override void ShowPlate(BuildingPlate shown) => shown.ShowBuilt(level: null, workers: null);
}
