namespace Velmorin.Client.Features;

/// <summary>The page of the building's panel on which the player says who works there.</summary>
public sealed partial class BuildingInfoFellowsPage(GameUi ui) : Column(22)
{
    VillageBuilding building = null!;

    public event Action? Done;

    /// <summary>Somebody to choose who would leave no other house.</summary>
    public Node? Candidate => unlockedFellows.Children.OfType<WorkerCard>().FirstOrDefault(card => card is { Active: true, IsIdle: true });

    protected override void OnCreated() => hideButton.SetOnClickAction(() => Done?.Invoke());

    public void Show(VillageBuilding shown)
    {
        building = shown;
        Refresh();
        scroll.Offset = Vector2.Zero;
    }

    void Refresh()
    {
        var (profile, rules) = (ui.Player.Profile, ui.Player.Rules);
        var skills = ui.Player.Table<SkillsDataProvider>().Skills;
        var fitting = rules.FellowModule.GetAllVisibleFellows(profile)
            .Where(fellow => skills.TryGetValue(fellow.OperationData?.SkillId ?? "", out var skill)
                && rules.SkillModule.VillageBuildingFitsBuffTarget(skill, building.Config))
            .ToLookup(fellow => profile.HasFellow(fellow.Id));

        slots.Show(building);
        unlockedFellows.Show(fitting[true], () => new WorkerCard(ui), (card, fellow) =>
        {
            card.ShowOwned(fellow, building);
            card.SetOnClickAction(() => OnFellowSelected(fellow.Id, card));
        });
        lockedFellows.Show(fitting[false], () => new WorkerCard(ui), (card, fellow) => card.ShowUnmet(fellow));
        nobodyText.Active = !fitting[true].Any();
        lockedSection.Active = fitting[false].Any();
    }

    /// <summary>Who works here leaves; anybody else takes the first free place, wherever they worked.</summary>
    void OnFellowSelected(string id, WorkerCard card)
    {
        var fellows = building.Record.fellows.ToList();
        var joins = !fellows.Remove(id);
        if (joins && fellows.Count >= building.OpenFellowSlots)
        {
            ui.Inform("#members_limit");
            return;
        }
        if (joins) fellows.Add(id);
        if (!ui.Player.Execute(new SetFellowsVillageBuildingCommand { VillageBuildingType = building.Type, Fellows = fellows })) return;

        Refresh();
        this.PlaySound("card_flip");
        if (joins) FlyIn(((AddFellowButton)slots.Children[fellows.Count - 1]).Tile, from: card);
    }

    static void FlyIn(Node face, Node from)
    {
        var slot = face.Parent!;
        var start = slot.FromCanvas(from.ToCanvas(from.Size / 2)) - slot.Size / 2;
        face.Play(Tween.Between(start, Vector2.Zero, at => face.Position = at, Motion.Progress.Seconds, Ease.OutBack));
    }
}
