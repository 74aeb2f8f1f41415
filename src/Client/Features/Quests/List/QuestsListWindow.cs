namespace Velmorin.Client.Features;

/// <summary>Quests to look at and to set out for. They are claimed where their feature keeps them.</summary>
public sealed class QuestsListWindow(GameUi ui) : UIWindowBase<QuestsListWindow.ShowData>
{
    /// <param name="Title">Translated, as is the tip.</param>
    /// <param name="RefreshTime">When new ones come.</param>
    public sealed record ShowData(IReadOnlyList<QuestDataWrapper> Quests, string Title, string? TipString = null, DateTime? RefreshTime = null)
        : IShows<QuestsListWindow>;

    readonly Label title = new(Texts.WindowTitle);
    readonly Label tipTMP = new(Texts.DialogText.OverPicture());
    readonly Label timer = new Label(Texts.Strong(26, Colors.Ink)).Shrinking();
    readonly Row timerPill = new Row(12).Padded(new(22, 12)).On(new ShapeStyle(Form.Pill, Colors.Cream));
    readonly ScrollList elements = new();

    protected override Node Layout()
    {
        timerPill.Add(new Picture("clock-fill") { Tint = Colors.CoralOnCream }.Sized(32, 32), timer.Growing(0.001f));
        return new Dialog(heading: title, width: 1444, height: 930, icon: "clipboard")
        {
            new Row(26, Align.Stretch)
            {
                new Showcase(light: 820, lightAt: new(0.5f, 0.38f))
                {
                    new Column(30, Align.Center) { new Picture("card-battle-pass").Sized(300, 375).Swaying(2, 2.4), tipTMP, timerPill }.Padded(20),
                }.Sized(410, 748),
                elements.Growing(),
            }.Growing(),
        };
    }

    protected override void PrepareForShow()
    {
        title.Text = Data.Title;
        tipTMP.ShowText(Data.TipString ?? "");
        timerPill.Active = Data.RefreshTime is not null;
        if (Data.RefreshTime is { } time) timer.Text = ui.Text("#left_timer_orange", ui.TimeText(ui.TimeUntil(time)));
        elements.Show(Data.Quests, () => new QuestScrollElement(ui, onGo: HideWindow), (row, quest) => row.Init(quest));
        elements.Unfold();
    }
}
