namespace Velmorin.Client.Features;

partial class RoamingBarWindow
{
    readonly AddressableSkeletonDataLoader guest = new();
    readonly Node chooseFamilyContainer = new();
    readonly Row elements = new(70);
    readonly Node chooseDrinkContainer = new();
    readonly RoamingBarDrink freeDrink = new("drink-lemonade", 1);
    readonly RoamingBarDrink midDrink = new("drink-punch", 2);
    readonly RoamingBarDrink luxDrink = new("drink-sunset", 3);
    readonly BondHeart barHostBound = new(200);
    readonly Label barHostBoundNameLabel = Title();

    protected override Node Layout()
    {
        chooseFamilyContainer.Add(Plate(Title("#roaming_bar_who")).AtTop(116, 760, 136), elements.AtTop(300));
        chooseDrinkContainer.Add(
            Plate(barHostBoundNameLabel, new Label(Texts.Muted.InMiddle(), "#roaming_bar_what")).At(1020, 116, 760, 136),
            barHostBound.At(910, 90),
            new Row(30) { freeDrink, midDrink, luxDrink }.AtBottomRight(80, 30));
        return new FullScreen("scene-bar", blur: 3)
        {
            guest.At(110, -30, 812, 1150),
            new Picture("bar-counter").AtBottom(0, 1920, 330),
            chooseFamilyContainer.Fill(),
            chooseDrinkContainer.Fill(),
        };
    }

    static Label Title(string text = "") => new Label(Texts.Title(44, Colors.Ink).InMiddle(), text).Shrinking();

    static Column Plate(params Node[] lines) => new Column { lines }.Spreading(Spread.Center).Padded(new(80, 0)).On(Shapes.Card);
}
