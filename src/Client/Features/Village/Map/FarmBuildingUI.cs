namespace Velmorin.Client.Features;

/// <summary>The fish farm: a tap builds it, and from then on brings in fish. Its panel has a button of its own.</summary>
public sealed class FarmBuildingUI : BuildingUI
{
    const double SecondsBetweenTaps = 0.3;

    readonly UIButton readyToBuildButton = Buttons.Main("#label_build", ButtonSize.Small);
    readonly UIButton farmBuildingInfoButton = Buttons.Round("arrow-fat-lines-up-fill", size: 64);
    readonly Node catchPlace = new();
    double lastTap = double.NegativeInfinity;

    public FarmBuildingUI(GameUi ui, VillageMap map, TownLayout layout) : base(ui, VillageBuildingType.FishFarm, map, layout)
    {
        PlateRow.Add(farmBuildingInfoButton);
        Marks.Add(map.Pin(readyToBuildButton, Plot.Bubble - new Vector2(0, 60)), map.Pin(catchPlace, Plot.Ground - new Vector2(0, 110)));
        readyToBuildButton.SetOnClickAction(TryShowBuildingInfo);
        farmBuildingInfoButton.SetOnClickAction(ShowInfo);
    }

    /// <summary>The gold of a tap, and where it rises.</summary>
    public event Action<ulong, Node>? Caught;

    public override void InitUI()
    {
        base.InitUI();
        (farmBuildingInfoButton.Active, readyToBuildButton.Active) = (Building.IsBuilt, !Building.IsBuilt);
        farmBuildingInfoButton.SetBadgeState(Building.IsBuilt && Building.CanUpgrade);
    }

    public override void TryShowBuildingInfo()
    {
        if (Building.IsBuilt) Collect();
        else if (Ui.Build(Building)) Life.Start(Celebrate);
    }

    /// <summary>The first house of all, and the only one that is built without a window: its moment is here on the map.</summary>
    async Task Celebrate()
    {
        Ui.Attention.Celebrate(LandingSeconds + BuildingCheer.Seconds);
        Land();
        this.PlaySound("building_placed");
        await Game.Frame.Delay(LandingSeconds, Life);
        catchPlace.Add(new BuildingCheer());
    }

    public override async Task<UIWindowBase> ShowInfo() =>
        Building.IsBuilt ? await ShowPanel(() => Ui.Windows.Show<FarmBuildingInfo>()) : await base.ShowInfo();

    /// <summary>Its dot stands on the button of its panel.</summary>
    protected override bool IsBadgeEnabled() => false;

    protected override void ShowPlate(BuildingPlate shown) => shown.ShowBuilt(Building.Level, workers: null);

    /// <summary>Every tap splashes; one that comes too soon for the rules sends nothing.</summary>
    void Collect()
    {
        Hop();
        this.PlaySound("fish_tap");

        var (player, command) = (Ui.Player, new CollectResourceFromFarmCommand());
        if (Game.Clocks.Real - lastTap <= SecondsBetweenTaps || !VillageCommandProcessor.CanCollectFromFarm(player.Profile, command)) return;
        lastTap = Game.Clocks.Real;
        var before = player.Count(ResourcesUtils.Gold);
        if (player.Execute(command)) Caught?.Invoke(player.Count(ResourcesUtils.Gold) - before, catchPlace);
    }
}
