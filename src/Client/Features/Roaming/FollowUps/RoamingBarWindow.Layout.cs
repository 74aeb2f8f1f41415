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
    readonly Label plateTitle = new Label(Texts.Title(44, Colors.Ink).InMiddle()).Shrinking();
    readonly Label plateLine = new(Texts.Muted.InMiddle(), "#roaming_bar_what");

    protected override Node Layout()
    {
        chooseFamilyContainer.Add(elements.AtTop(300));
        chooseDrinkContainer.Add(new Row(30) { freeDrink, midDrink, luxDrink }.AtBottomRight(80, 30));
        var plate = new Column { plateTitle, plateLine }.Spreading(Spread.Center).Padded(new(80, 0)).On(Shapes.Card);
        return new FullScreen("scene-bar", blur: 3)
        {
            guest.At(110, -30, 812, 1150),
            new Picture("bar-counter").AtBottom(0, 1920, 330),
            chooseFamilyContainer.Fill(),
            chooseDrinkContainer.Fill(),
            plate.At(1020, 116, 760, 136),
            barHostBound.At(910, 90),
        };
    }
}
