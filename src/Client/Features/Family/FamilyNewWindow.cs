namespace Velmorin.Client.Features;

/// <summary>Introduces a housemate who has just moved in.</summary>
public sealed class FamilyNewWindow(Player player) : UIWindowBase<FamilyNewWindow.ShowData>
{
    public sealed record ShowData(string Id) : IShows<FamilyNewWindow>;

    [Unnamed] readonly CharacterIntroView intro = new("#label_new_housemate", "#family_new_welcome", Tone.Rose);

    public override bool IsGreatMoment => true;

    protected override void PrepareForShow() => intro.Introduce(new FamilyCharacter(player, Data.Id), Showing);

    protected override void OnShowStart() => this.PlaySound("door_bell");

    protected override Node Layout() => new FullScreen("scene-festival", blur: 10, wash: Tone.Rose.Box.To.WithAlpha(130), vignette: true) { intro };
}
