namespace Velmorin.Client.Features;

/// <summary>Introduces a fellow who has just joined.</summary>
public sealed class FellowNewWindow(Player player) : UIWindowBase<FellowNewWindow.ShowData>
{
    public sealed record ShowData(string Id) : IShows<FellowNewWindow>;

    [Unnamed] readonly CharacterIntroView intro = new("#label_new_fellow", "#fellow_new_welcome", Tone.Sea);

    public override bool IsGreatMoment => true;

    protected override void PrepareForShow() => intro.Introduce(new FellowCharacter(player, Data.Id), Showing);

    protected override Node Layout() => new FullScreen("stage-harbour-night", blur: 10, wash: Colors.Wash(0.45f), vignette: true) { intro };
}
