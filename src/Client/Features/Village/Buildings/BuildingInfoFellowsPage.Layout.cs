namespace Velmorin.Client.Features;

partial class BuildingInfoFellowsPage
{
    readonly FellowSlots slots = new(ui);
    readonly Row unlockedFellows = new(24);
    readonly Row lockedFellows = new(24);
    readonly Label nobodyText = new(Texts.Muted.InMiddle(), "#village_building_nobody_fits") { Width = 300 };
    readonly UIButton hideButton = Buttons.Main("#village_building_done").AnswersEnter();
    [Unnamed] readonly Column lockedSection = new(30, Align.Center);
    [Unnamed] readonly ScrollView scroll = new() { Horizontal = true, Vertical = false };

    protected override Node? Layout()
    {
        var ownSection = Section(new Column(30, Align.Center), "#village_building_who_works", Shapes.SeaCard, unlockedFellows);
        ownSection.Add(nobodyText);
        scroll.Add(new Row(16, Align.Stretch)
        {
            ownSection.Growing(),
            Section(lockedSection, "#fellow_preview_locked", Shapes.SandCard, lockedFellows),
        }.Padded(new(0, 0, 0, 4)));

        // The slots come last, so that a face flies to them over the cards.
        Padding = new(0, 168, 0, 4);
        Add(scroll.Growing(), hideButton.Sized(340, 84).Centered(), slots.At(0, 0).Floating());
        return null;
    }

    static Column Section(Column section, string caption, ShapeStyle ground, Row cards)
    {
        section.Add(new Label(Texts.RowTitle with { Color = Colors.DeepSea }, caption), cards);
        return section.Padded(new(22, 14)).On(ground);
    }
}
