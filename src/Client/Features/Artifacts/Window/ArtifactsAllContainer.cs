namespace Velmorin.Client.Features;

/// <summary>The artifacts that a fellow could put on: the free ones first, and of those the one that brings most.</summary>
public sealed class ArtifactsAllContainer(GameUi ui) : Node
{
    [Unnamed] readonly ScrollList elements = new() { MaxHeight = 800 };
    readonly EmptyNote noArtifacts = new("#artifacts_none_to_choose");

    protected override Node Layout() => new Panel("#artifact_choose", width: 826) { elements, noArtifacts.Centered() }.AtCenter(453);

    /// <param name="shown">Stands on the pedestal, and so not in the list.</param>
    public void Init(FellowCharacter fellow, OwnedArtifactData? shown, Action<ArtifactItem> onSelected)
    {
        var others = Sorted(fellow, shown);
        elements.Show(others, () => new FellowArtifactsWindowElement(), (row, artifact) => row.Init(ui, artifact, fellow, onSelected));
        elements.View.Offset = Vector2.Zero;
        (elements.Active, noArtifacts.Active) = (others.Count > 0, others.Count == 0);
    }

    List<ArtifactItem> Sorted(FellowCharacter fellow, OwnedArtifactData? shown)
    {
        var powers = ArtifactBuffsCalculator.CalculatePowerDiffs(ui.Player.Profile, ui.Player.Rules, fellow.Owned);
        return [.. ArtifactItem.AllOwned(ui.Player).Where(artifact => artifact.Owned != shown)
            .OrderByDescending(artifact => (artifact.Wearer is null, powers[artifact.UId], artifact.Config.Rarity))
            .ThenBy(artifact => artifact.UId, StringComparer.Ordinal)];
    }
}
