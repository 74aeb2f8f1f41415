/*
 * Lays out the income window in two columns: on the left the building with its type, description
 * and income, on the right a card of additions above a card of multipliers. The tree holds no
 * amounts of its own; the nodes are fields, so that PrepareForShow can fill them for the building
 * at hand. Each card is made of a column for the lines, which are VillageBuildingIncomeEntryView
 * rows, and a label for their total.
 */
namespace Velmorin.Client.Features;

partial class VillageBuildingIncomeInfo
{
    const float LeftWidth = 540;

    readonly Label nameText = new(Texts.WindowTitle);
    readonly BuildingShowcase buildingImage = new(LeftWidth, 340);
    readonly TemperamentChip coreType = new();
    readonly Label descriptionText = new(Texts.DialogText) { Width = LeftWidth };
    readonly Label incomeTitleText = new(Texts.Title(48, Colors.PositiveOnCream));
    readonly Column additionBuffs = new(6);
    readonly Label additionBuffTotalLabel = Total();
    readonly Column multiplierBuffs = new(6);
    readonly Label finalMultiplierBuffTotalLabel = Total();

    protected override Node Layout() => new Dialog(heading: nameText, icon: "bar-chart", width: 1200)
    {
        new Row(34, Align.Start)
        {
            new Column(20, Align.Center)
            {
                buildingImage,
                coreType,
                descriptionText,
                new Row(14) { new Picture("i_resource_gold").Sized(60, 60), incomeTitleText }.Padded(new(30, 10)).On(Shapes.SeaCard),
            },
            new Column(20)
            {
                Card("#label_income", additionBuffs, additionBuffTotalLabel),
                Card("#village_building_bonuses", multiplierBuffs, finalMultiplierBuffTotalLabel),
            }.Growing(),
        },
    };

    /// <summary>
    /// Makes a new label at each call, so that the two cards don't share one node for their sums.
    /// </summary>
    static Label Total() => new(Texts.Strong(28, Colors.PositiveOnCream) with { Align = TextAlign.Right });

    static Column Card(string title, Column lines, Label total) =>
        new Column(10) { new SectionRule(title), lines, total }.Padded(new(26, 16, 26, 20)).On(Shapes.Card);

    sealed class VillageBuildingIncomeEntryView : Row
    {
        readonly Label keyLabel = new Label(Texts.Body).Shrinking();
        readonly Label valueLabel = new(Texts.Strong(26, Colors.Ink));

        public VillageBuildingIncomeEntryView() : base(14) => Add(keyLabel.Growing(), valueLabel);

        /// <summary>
        /// The key is a text key such as "#village.building.add_income_buff:employees"; the value
        /// is finished text with its unit.
        /// </summary>
        public void Init(string key, string value) => (keyLabel.Text, valueLabel.Text) = (key, value);
    }
}
