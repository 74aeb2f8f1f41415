/*
 * Arranges the garden window; the other half of the class fills the greeting, beds and price into
 * these fields.
 */
namespace Velmorin.Client.Tests;

partial class GardenWindow
{
    readonly Label greeting = new(Texts.DialogText);
    readonly ScrollList beds = new();
    readonly UIButton waterButton = Buttons.Price("Water");

    protected override Node Layout() => new Dialog("The garden", width: 900, height: 760)
    {
        greeting,
        beds.Growing(),
        new ButtonRow { Buttons.Quiet("Later").HidesWindow(), waterButton },
    };
}
