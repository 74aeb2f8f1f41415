namespace Velmorin.Client.Features;

partial class EmbassyWindow
{
    const int Seats = 5;

    static readonly ShapeStyle pricePill = new(Form.Pill, Shapes.Price.Fill) { Outline = new(Colors.White, 3) };

    readonly VillageAmbassadorSlotButton[] ambassadorSlots = [.. Enumerable.Range(0, Seats).Select(id => new VillageAmbassadorSlotButton(ui, id))];
    readonly VillageEmbassyAmbassadorsInfo[] ambassadorsInfo = [new(ui), new(ui)];
    readonly Node positionFlyText = new();
    readonly Picture diploma = new("embassy-diploma");
    readonly Label typeEmbassy = new Label(Texts.Title(38, Colors.DeepSea).InMiddle()).Shrinking();
    readonly UISlider trainSlider = new(height: 38);
    readonly Picture iCoinFree = new("i_resource_gold");
    readonly Label trainButtonPrice = new(Texts.Strong(28, Colors.Ink));
    readonly UIButton trainButton = Buttons.Main("#label_teach", ButtonSize.Large).AnswersEnter();
    readonly UIButton offTrainButton = Buttons.Quiet("#embassy_stop", ButtonSize.Large);
    readonly UICheckBox autoTrainButton = new();
    readonly UIButton startButton = Buttons.Main("#embassy_go_on_date", ButtonSize.Wide);
    [Unnamed] readonly Backdrop library = new("scene-library", blur: 3, vignette: true, topFade: true);
    [Unnamed] readonly Backdrop hall = new("scene-embassy", topFade: true);
    [Unnamed] readonly Node classroom = new Node().Fill();
    [Unnamed] readonly Column freeSeat = new(14);
    [Unnamed] readonly Row priceTag = new(8) { Height = 50, BlocksPointer = false };

    protected override Node Layout() => new FullScreen
    {
        library,
        hall,
        Classroom(),
        FreeSeat().AtBottom(60, 760),
        new Column(28) { ambassadorSlots }.At(40, 170),
        new ScreenHead("#building_name_embassy", explains: true),
        new TopBar { new EarningTooltipPanel(ui), new ResourcesPanel(ui), new ResourceCounter(ui, ResourcesUtils.FellowXp) },
    };

    Node Classroom()
    {
        priceTag.Add(iCoinFree.Sized(34, 34), trainButtonPrice);
        classroom.Add(
            new Node
            {
                new Node { ambassadorsInfo.Select(student => student.Figure).ToArray() }.Fill(new Padding(0, 0, 0, 270)).Clipped(),
                new Picture("embassy-desk").AtBottom(0, 1040, 420),
                new Row(20) { ambassadorsInfo }.AtBottom(42),
                positionFlyText.AtBottom(800, 10, 10),
            }.Fill(new Padding(380, 0, 440, 0)),
            new Panel("#embassy_lessons", width: 434, gap: 12)
            {
                new Node { new Glow(280), diploma.AtCenter(0, 0, 290, 236) }.Sized(358, 226),
                typeEmbassy,
                trainSlider.Sized(358, 38),
                new Node
                {
                    trainButton.AtBottom(0, 358, 108),
                    offTrainButton.AtBottom(0, 358, 108),
                    priceTag.Padded(new(14, 0, 18, 0)).On(pricePill).AtTop(14),
                }.Sized(358, 164),
                autoTrainButton.Centered(),
            }.AtBottomRight(40, 58));
        return classroom;
    }

    Column FreeSeat()
    {
        freeSeat.Add(
            new Node { new Glow(280), new Picture("love-letter").AtCenter(0, 0, 180, 180).Swaying(7, 2.8) }.AtTop(-96, 180, 180).Floating(),
            new Label(Texts.Title(42, Colors.DeepSea).InMiddle(), "#embassy_seat_free"),
            new Label(Texts.DialogText, "#embassy_seat_free_text"),
            startButton.Centered());
        return freeSeat.Padded(new(50, 92, 50, 34)).On(Shapes.Window);
    }
}
