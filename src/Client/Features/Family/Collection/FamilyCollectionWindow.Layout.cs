/*
 * Lays out a head row, a list of previews that scrolls sideways and a panel for dates at the
 * bottom. Buttons, counters and preview rows are fields, so they can be reached once Layout has
 * put them in place, while fixed pictures are made on the spot. Both preview rows start empty, and
 * the list grows with what is put in them.
 */
namespace Velmorin.Client.Features;

partial class FamilyCollectionWindow
{
    readonly UIButton closeButton = Buttons.Back();
    readonly Label unlockedCountLabel = new(Texts.OnCapsule);
    readonly UIButton infoButton = Buttons.Info();
    readonly Label totalFamilyIntimacyLabel = new(Texts.Strong(28, Colors.Cream).OverPicture());
    readonly Label totalFamilyBlessingPowerLabel = new(Texts.Strong(28, Colors.Cream).OverPicture());
    readonly ResourcesPanel resources = new(ui, withGems: false, withIncome: true);
    readonly Row unlockedPreviewsContainer = new(16);
    readonly Row lockedPreviewsContainer = new(16);
    readonly Label lockedTitle = new Label(Texts.Title(30, Colors.Cream).InMiddle().OverPicture(), "#character_still_to_join").Shrinking();
    /// <summary>
    /// Its text switches between a count and a waiting time, so the width has a floor. It starts 60
    /// from the panel's left and dateButton at 1420 / 2 - 520 / 2 = 450, so beyond a width of 390
    /// the two would overlap.
    /// </summary>
    readonly DateEnergyCapsule dateEnergy = new(ui) { MinWidth = 300 };
    readonly UIButton dateButton = Buttons.Main("#family_info_single_date_button", ButtonSize.Wide);
    readonly UICheckBox multiDateCheckBox = new();
    readonly UIButton datesDirectButton = Buttons.Round("framed-picture", "#family_memories", 104, colored: true);
    [Unnamed] readonly Column strangers = new(22, Align.Center);
    [Unnamed] readonly ScrollView viewport = new() { Vertical = false, Horizontal = true };

    protected override Node Layout()
    {
        strangers.Add(lockedTitle, lockedPreviewsContainer);
        // This row becomes viewport.Content, so it must be added before the next line uses that.
        // Its minimum width keeps a few previews centred. Its 630 is also the viewport's height in
        // FillTop: change both together.
        viewport.Add(new Row(40, Align.End) { MinWidth = 1920, MinHeight = 630, Spread = Spread.Center, Padding = new(40, 0, 40, 14) });
        viewport.Content!.Add(unlockedPreviewsContainer, strangers);
        // Children are painted in this order, so the shelf lies behind the previews and the
        // panel's shape behind its controls.
        return new FullScreen("home-evening", blur: 3, wash: Tone.Rose.Box.To.WithAlpha(70), vignette: true, topFade: true)
        {
            new Picture("card-shelf").AtTop(782, 1880, 64),
            viewport.FillTop(630, 170),
            new Row(22)
            {
                closeButton,
                new Label(Texts.BigNumber.OverPicture(), "#home_housemates"),
                new Row(8) { new Picture("house-fill").Sized(32, 32), unlockedCountLabel }.Padded(new(18, 7, 20, 7)).On(Shapes.Capsule),
                infoButton,
            }.At(ScreenHead.Left, ScreenHead.Top),
            new Row(12)
            {
                new Picture(CommonSprites.IntimacyIcon).Sized(40, 40),
                totalFamilyIntimacyLabel,
                new Node().Sized(24, 0),
                new Picture(CommonSprites.BlessingPowerIcon).Sized(40, 40),
                totalFamilyBlessingPowerLabel,
            }.At(146, 114),
            resources.AtTopRight(44, 42),
            new Node
            {
                new Shape(Shapes.Window).Fill(),
                new Picture("rose-spray").AtTop(-66, 224, 84),
                dateEnergy.At(60, 50),
                dateButton.AtCenter(0, 2, 520),
                multiDateCheckBox.AtTopRight(30, 36, 360, 88),
            }.AtBottom(42, 1420, 160),
            datesDirectButton.AtBottomRight(74, 80),
        };
    }
}
