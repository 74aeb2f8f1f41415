namespace Velmorin.Client.Features;

partial class PvPFightWindow
{
    readonly DuelSide mine = new(ui, isRival: false);
    readonly DuelSide theirs = new(ui, isRival: true);
    readonly DuelClash clash = new();
    readonly Label defeatedText = new(Texts.BigNumber);
    readonly Label shopRewardText = new(Texts.Strong(30, Colors.Ink));
    readonly Label counterRewardText = new(Texts.Strong(30, Colors.Ink));
    readonly UICheckBox speedCheckBox = new UICheckBox().OnPicture();
    readonly UIButton skipButton = Buttons.Second("#label_skip").AnswersEnter();

    protected override Node Layout() => new FullScreen
    {
        ArenaLook.Divided(),
        ArenaLook.Light(960, 420, 1000),
        mine.Fill(),
        theirs.Fill(),
        clash.At(960, 420, 0, 0),
        new Column(0, Align.Center)
        {
            new Row(14) { new Label(Texts.Strong(28, Colors.Teal), "#pvp_won_over"), defeatedText },
            new Row(40) { Reward(ResourcesUtils.PvPShopResource, shopRewardText), Reward(ResourcesUtils.PvPCounterUpgradeResource, counterRewardText) },
        }.Spreading(Spread.Center).On(Shapes.Paper).AtTop(30, 380, 140),
        new Column(14) { speedCheckBox, skipButton }.AtBottom(34, 360),
    };

    Row Reward(string resourceId, Label amount) => new(10) { new Picture(ui.IconOf(resourceId)).Sized(44, 44), amount };
}
