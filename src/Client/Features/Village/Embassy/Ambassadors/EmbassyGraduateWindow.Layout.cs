/*
 * Arranges the graduation scene: the ambassador's card with the ribbon on the left, and on the
 * right a panel with income, family, work and parting gift. AmbassadorMoment.Screen supplies the
 * festive surroundings. The nodes are fields that Init fills anew for each graduate, so the tree
 * is reused for the whole group.
 */
namespace Velmorin.Client.Features;

partial class EmbassyGraduateWindow
{
    /// <summary>
    /// Shared by card and ribbon, to keep them in line. The card, 560 wide, spans -670 to -110 from
    /// the middle, and the panel, 720 wide around 360, starts at 0.
    /// </summary>
    const float Aside = -390;

    readonly TitleRibbon ribbon = new("#ambassador_graduated");
    readonly AmbassadorCard card = new(560, 740, frame: 8, sealTop: 420);
    readonly Label occupation = new(Texts.WindowTitle);
    readonly AmbassadorFact earning = new("i_resource_gold", "#label_income", isGain: true);
    readonly UIButton showEarningContainer = Buttons.Round("info-bold", size: 56);
    readonly AmbassadorFact familyName = new("sparkling-heart", "#ambassador_recommended_by");
    readonly AmbassadorFact workaholicText = new();
    readonly Label workaholicTextInfo = new(Texts.Small.InMiddle());
    readonly RewardVisual rewardAmbassador = new(ui, RewardCard.Small);
    readonly UIButton goToUnion = Buttons.Main("#ambassador_to_union_hall", ButtonSize.Normal with { MinWidth = 480 }).AnswersEnter();
    /// <summary>
    /// Answers Enter just as goToUnion does; they don't compete because Init keeps only one of the
    /// two active.
    /// </summary>
    readonly UIButton nextButton = Buttons.Main("#label_next", ButtonSize.Normal with { MinWidth = 480 }).AnswersEnter();
    readonly UIButton closeButton = Buttons.Close();

    protected override Node Layout()
    {
        // Adds to nodes held in fields, so running Layout again would add the button and the
        // diploma a second time.
        earning.Add(showEarningContainer);
        card.Add(new Picture("embassy-diploma").AtTopRight(-104, 390, 230, 187));
        return AmbassadorMoment.Screen(ribbon, Aside,
            card.AtCenter(Aside, -90),
            new Panel(heading: occupation, width: 720, icon: "embassy-diploma", gap: 14, cross: closeButton)
            {
                earning,
                familyName,
                workaholicText,
                workaholicTextInfo,
                AmbassadorMoment.Gift("#ambassador_parting_gift", rewardAmbassador),
                new Column { goToUnion.Centered(), nextButton.Centered() }.Padded(new(0, 14, 0, 0)),
            }.AtCenter(360, -90));
    }
}
