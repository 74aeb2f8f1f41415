namespace Velmorin.Client.Features;

partial class FamilyInfoGiftPageView
{
    readonly Picture giftIcon = new();
    readonly Picture flyingGift = new() { Active = false };
    readonly Label giftName = new Label(Texts.Title(46, Colors.Cream).OverPicture()).Shrinking();
    readonly Picture giftTypeIcon = new() { Width = 44, Height = 44 };
    readonly Label giftDescription = new Label(Texts.Strong(28, Tone.Rose.Dark)).Shrinking();
    readonly Row intimacyGifts = new(26) { Spread = Spread.Center };
    readonly Row blessingPowerGifts = new(26) { Spread = Spread.Center };
    readonly UIButton batchGiftButton = Buttons.Quiet("#family_give_several", FootButton);
    readonly UIButton giftButton = Buttons.Main("#family_info_batch_gift", FootButton);

    protected override Node Layout()
    {
        Gap = 12;
        return Parts(
            new Node
            {
                new Showcase(Tone.Rose, light: 520, lightAt: new(0.25f, 0.45f)).Fill(),
                new Picture("gift-stand").AtBottomLeft(44, 6, 290, 102),
                giftIcon.AtBottomLeft(104, 64, 170, 170),
                new Column(14, Align.Start)
                {
                    giftName,
                    new Row(12) { giftTypeIcon, giftDescription.Growing() }.Padded(new(18, 10, 26, 10)).On(new ShapeStyle(Form.Pill, Colors.Cream)),
                }.Spreading(Spread.Center).Fill(new Padding(356, 0, 20, 0)),
                flyingGift.AtBottomLeft(104, 64, 170, 170),
            }.Growing(),
            Heading(CommonSprites.IntimacyIcon, "#character_intimacy"),
            intimacyGifts,
            Heading(CommonSprites.BlessingPowerIcon, "#character_blessing_power"),
            blessingPowerGifts,
            new Row(22) { batchGiftButton.Sized(310, 108), giftButton.Growing() }.Padded(new(0, 12, 0, 0)));
    }

    static Row Heading(string icon, string text) =>
        new Row(10) { new Picture(icon).Sized(34, 34), new Label(Texts.Title(28, Tone.Rose.Dark), text) }.Padded(new(4, 4));
}
