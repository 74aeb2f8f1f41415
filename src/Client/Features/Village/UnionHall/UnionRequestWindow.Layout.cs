/*
 * Lays out the partner search as a row of cards above a bar, where a growing empty node pushes the
 * requirement toggle and the offer button away from the refresh button.
 */
namespace Velmorin.Client.Features;

partial class UnionRequestWindow
{
    readonly UnionCards cards = new(gap: 28, margin: 20) { Height = 600 };
    readonly UIButton refreshButton = Buttons.Quiet("#union_show_others");
    readonly UICheckBox requirementToggle = new();
    readonly UIButton requestButton = Buttons.Main("#union_make_offer");

    protected override Node Layout() => new Dialog("#label_union_find", width: 1540, icon: "handshake", gap: 14)
    {
        cards,
        new Row(34) { refreshButton, new Node().Growing(), requirementToggle, requestButton }.Padded(new(26, 20, 26, 26)).On(Shapes.SeaCard),
    };
}
