namespace Velmorin.Client.Features;

partial class EventTimedQuestsWindow
{
    static readonly ButtonSize footButton = ButtonSize.Normal with { MinWidth = 400 };

    readonly Label timerText = new(Texts.Timer);
    readonly TabTrough containerPages = new();
    readonly UIButton buttonToLeftScroll = Buttons.Round("caret-left-bold", size: 64);
    readonly UIButton buttonToRightScroll = Buttons.Round("caret-right-bold", size: 64);
    readonly QuestList dailyQuestElements = new(ui) { ClaimsOneByOne = true };
    readonly UIButton switchButton = Buttons.Second("#ranking_rush", footButton).WithSign("trophy-fill");
    readonly UIButton claimAllButton = Buttons.Main("#claim_all", footButton).AnswersEnter();
    [Unnamed] readonly Node pageStrip = new Node().Sized(1368, 72);
    [Unnamed] readonly ScrollView strip = new() { Horizontal = true, Vertical = false };

    protected override Node Layout()
    {
        strip.Add(new Row { containerPages }.Padded(new(0, 8, 8, 0)));
        pageStrip.Add(strip.Fill(), buttonToLeftScroll.At(-8, 6), buttonToRightScroll.AtTopRight(-8, 6));
        return new Dialog("#event_timed_quest", timer: timerText, width: 1444, height: 950, icon: "alarm-clock", gap: 8)
        {
            new PictureStrip(270, new Picture("card-regatta").AtCenter(0, 10, 1368, 1026)),
            pageStrip,
            dailyQuestElements.Growing(),
            new Row { switchButton, new Node().Growing(), claimAllButton },
        };
    }
}
