namespace Velmorin.Client.Features;

partial class FellowCollectionWindow
{
    readonly Label ownedCount = new(Texts.OnCapsule);
    readonly Label totalPower = new Label(Texts.Strong(30, Colors.Cream).OverPicture()).Shrinking();
    readonly UIButton infoButton = Buttons.Info();
    readonly CoreTypeFilter filter = new();
    readonly ResourcesPanel resources = new(ui, withGems: false, withIncome: true);
    readonly UIButton loveDirectButton = Buttons.Round("love-letter", "#label_chats", 92, colored: true);
    readonly CardShelves unlockedContainer = new(232, 298, columns: 7);
    readonly CardShelves lockedContainer = new(232, 298, columns: 7);
    readonly Stack lockedTitle = new Stack { new Label(Texts.Title(28, Colors.Cream), "#character_still_to_join") }.Padded(new(34, 5)).On(Shapes.Capsule);
    readonly EmptyNote emptyHint = new(onPicture: true);
    readonly MainChangeController mainChangeController = new(ui, MainChangeController.MainType.fellow);
    [Unnamed] readonly ScrollView viewport = new();

    protected override Node Layout()
    {
        viewport.Add(new Column(18) { unlockedContainer, lockedTitle.Centered(), lockedContainer }.Padded(new(0, 22, 0, 70)));
        return new FullScreen("scene-deck", blur: 5, wash: Colors.Wash(0.25f), vignette: true, topFade: true)
        {
            viewport.Fill(new Padding(0, 160, 0, 110)),
            emptyHint.AtCenter(),
            new Row(22)
            {
                new Label(Texts.BigNumber.OverPicture(), "#label_tab_fellows").Shrinking().Growing(0.001f),
                new Row(8) { new Picture("users-three-fill").Sized(34, 34), ownedCount }.Padded(new(16, 7, 20, 7)).On(Shapes.Capsule),
                infoButton,
                new Node().Growing(),
            }.At(48, 22, 690),
            new Row(12) { new Picture(CommonSprites.FellowPowerIcon).Sized(42, 42), totalPower.Growing() }.At(48, 104, 680, 46),
            filter.AtTop(42),
            resources.AtTopRight(202, 52),
            loveDirectButton.AtTopRight(64, 30),
            mainChangeController,
        };
    }
}
