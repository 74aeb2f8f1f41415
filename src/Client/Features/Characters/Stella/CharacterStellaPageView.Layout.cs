/*
 * Arranges the star page from top to bottom: a picture with the large star row and the step being
 * viewed, three lists, a notice, and the price row with its button. Refresh fills currentStars and
 * unlocks, while ShowStep refills the rest whenever the player moves to another step.
 */
namespace Velmorin.Client.Features;

partial class CharacterStellaPageView
{
    readonly StellaStarRow currentStars = new(136);
    readonly StellaStarRow previousPreviewStars = new(44);
    readonly StellaStarRow nextPreviewStars = new(44);
    readonly Picture arrow = new("arrow-right-bold") { Tint = Colors.LightGold, Width = 36, Height = 36 };
    readonly UIButton previousLevelButton = Buttons.Round("caret-left-bold", size: 64);
    readonly UIButton nextLevelButton = Buttons.Round("caret-right-bold", size: 64);
    readonly Column boosts = new(14);
    readonly Column skills = new(14);
    readonly Column unlocks = new(14);
    readonly Label completePrevious = new Label(Texts.Muted.InMiddle(), "#stella_complete_previous_flytext").Shrinking();
    readonly UIButton upgradeButton = Buttons.Main("#upgrade", FootButton);
    /// <summary>
    /// Made in Layout, since a field initializer cannot read Ui; ShowButton uses it, so Layout has
    /// to run before the first Refresh.
    /// </summary>
    [Unnamed] CostRow foot = null!;

    protected override Node Layout() => Parts(
        new Node
        {
            new Picture("stella-sky").AtCenter(0, 0, 760, 340),
            currentStars.AtTop(40),
            previousLevelButton.AtBottomLeft(18, 34),
            new Row(14) { previousPreviewStars, arrow, nextPreviewStars }
                .Spreading(Spread.Center).On(new ShapeStyle(Form.Pill, Colors.Wash(0.7f))).AtBottom(28, 556, 72),
            nextLevelButton.AtBottomRight(18, 34),
        }.Sized(750, 316).Clipped(24),
        new PageRows { boosts, skills, unlocks },
        completePrevious,
        foot = new CostRow(Ui, upgradeButton));
}
