/*
 * Shows one of two lists on the same shelves, as visualType says: the player's own artifacts, or
 * one item for each entry of the config table. Opening resets the tab, while Refresh builds the
 * cards and collects them in elements, which the fade-in, the empty hint and the quest pointer
 * then read. A pressed card opens the window of its artifact, and the quest pointer is handed on
 * to that window so that a quest's path can continue there.
 */
namespace Velmorin.Client.Features;

/// <summary>The cabinet: the artifacts that the player owns, and all that there are.</summary>
public sealed partial class ArtifactsWindow(GameUi ui, ArtifactsBadgeManager badges, QuestGoToController goTo) : UIWindowBase
{
    public enum VisualType { OwnedArtifacts, ConfigCollection }

    const double SecondsBetweenCards = 0.02;

    /// <summary>Those after them are below the screen's edge.</summary>
    const int CardsInView = 21;

    readonly CardPointer pointer = new(goTo);
    /// <summary>
    /// The cards of the current tab in shelf order. Refresh clears and refills it, so don't keep a
    /// card from it across a refresh.
    /// </summary>
    readonly List<ArtifactsWindowElement> elements = [];
    VisualType visualType;

    protected override void OnCreated()
    {
        ownedArtifactsButton.Init(_ => ShowOwnedArtifacts());
        configCollectionButton.Init(_ => ShowConfigCollection());
        recycleButton.SetOnClickAction(() => Windows.Show<ArtifactsRecycleWindow>());
    }

    protected override void PrepareForShow() => (visualType, viewport.Offset) = (VisualType.OwnedArtifacts, Vector2.Zero);

    /// <summary>
    /// The cards are built on focus, so that changes made in another window, such as recycling,
    /// show up on the return.
    /// </summary>
    protected override void OnFocus() => Refresh();

    protected override void OnShowStart()
    {
        this.PlaySound("shell");
        PopCardsIn();
    }

    protected override void OnHide() => pointer.Forget();

    public override void ShowWindowInfo() => Life.Start(() => Windows.Show<BigInfoWindow, string>("#artifacts_window_info"));

    public void ShowOwnedArtifacts() => ShowTab(VisualType.OwnedArtifacts);

    public void ShowConfigCollection() => ShowTab(VisualType.ConfigCollection);

    void ShowTab(VisualType type)
    {
        // Pressing the tab that is already open keeps the scroll position and doesn't replay the
        // fade.
        if (type == visualType) return;
        (visualType, viewport.Offset) = (type, Vector2.Zero);
        Refresh();
        PopCardsIn();
    }

    void Refresh()
    {
        var showsOwned = visualType == VisualType.OwnedArtifacts;
        ownedArtifactsButton.ToggleActive(showsOwned);
        configCollectionButton.ToggleActive(!showsOwned);
        // Asks about the player's artifacts and not about the cards shown, so the dot is right
        // while the collection is open too.
        ownedArtifactsButton.SetBadgeState(badges.HasAnyAvailableAnyUpgrade());

        // In the collection, a card whose config id is missing here is faded. On the owned tab the
        // test is skipped.
        var everOwned = ui.Player.Profile.Statistic.ArtifactUniqueTotal;
        elements.Clear();
        cards.Show(showsOwned ? Owned() : Collection(), () => new ArtifactsWindowElement(CardWidth, CardHeight), (card, artifact) =>
        {
            card.Init(ui, artifact, () => Life.Start(() => OnClickOnArtifact(artifact)), badges.HasAnyAvailableUpgrade(artifact),
                hasInCollection: showsOwned || everOwned.Contains(artifact.Config.Id));
            elements.Add(card);
        });
        cards.FitShelves();
        emptyHint.Active = elements.Count == 0;
    }

    /// <summary>
    /// Tuples compare item by item and true ranks above false, so a worn common artifact comes
    /// before an unworn rare one. The ordinal UId settles ties, which keeps equal cards from
    /// swapping places between refreshes.
    /// </summary>
    IEnumerable<ArtifactItem> Owned() => ArtifactItem.AllOwned(ui.Player)
        .OrderByDescending(artifact => (artifact.Wearer is not null, artifact.Config.Rarity, artifact.Level, artifact.Config.MateriasCount))
        .ThenBy(artifact => artifact.UId, StringComparer.Ordinal);

    IEnumerable<ArtifactItem> Collection() => ui.Player.Table<ArtifactsConfigProvider>().artifacts.Values
        .OrderByDescending(config => (config.Rarity, config.MateriasCount))
        .ThenBy(config => config.Id, StringComparer.Ordinal)
        .Select(config => new ArtifactItem(ui.Player, config));

    void PopCardsIn()
    {
        // Each card starts 0.02 seconds after the one before, so the 21st begins at 0.4 seconds.
        // Later cards skip the animation and are visible at once.
        foreach (var (index, card) in elements.Take(CardsInView).Index())
        {
            card.Alpha = 0;
            card.Play(card.FadeTo(1, Motion.RewardCard.Seconds, delay: index * SecondsBetweenCards));
        }
    }

    Task OnClickOnArtifact(ArtifactItem artifact)
    {
        // What isn't owned has no button to point at.
        if (artifact.Owned is null) pointer.Forget();
        return pointer.GoOnIn(Windows.Show(FellowArtifactsWindow.ShowData.Of(artifact)));
    }

    public override GoToPath GetGoToPath() => new GoToPath()
        .For(ArtifactQuestTypes.LevelUp, quest => PointAt(FindArtifactToUpgrade(), quest))
        .For([.. ArtifactQuestTypes.Enhance, .. ArtifactQuestTypes.Awaken], quest => PointAt(elements.FirstOrDefault(), quest))
        .For(ArtifactQuestTypes.Own)
        .For(ArtifactQuestTypes.Recycle, _ => recycleButton);

    /// <summary>
    /// Prefers the first owned card whose level-up the player can pay for. Without one it falls
    /// back to the first card, so the result is null only when the shelves are empty.
    /// </summary>
    public ArtifactsWindowElement? FindArtifactToUpgrade() =>
        elements.Find(card => card.Artifact.Owned is not null && card.Artifact.UpgradePrice <= ui.Player.Count(ResourcesUtils.ArtifactUpgradeResource))
        ?? elements.FirstOrDefault();

    Node? PointAt(ArtifactsWindowElement? card, QuestProgressConfigData quest)
    {
        if (card is null) return null;
        // Requests the window that a tap on the card leads to, without waiting for it.
        Life.Start(Windows.GetWindow<FellowArtifactsWindow>);
        return pointer.PointAt(card, quest);
    }
}
