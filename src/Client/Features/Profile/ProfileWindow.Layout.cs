namespace Velmorin.Client.Features;

partial class ProfileWindow
{
    internal const float PanelWidth = 770, PanelHeight = 914;

    readonly UIStateChanger pages = new();
    readonly CustomizationSpineLoader heroine = new();
    [Unnamed] readonly Node controls = new();
    readonly UIButton closeButton = Buttons.Back();
    readonly UIButton hideAllButton = Buttons.Round("eye-slash-fill", size: 72);
    readonly UIButton settingsButton = Buttons.Round("gear-six-fill", size: 72);
    readonly UIButton customizationButton = Buttons.Round("dress", "#label_wardrobe", 112, colored: true);
    readonly UIButton bioButton = Buttons.Round("open-book", "#label_page_bio", 112, colored: true);
    readonly UIButton scenesButton = Buttons.Round("tulip", "#profile_visits", 112, colored: true);
    readonly UIButton fellowsButton = Buttons.Round("fellows", "#label_tab_fellows", 112, colored: true);
    readonly Avatar portrait = new();
    readonly UIButton portraitButton = new() { PressedScale = 0.94f };
    readonly Label playerName = new(Texts.Title(46, Colors.Ink)) { Fit = TextFit.Shrink, Tags = false };
    readonly UIButton nicknameButton = Buttons.Round("pencil-simple-fill", size: 64);
    readonly Label levelText = new(Texts.Strong(26, Colors.Teal));
    readonly UIButton dailyRewardButton = Buttons.Round("", "#profile_daily_gift", 104);
    readonly Picture chest = new();
    readonly Glow chestGlow = new(190, Colors.Sunset.WithAlpha(190));
    readonly RankMedal medal = new(210);
    readonly Label rankName = new(Texts.Title(40, Colors.Cream));
    readonly RankMedal lastMedal = new(400);
    readonly Label lastRankName = new Label(Texts.Shine(64)).Shrinking();
    [Unnamed] readonly Showcase rankOnTheWay = new(light: 520, lightAt: new(0.18f, 0.46f)), lastRank = new(light: 1000, lightAt: new(0.5f, 0.42f));
    readonly UIButton infoButton = Buttons.Round("info-bold", size: 64);
    readonly IncomeFameSliders sliders = new(ui, onCards: true);
    readonly UIButton rankUpButton = Buttons.Main("#label_rank_up", ButtonSize.Normal with { Text = 36 });
    readonly ProfileBioPage bioPage = new();
    readonly CharacterCustomizationView customizationView = new(ui, tutorial, hasClothes: true);
    CharacterPhraseBubbleIndependent speechBubble = null!;

    protected override Node Layout()
    {
        speechBubble = new(ui, new CharacterPhraseBubble(heroine, tailAt: 0.15f).At(320, 10, 390));
        controls.Add(
            speechBubble.At(370, 100, 380, 900),
            closeButton,
            settingsButton.AtTopRight(40, 34),
            new Column(58) { customizationButton, bioButton, scenesButton, fellowsButton }.At(56, 330),
            RankPanel().AtTopRight(40, 130).When(ProfilePage, show: true, alpha: 1, of: pages),
            bioPage.AtTopRight(40, 130).When(BioPage, show: true, alpha: 1, of: pages));
        var ownPages = new Node { heroine.At(110, -50, 820, 1230), controls.Fill(), hideAllButton.AtTopRight(136, 34) };
        return new FullScreen("scene-lookout", blur: 4, vignette: true)
        {
            ownPages.Fill().When(ProfilePage, show: true, of: pages).When(BioPage, show: true, of: pages),
            customizationView.When(CustomizationPage, show: true, alpha: 1, of: pages),
        };
    }

    Panel RankPanel()
    {
        var camera = new Shape(Shapes.RoundButton with { Edge = null }) { new Picture("camera-fill") { Tint = Colors.DeepSea }.AtCenter(0, 0, 28, 28) };
        portraitButton.Add(portrait, camera.AtBottomRight(-10, -4, 52, 52));
        dailyRewardButton.Add(chest.AtCenter(0, 4, 78, 78));
        chestGlow.SetParent(dailyRewardButton.ContentNode, 0);
        rankOnTheWay.Add(new Row(24) { medal, rankName.Growing() }.Padded(new(30, 0, 40, 0)).Fill().Floating());
        // Its name stands above the question about ranks, however long it is.
        lastRank.Add(new Column(20) { lastMedal.Centered(), lastRankName }.Padded(new(40, 0, 40, 70)));
        return new Panel("#label_profile", width: PanelWidth, height: PanelHeight, gap: 16)
        {
            new Row(30)
            {
                portraitButton.Sized(118, 118),
                new Column { new Row(16) { playerName.Growing(0.001f), nicknameButton, new Node().Growing() }, levelText }.Growing(),
                dailyRewardButton,
            }.Padded(new(4, 0, 26, 16)),
            new Node { rankOnTheWay.Fill(), lastRank.Fill(), infoButton.AtBottomRight(14, 16) }.Growing(),
            sliders,
            rankUpButton,
        };
    }

    void ShowChest(bool isFull) => (chest.Address, chestGlow.Active) = (isFull ? "quest-chest-3-ready" : "quest-chest-3-open", isFull);
}
