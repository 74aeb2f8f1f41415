/*
 * Shows a person's name and title above their story. Layout creates the bio view, so it has to run
 * before Refresh, which sets both labels and passes the same character on to that view for the
 * remaining texts.
 */
namespace Velmorin.Client.Features;

/// <summary>Somebody's name and story.</summary>
public sealed class CharacterBioPageView(GameUi ui) : CharacterPage(ui, "#character_about")
{
    readonly Label name = new Label(Texts.BigNumber.InMiddle()).Shrinking();
    readonly Label title = new Label(Texts.Strong(28, Colors.MutedInk).InMiddle()).Shrinking();
    CharacterBioView bioView = null!;

    public override void Refresh()
    {
        (name.Text, title.Text) = (Character.TextKey(FellowLocalization.Name), Character.TextKey(FellowLocalization.Title));
        bioView.Init(Character);
    }

    protected override void OnEnabled() => this.PlaySound("page_turn");

    protected override Node Layout() => new PageRows { new Column { name, title }.Padded(new(0, 10, 0, 20)), (bioView = new(Window.Tone)) };
}
