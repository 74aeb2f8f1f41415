namespace Velmorin.Client.Features;

partial class OfflineRewardsWindow
{
    readonly Label amountText = new(Texts.Shine(96));
    readonly Label timeText = new(Texts.Strong(32, Colors.Cream).InMiddle());
    readonly Label limitText = new(Texts.Body.OverPicture().InMiddle());
    readonly UIButton okButton = Buttons.Main("#label_ok").HidesWindow().AnswersEnter();

    protected override Node Layout() => new FullScreen("stage-harbour-night", blur: 5, wash: Colors.Wash(0.3f), vignette: true)
    {
        new Burst(1440).AtCenter(0, 110),
        new TitleRibbon("#label_welcome_back").AtTop(26),
        new Picture("ballast-on-gold").AtTop(186, 810, 504),
        new Row(20) { new Picture("i_resource_gold").Sized(88, 88), amountText }.AtTop(706),
        new Column(4) { timeText, limitText }.AtTop(832, 1500),
        okButton.AtTop(944, 360),
    };
}
