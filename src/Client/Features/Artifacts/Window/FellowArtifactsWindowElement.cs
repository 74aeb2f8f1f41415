namespace Velmorin.Client.Features;

/// <summary>An artifact that a fellow could put on, and how well it suits them.</summary>
public sealed class FellowArtifactsWindowElement : ListRow
{
    readonly Shape frame = new(Shapes.SandCard);
    readonly ArtifactNiche niche = new(new Rounded(12));
    readonly RarityTag rarityTag = new(RarityTag.Small);
    readonly FaceTile wearerTile = new(56);
    readonly Label title = new Label(Texts.RowTitle).Shrinking();
    readonly Label aptitude = new(Texts.Strong(28, Colors.PositiveOnCream)) { MinWidth = 76 };
    readonly TemperamentDisc coreType = new();
    readonly Label artifactSkills = new(Texts.Strong(28, Colors.Ink));
    readonly UIButton selectButton = Buttons.Second(size: ButtonSize.Small with { MinWidth = 152, Padding = 16 });

    public FellowArtifactsWindowElement()
    {
        (Height, Padding) = (146, new(16, 0, 18, 4));
        var numbers = new Row(10) { new Picture(ArtifactInfoContainer.AptitudeIcon).Sized(44, 44), aptitude, coreType, artifactSkills };
        Add(new Row(24)
        {
            new Node { frame.Fill(), niche.Fill(5), rarityTag.At(-8, -6), wearerTile.AtBottomRight(-16, -8) }.Sized(116, 116),
            new Column(8) { title, numbers }.Growing(),
            selectButton,
        });
    }

    public string UID { get; private set; } = "";

    public void Init(GameUi ui, ArtifactItem artifact, FellowCharacter fellow, Action<ArtifactItem> onSelected)
    {
        (UID, Name) = (artifact.UId, "FellowArtifactsWindowElement_" + artifact.UId);
        frame.Style = new(16, RarityLook.Of(rarityTag.Rarity = artifact.Config.Rarity).Fill);
        niche.Init(artifact.Config);
        wearerTile.ShowPerson(artifact.Wearer);
        title.Text = $"{ui.Localization.GetTranslation(artifact.NameKey)} {ui.LevelText(artifact.Level)}";
        aptitude.Text = "+" + artifact.Aptitude.Short();
        (coreType.Type, artifactSkills.Text) = (fellow.Config.Type, artifact.SkillCountText(fellow.Config.Type));
        selectButton.SetVisualState(wearerTile.Active ? UIButton.ButtonVisualState.Red : UIButton.ButtonVisualState.Brown);
        selectButton.InitCenteredText(wearerTile.Active ? "#change_equip" : "#equip");
        selectButton.SetOnClickAction(() => onSelected(artifact));
    }
}
