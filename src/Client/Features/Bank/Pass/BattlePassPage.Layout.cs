/*
 * Builds the pass page: the season's look, side buttons and golden offer on the left, tabs and the
 * list of steps on the right. Compose runs once from the constructor and joins everything under
 * content, so that one switch hides it when no pass runs and nothingRuns appears instead. List
 * builds the card whose head and golden column line up with the columns of the rows.
 */
namespace Velmorin.Client.Features;

partial class BattlePassPage
{
    const float Head = 72, ListWidth = 1040, ListHeight = 788;

    static readonly ShapeStyle goldenHead = new(Rounded.Top(22), Shapes.Price.Fill);
    static readonly ShapeStyle goldenColumn = new(Form.Rectangle, Colors.LightGold.WithAlpha(100));
    static readonly ShapeStyle offerBox = new(30, Tone.Violet.Chosen) { Outline = new(Colors.Gold, 4), Edge = new(Tone.Violet.Dark, 6) };

    [Unnamed] readonly Node content = new();
    readonly EmptyNote nothingRuns = new(onPicture: true);
    readonly TabTrough changeTabButtons = new();
    readonly TimerCapsule timerContainer = new();
    readonly UIButton questsButton = Buttons.Round("clipboard", "#battle_pass_quests_title", 104, colored: true);
    readonly UIButton shopButton = Buttons.Round("basket", "#label_shop", 104, colored: true);
    readonly Picture look = new();
    readonly SkinRewardView skinRewardView;
    readonly Node buyPremiumContainer = new Shape(offerBox).Sized(740, 156);
    readonly Label buyPremiumRewardsTMP = new Label(Texts.Strong(28, Colors.Cream).InMiddle()).Shrinking();
    readonly UIButton buyPremiumButton = Buttons.Price("#label_buy_golden_pass");
    readonly Picture resourceIcon = new Picture().Sized(44, 44);
    readonly Label resourceNameTMP = new Label(Texts.Strong(24, Colors.Cream)).Shrinking();
    readonly Column elements = new();
    readonly PassRoad fillingBar = new();
    readonly ScrollList scrollRect = new(new Stack { Padding = new(0, 0, 0, 12) });
    readonly BankBattlePassGoldElement battlePassGoldElement;

    /// <summary>
    /// Needs battlePassGoldElement and skinRewardView, which the constructor has to create before
    /// this call.
    /// </summary>
    void Compose()
    {
        buyPremiumContainer.Add(new Picture("card-battle-pass") { Rotation = 8 }.AtBottomLeft(20, -10, 190, 220).Bobbing());
        buyPremiumContainer.Add(buyPremiumRewardsTMP.AtTopRight(30, 8, 500, 44), buyPremiumButton.AtBottomRight(30, 20, 500, 84));
        // The bar sits in the scrolled content beside the rows, so it moves along with them.
        scrollRect.Add(new Node { fillingBar }.Fill().Floating(), elements);
        // The middle of the rays' small box is at 470 + 5 = 475, the same as the middle of the
        // look: 110 + 730 / 2.
        content.Add(new Node { new TurningRays(700) }.At(470, 390, 10, 10), look.At(110, 90, 730, 1095));
        content.Add(new Column(44) { questsButton, shopButton }.At(76, 190));
        content.Add(new Column(20, Align.End) { skinRewardView.Sized(560, 118), buyPremiumContainer }.AtBottomLeft(60, 176, 740));
        content.Add(new Row(20) { changeTabButtons, timerContainer }.At(840, 34), List().At(840, 124, ListWidth, ListHeight));
        Add(content.Fill(), nothingRuns.AtCenter());
    }

    Shape List() => new(Wares.Card)
    {
        new Shape(Shapes.WindowHead(Tone.Sea))
        {
            // Column labels are centred on the positions from PassStepView: half of 176 is 88,
            // half of 320 is 160. Change a width and its offset must change too.
            new Row(8) { resourceIcon, resourceNameTMP.Growing() }.At(26, 4, 210, Head - 4),
            new Label(Texts.Title(30, Colors.Cream).InMiddle(), "#free").Shrinking().At(PassStepView.FreeAt - 88, 4, 176, Head - 4),
            new Shape(goldenHead)
            {
                new Label(Texts.Title(30, Colors.Ink).InMiddle(), "#battle_pass_button_buy_premium").Shrinking().Fill(new Padding(12, 0)),
            }.AtBottomLeft(PassStepView.PremiumAt - 160, 0, 320, Head - 10),
        }.FillTop(Head),
        new Shape(goldenColumn).At(PassStepView.PremiumAt - 160, Head, 320, ListHeight - Head - 22),
        scrollRect.Fill(new Padding(12, Head, 24, 22)),
        battlePassGoldElement.FillBottom(PassStepView.RowHeight + 2, bottom: 4, margin: 4),
    };
}
