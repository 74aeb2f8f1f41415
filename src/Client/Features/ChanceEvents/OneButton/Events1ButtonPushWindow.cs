namespace Velmorin.Client.Features;

/// <summary>Tells at home, once for each run, that a one-button event is on.</summary>
public sealed class Events1ButtonPushWindow : UIWindowBase<Events1ButtonPushWindow.ShowData>
{
    public sealed record ShowData(Events1ButtonConfigData ConfigData, ServerActivityResponseDTO ServerData) : IShows<Events1ButtonPushWindow>
    {
        /// <summary>The player went on into the event.</summary>
        public bool EnteredFeature { get; set; }
    }

    readonly Backdrop bg = new(blur: 3, wash: Colors.Wash(0.3f));
    readonly Label title1 = new Label(Texts.Hero(80)).Shrinking();
    readonly Label title2 = new Label(Texts.Title(44, Colors.Cream).InMiddle().OverPicture()).Shrinking();
    readonly Label description = new(Texts.DialogText with { Color = Colors.Cream });
    readonly UIButton enterButton = Buttons.Main("#event_1button_enter_button", ButtonSize.Wide).AnswersEnter();

    protected override Node Layout() => EventLooks.Poster(bg, new Node
    {
        new BigRedButton(560).At(50, 120),
        new Column(14) { title1, title2, new Column { description }.Padded(30).On(Shapes.DarkBox) }.Spreading(Spread.Center).At(650, 30, 720, 580),
        enterButton.AtBottomRight(194, 36),
    });

    protected override void OnCreated() => enterButton.SetOnClickAction(Enter);

    protected override void PrepareForShow()
    {
        var row = Data.ConfigData;
        (bg.Address, description.Text) = (row.bg_push, Events1ButtonUtils.TextKey(row, "description"));
        (title1.Text, title2.Text) = (Events1ButtonUtils.TextKey(row, "title1"), Events1ButtonUtils.TextKey(row, "title2"));
    }

    protected override void OnShowStart()
    {
        title1.PopIn();
        this.PlaySound("qte_perfect");
    }

    async Task Enter()
    {
        Data.EnteredFeature = true;
        await Windows.Show(new Events1ButtonWindow.ShowData(Data.ConfigData, Data.ServerData));
        HideWindow();
    }
}
