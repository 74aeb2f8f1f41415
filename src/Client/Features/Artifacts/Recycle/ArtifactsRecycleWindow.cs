/*
 * Lists the artifacts without a wearer as cards, collects the picked ones and trades them for
 * upgrade and awakening resources. Init rebuilds the whole state from the player's data, both
 * before the window shows and after a successful recycle. Picks by card and by rarity both go
 * through Select, which keeps artifactsToRecycle, the look of the cards and the shown totals in
 * step.
 */
namespace Velmorin.Client.Features;

/// <summary>Turns artifacts that nobody wears back into what their levels and awakenings are paid with.</summary>
public sealed partial class ArtifactsRecycleWindow(GameUi ui) : UIWindowBase
{
    readonly List<ArtifactsWindowElement> elements = [];

    /// <summary>In the order in which they were picked.</summary>
    readonly List<string> artifactsToRecycle = [];

    protected override void OnCreated()
    {
        recycleButton.SetOnClickAction(Recycle);
        upgradeResource.Init(Reward(ResourcesUtils.ArtifactUpgradeResource, 1));
        awakenResource.Init(Reward(ResourcesUtils.ArtifactAwakenResource, 1));
    }

    protected override void PrepareForShow() => Init();

    void Init()
    {
        artifactsToRecycle.Clear();
        elements.Clear();
        // Rarest first, and the lowest level first within a rarity. The id settles ties, so equal
        // artifacts keep their order from one rebuild to the next.
        var spare = ArtifactItem.AllOwned(ui.Player).Where(artifact => artifact.Wearer is null)
            .OrderByDescending(artifact => artifact.Config.Rarity).ThenBy(artifact => artifact.Level).ThenBy(artifact => artifact.UId, StringComparer.Ordinal);
        cards.Show(spare, () => new ArtifactsWindowElement(CardWidth, CardHeight), (card, artifact) =>
        {
            // ShrinkAway leaves a card at a scale of 0.01, which would stay if the list hands that
            // card out again.
            card.Scale = Vector2.One;
            card.Init(ui, artifact, () => Select([card], !artifactsToRecycle.Contains(card.UID)));
            elements.Add(card);
        });
        (cards.View.Offset, emptyHint.Active, raritySetSelection.Active) = (Vector2.Zero, elements.Count == 0, elements.Count > 0);
        raritySetSelection.Init(elements.Select(card => card.Rarity), (rarity, selected) => Select(elements.Where(card => card.Rarity == rarity), selected));
        recycleButton.LooksReady = false;
        resourceAfterRecycle.Set(0);
        resourceAwakenAfterRecycle.Set(0);
    }

    void Select(IEnumerable<ArtifactsWindowElement> chosen, bool selected)
    {
        foreach (var card in chosen)
        {
            // Ticking a rarity also reaches cards already picked by hand, and the check keeps
            // their ids from entering the list twice.
            if (!selected) artifactsToRecycle.Remove(card.UID);
            else if (!artifactsToRecycle.Contains(card.UID)) artifactsToRecycle.Add(card.UID);
            card.SetSelectedVisual(selected);
        }
        var (upgrade, awaken) = Returns();
        recycleButton.LooksReady = artifactsToRecycle.Count > 0;
        resourceAfterRecycle.CountTo(upgrade);
        resourceAwakenAfterRecycle.CountTo(awaken);
    }

    (ulong Upgrade, ulong Awaken) Returns() => ArtifactsCommandProcessor.ResourcesForRecycle(ui.Player.Profile, ui.Player.Constants,
        ui.Player.Table<ArtifactsConfigProvider>(), ui.Player.Table<MathFunctions>(), artifactsToRecycle);

    public async Task Recycle()
    {
        if (artifactsToRecycle.Count == 0)
        {
            ui.Inform("#recycle_info_window_please_select_artifact");
            return;
        }
        // Counted before the command runs, because afterwards the artifacts are gone and
        // ShrinkAway has emptied the list.
        var (upgrade, awaken) = Returns();
        if (!ui.Player.Execute(new RecycleCommand { uids = [.. artifactsToRecycle] })) return;

        this.PlaySound("coin");
        await ShrinkAway(elements.FindAll(card => artifactsToRecycle.Contains(card.UID)));
        Init();
        (string Id, ulong Count)[] gains = [(ResourcesUtils.ArtifactUpgradeResource, upgrade), (ResourcesUtils.ArtifactAwakenResource, awaken)];
        ui.ShowGains([.. gains.Where(gain => gain.Count > 0).Select(gain => Reward(gain.Id, gain.Count))]);
    }

    /// <summary>Their artifacts are gone already, so nothing may pick them meanwhile.</summary>
    Task ShrinkAway(List<ArtifactsWindowElement> gone)
    {
        // The rarity boxes filter this list at the moment of the click, so once it is empty they
        // find no card to pick. The cards in gone survive because FindAll made a list of its own.
        elements.Clear();
        artifactsToRecycle.Clear();
        foreach (var card in gone)
        {
            card.SetOnClickAction(() => { });
            card.Play(card.ScaleTo(0.01f, Motion.WindowOut.Seconds, Motion.WindowOut.Ease));
        }
        return Life.Delay(Motion.Change.Seconds);
    }

    static RewardBase Reward(string resourceId, ulong count) => new(RewardType.Resource, resourceId, count);
}
