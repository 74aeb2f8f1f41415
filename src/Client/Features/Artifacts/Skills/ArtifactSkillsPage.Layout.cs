/*
 * Stacks the skills page from top to bottom: the fellow's header, the strip of skills, the bench
 * comparing the present skill with the drawn result, the two price offers and the auto check box.
 * The page is itself a Column, so Layout adds these to the page and returns it rather than a new
 * root. Init and ShowSkills later decide what they show and which of them are visible.
 */
namespace Velmorin.Client.Features;

partial class ArtifactSkillsPage
{
    readonly FaceTile fellowPreview = new(88);
    readonly TemperamentChip coreType = new();
    readonly Label bonusName = new Label(Texts.Muted with { Align = TextAlign.Right }).Shrinking();
    readonly CountingLabel fellowSkillsBonus = new(Texts.Title(50, Colors.PositiveOnCream), percent => percent.Digits() + "%");
    readonly SlotStrip skillSlots = new(168);
    /// <summary>
    /// The number is the size of the dial alone; the item adds 20 to the width and 64 to the
    /// height. This one therefore takes 150 by 194 on the bench, and skillItemTo 184 by 228.
    /// </summary>
    readonly ArtifactSkillViewItem skillItemFrom = new(130, onDark: true);
    readonly ArtifactSkillViewItem skillItemTo = new(164, onDark: true);
    readonly Sticker newMark = new("#label_new");
    readonly UIButton acceptButton = Buttons.Main(Question + "yes", ButtonSize.Normal with { Padding = 12 });
    readonly Label goldChances = new(Texts.Strong(24, Colors.PositiveOnCream));
    readonly Label advancedChances = new(Texts.Strong(24, Colors.PositiveOnCream));
    readonly UIButton enhanceButton = Buttons.Price(size: ButtonSize.Normal with { Padding = 12 });
    readonly UIButton advancedReforgeButton = Buttons.Price(size: ButtonSize.Normal with { Padding = 12 });
    readonly UICheckBox autoButton = new();
    /// <summary>
    /// A field, because Init hides both offers and ShowAutoMode locks and dims them through this
    /// one row.
    /// </summary>
    [Unnamed] readonly Row prices = new(22);

    protected override Node Layout()
    {
        var header = new Row(20) { fellowPreview, coreType, bonusName.Growing(), fellowSkillsBonus }.Padded(new(14, 0, 24, 4)).On(Shapes.SeaCard);
        header.Height = 112;
        var bench = new Showcase(light: 620)
        {
            new Label(Texts.Strong(24, Colors.Cream).InMiddle(), "#artifact_skill_now").AtCenter(-270, 106).Floating(),
            skillItemFrom.AtCenter(-270, -6).Floating(),
            new Picture("arrow-right-bold") { Tint = Colors.LightGold }.AtCenter(-144, 14, 52, 52).Floating(),
            skillItemTo.AtCenter(0, -6).Floating(),
            newMark.AtCenter(80, 92).Floating(),
            acceptButton.AtCenter(238, 10, 220).Floating(),
        };
        prices.Add(Offer("#label_enhance", goldChances, enhanceButton), Offer("#artifact_reforge", advancedChances, advancedReforgeButton));
        Add(header, skillSlots, bench.Growing(), prices, autoButton.Centered());
        return this;
    }

    /// <summary>
    /// The fixed size keeps both offers equally wide, however long the range in their chances label
    /// gets.
    /// </summary>
    static Column Offer(string name, Label chances, UIButton button) =>
        new Column(4) { new Row(12) { new Label(Texts.Strong(24, Colors.DeepSea), name), chances }.Centered(), button }.Sized(364, 124);
}
