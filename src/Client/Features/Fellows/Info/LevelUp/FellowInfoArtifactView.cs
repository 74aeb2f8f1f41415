namespace Velmorin.Client.Features;

/// <summary>The artifact that a fellow wears, or the place for one. A tap leads to it.</summary>
public sealed class FellowInfoArtifactView : UIButton
{
    readonly FaceTile tile = new(120, zoom: 0.86f);
    readonly Label artifactLevel = new Label(Texts.Strong(26, Colors.Teal)).Shrinking();
    readonly GameUi ui;
    readonly ArtifactsBadgeManager badges;

    public FellowInfoArtifactView(GameUi ui, ArtifactsBadgeManager badges)
    {
        (this.ui, this.badges, Height, PressedScale) = (ui, badges, 152, 0.98f);
        Add(new Row(24)
        {
            tile,
            new Column { new Label(Texts.Heading, "#label_page_artifact"), artifactLevel }.Growing(),
            new Picture("caret-right-bold") { Tint = Colors.Teal }.Sized(44, 44),
        }.Padded(new(18, 0, 26, 4)).On(Shapes.SeaCard).Fill());
    }

    public void Init(FellowCharacter fellow)
    {
        SetOnClickAction(() => ui.Show(FellowArtifactsWindow.ShowData.Of(fellow)));
        if (fellow.Artifact is not { } artifact)
        {
            tile.ShowEmpty();
            artifactLevel.Text = "#fellow_no_artifact";
            SetBadgeState(ArtifactItem.AllOwned(ui.Player).Any(spare => spare.Wearer is null));
            return;
        }
        tile.Init(artifact.Config.Rarity, artifact.Config.Image);
        artifactLevel.Text = ui.Text("#level_value", artifact.Level.Digits());
        SetBadgeState(badges.HasAnyAvailableUpgrade(artifact));
    }
}
