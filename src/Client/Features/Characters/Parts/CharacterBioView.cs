/*
 * Lays out a person's race, occupation and biography on cards in the colours of a tone. The three
 * labels exist from construction and Init sets only their text, so it may be called again for
 * another person without building the cards anew.
 */
namespace Velmorin.Client.Features;

/// <summary>Who somebody is, on three cards: where they come from, their trade and their story.</summary>
public sealed class CharacterBioView(Tone tone) : Column(16)
{
    readonly Label race = new Label(Texts.RowTitle).Shrinking();
    readonly Label occupation = new Label(Texts.RowTitle).Shrinking();
    readonly Label bio = new(Texts.DialogText with { Align = TextAlign.Left });

    public void Init(Character character)
    {
        race.Text = character.TextKey(FellowLocalization.Race);
        occupation.Text = character.TextKey(FellowLocalization.Occupation);
        bio.Text = character.TextKey(FellowLocalization.Bio);
    }

    protected override Node Layout()
    {
        Add(Fact("world-map", "#character_from", race), Fact("toolbox", "#character_trade", occupation));
        return new Stack { bio }.Padded(new(34, 30)).On(tone == Tone.Rose ? Shapes.RoseCard : Shapes.SeaCard);
    }

    /// <summary>
    /// The label is passed in rather than made here, so that Init can go on changing the value
    /// under the small caption.
    /// </summary>
    Row Fact(string icon, string name, Label text) =>
        new Row(18) { new SkillDisc(icon, 72, tone), new Column { new Label(Texts.Small, name), text }.Growing() }
            .Padded(new(16, 12, 20, 16)).On(Shapes.Card);
}
