namespace Velmorin.Client.Features;

/// <summary>One artifact on its pedestal. Beside it stand the others that a fellow could wear, or the pages on which it grows.</summary>
public sealed partial class FellowArtifactsWindow(GameUi ui, ArtifactsBadgeManager badges) : UIWindowBase<FellowArtifactsWindow.ShowData>
{
    public enum VisualType { OnlyArtifactInfo, OnlyAllArtifacts, AllArtifactsWithInfo, ArtifactUpgrade }

    /// <summary>It follows what the player does in the window.</summary>
    public sealed record ShowData : IShows<FellowArtifactsWindow>
    {
        public VisualType VisualType { get; set; }

        /// <summary>Null for one that is only looked at.</summary>
        public OwnedArtifactData? OwnedArtifact { get; set; }

        /// <summary>Null only while the list stands alone.</summary>
        public ArtifactConfigData? ArtifactConfigData { get; set; }

        public string? FellowId { get; init; }

        /// <summary>The artifact with its pages.</summary>
        public static ShowData Of(ArtifactItem artifact) => new()
        {
            VisualType = VisualType.ArtifactUpgrade,
            OwnedArtifact = artifact.Owned,
            ArtifactConfigData = artifact.Config,
            FellowId = artifact.Wearer?.Id,
        };

        /// <summary>What the fellow wears, or the list to choose from.</summary>
        public static ShowData Of(FellowCharacter fellow) => fellow.Artifact is { } worn
            ? Of(worn) with { VisualType = VisualType.OnlyArtifactInfo }
            : new() { VisualType = VisualType.OnlyAllArtifacts, FellowId = fellow.Id };
    }

    FellowCharacter? fellow;
    ArtifactItem? artifact;

    protected override void OnCreated()
    {
        artifactContainer.UnequipButton.SetOnClickAction(UnequipArtifact);
        artifactContainer.ChangeButton.SetOnClickAction(ShowAllArtifacts);
        artifactContainer.EnhanceButton.SetOnClickAction(() => ShowAs(VisualType.ArtifactUpgrade));
    }

    protected override void PrepareForShow()
    {
        fellow = string.IsNullOrEmpty(Data.FellowId) ? null : new(ui.Player, Data.FellowId);
        artifact = Data.ArtifactConfigData is { } config ? new(ui.Player, config, Data.OwnedArtifact) : null;
        artifactUpgradeContainer.Reset();
        ShowAs(Data.VisualType, animated: false);
        ui.Player.OnChanged(Showing, Refresh);
    }

    protected override void OnFocus() => Refresh();

    void ShowAs(VisualType type, bool animated = true)
    {
        Data.VisualType = type;
        var (showsInfo, showsList) = (type != VisualType.OnlyAllArtifacts, type is VisualType.OnlyAllArtifacts or VisualType.AllArtifactsWithInfo);
        Place(artifactContainer, showsInfo, type == VisualType.OnlyArtifactInfo ? InfoToMiddle : 0, animated);
        Place(artifactsAllContainer, showsList, showsInfo ? 0 : ListToMiddle, animated);
        Place(artifactUpgradeContainer, type == VisualType.ArtifactUpgrade, 0, animated);
        if (showsList) artifactsAllContainer.Init(fellow!, Data.OwnedArtifact, OnSelected);
        Refresh();
    }

    /// <summary>After every command. The list changes only with what is worn, and is left alone.</summary>
    void Refresh()
    {
        if (artifact is null) return;
        artifactContainer.Init(artifact, fellow, isUpgrading: artifactUpgradeContainer.Active);
        if (artifactUpgradeContainer.Active) artifactUpgradeContainer.Init(artifact, fellow);
    }

    /// <summary>Opens the list beside the pedestal, or puts it away again.</summary>
    public void ShowAllArtifacts() => ShowAs(artifactsAllContainer.Active ? VisualType.OnlyArtifactInfo : VisualType.AllArtifactsWithInfo);

    public void OnSelected(ArtifactItem chosen)
    {
        if (!ui.Player.Execute(new EquipCommand { Uid = chosen.UId, FellowId = fellow!.Id })) return;
        (artifact, Data.OwnedArtifact, Data.ArtifactConfigData) = (chosen, chosen.Owned, chosen.Config);
        ShowAs(VisualType.AllArtifactsWithInfo);
        artifactContainer.DropOnCushion();
    }

    public void UnequipArtifact()
    {
        if (!ui.Player.Execute(new UnequipCommand { Uid = artifact!.UId })) return;
        this.PlaySound("clasp");
        (artifact, Data.OwnedArtifact) = (null, null);
        ShowAs(VisualType.OnlyAllArtifacts);
    }

    public override GoToPath GetGoToPath() => new GoToPath()
        .For(ArtifactQuestTypes.LevelUp, _ => artifactContainer.UpgradeButton)
        .For(ArtifactQuestTypes.Enhance, _ => artifactUpgradeContainer.EnhanceButton)
        .For(ArtifactQuestTypes.Awaken, _ => artifactUpgradeContainer.AwakenTab);
}
