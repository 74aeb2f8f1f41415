/*
 * Lays out the deck builder: the heroine on the left, the list of fellows in a panel, and the
 * chosen crew with its power along the lower edge. The nodes for all kinds of deck are built here
 * together, and PrepareForShow in the other half switches on those that the shown deck needs.
 */
namespace Velmorin.Client.Features;

partial class PvPBuildDeckWindow
{
    readonly ScreenHead head = new(explains: true);
    readonly CustomizationSpineLoader heroine = new();
    readonly CoreTypeFilter coreTypeFilter = new();
    /// <summary>
    /// Six cards and five gaps take 6 * 172 + 5 * 26 = 1162 of the panel's 1240; the rest goes to
    /// margins. A wider card or gap must still fit that.
    /// </summary>
    readonly ScrollList elements = new(
        new Grid(ArenaLook.CardWidth, PvPBuildDeckWindowElement.CellHeight, ArenaLook.CardGap, columns: 6) { Padding = new(12, 30, 8, 8) })
    { RowsKeepPlace = true };
    readonly EmptyNote emptyText = new("#pvp_no_fellows");
    /// <summary>
    /// The index of a slot is the place in the deck, and the window uses it to look up the fellow
    /// there.
    /// </summary>
    readonly AddFellowButton[] slots = [.. Enumerable.Range(0, PvPUtils.DeckSize).Select(_ => new AddFellowButton(124))];
    readonly CountingLabel deckPowerText = new(Texts.Title(64, Colors.White), power => power.Short());
    readonly UIButton deckBuffButton = Buttons.Round("sparkle-fill", "#label_page_skills");
    readonly Column advancedSpecialContainer = new Column(4).Padded(new(26, 18)).On(Shapes.DarkBox);
    readonly UICheckBox advancedCheckBox = new UICheckBox().OnDark();
    readonly UICheckBox specialCheckBox = new UICheckBox().OnDark();
    readonly Label multiplierText = new Label(Texts.TooltipTitle.InMiddle()).Shrinking();
    readonly UICheckBox multiPvPCheckBox = new UICheckBox().OnPicture();
    readonly UIButton startButton = Buttons.Main().AnswersEnter();
    /// <summary>
    /// Shares a column with startButton and also answers Enter. Just one of the two is active: this
    /// one for the special deck, which costs an invitation, the other for the rest.
    /// </summary>
    readonly UIButton answerButton = Buttons.Price("#pvp_window_start_pvp_button", ButtonSize.Large with { Text = 28, Padding = 12 }).AnswersEnter();
    /// <summary>
    /// Stands in for a fellow's face on the way from the card to the slot, and is hidden between
    /// flights.
    /// </summary>
    readonly FaceTile flyingFace = new() { Active = false };

    protected override Node Layout()
    {
        var panel = new Panel("#label_tab_fellows", width: 1240, height: 812)
        {
            new Node { elements.Fill(), emptyText.AtCenter() }.Growing(),
            coreTypeFilter.AtTopRight(24, 8).Floating(),
        };
        // The bar stands in the panel's margin.
        panel.Padding = new(38, 128, 8, 18);
        // Filled here and not at the field, because Invitation is an instance method, which a
        // field initializer cannot call.
        advancedSpecialContainer.Add(Invitation(advancedCheckBox, ResourcesUtils.PvPAdvancedFightResource),
            Invitation(specialCheckBox, ResourcesUtils.PvPSpecialFightResource), multiplierText);
        return new FullScreen(ArenaLook.Scene, blur: 7, wash: Colors.Veil, vignette: true)
        {
            ArenaLook.Light(320, 460, 900),
            heroine.At(-20, 110, 680, 1020),
            ArenaLook.Floor(300),
            panel.At(640, 30),
            new Row(18) { slots }.Spreading(Spread.Center).On(Shapes.Paper).At(640, 866, 876, 178),
            advancedSpecialContainer.AtBottomLeft(40, 230, 560),
            new Row(22)
            {
                ArenaLook.PowerSign(84),
                new Column { new Label(Texts.TooltipTitle, "#pvp_crew_power").Shrinking(), deckPowerText }.Growing(),
                deckBuffButton,
            }.Padded(new(26, 0, 44, 0)).On(Shapes.DarkBox).At(40, 866, 560, 184),
            new Column(14) { multiPvPCheckBox, startButton, answerButton }.Spreading(Spread.Center).At(1536, 866, 344, 178),
            head,
            flyingFace.AtCenter(),
        };
    }

    /// <summary>
    /// The picture shows the resource that the box beside it would spend, so both must be given the
    /// same one.
    /// </summary>
    Row Invitation(UICheckBox box, string resourceId) => new(14) { box.Growing(), new Picture(ui.IconOf(resourceId)).Sized(60, 60) };
}
