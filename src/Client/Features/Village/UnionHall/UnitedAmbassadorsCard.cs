namespace Velmorin.Client.Features;

/// <summary>An ambassador of the player's beside the partner from another town.</summary>
public sealed class UnitedAmbassadorsCard : UnionCard
{
    readonly GameUi ui;
    readonly AmbassadorCard person = new(256, 360);
    readonly AmbassadorCard partner = new(256, 360);
    readonly Label nameText = new Label(Texts.Title(32, Colors.Ink).InMiddle()) { Tags = false }.Shrinking();
    readonly Label earningsText = NewEarningsText();
    readonly Label partnerPlayerName = new Label(Texts.RowTitle.InMiddle()) { Tags = false }.Shrinking();

    public UnitedAmbassadorsCard(GameUi ui)
    {
        this.ui = ui;
        this.Sized(540, 500);
        Add(person.At(10, 10), partner.AtTopRight(10, 10));
        Add(new Column(6) { nameText, Earnings(earningsText) }.At(14, 388, 222));
        Add(new Column(6) { new Label(Texts.Small.InMiddle(), "#union_from_town").Shrinking(), partnerPlayerName }.AtTopRight(14, 394, 222));
        Add(new Shape(Shapes.RoundButton) { new Picture("handshake").AtCenter(0, 0, 62, 62) }.AtTop(292, 96, 96));
    }

    public void Init(AmbassadorServerData ambassador)
    {
        person.Init(ambassador.Rarity, ambassador.Portrait);
        partner.Init(ambassador.RarityUnion, ambassador.PortraitUnion);
        // An offer doesn't tell its maker who came: then the own ambassador is stored in the partner's place.
        partner.IsUnknown = ambassador.PortraitUnion == ambassador.Portrait && ambassador.NameUnion == ambassador.Name;
        (nameText.Text, earningsText.Text, partnerPlayerName.Text) = (ambassador.Name, ui.IncomeText(ambassador.Earnings), ambassador.PairInfo);
    }
}
