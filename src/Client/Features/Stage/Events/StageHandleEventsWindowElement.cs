namespace Velmorin.Client.Features;

/// <summary>One event that waits.</summary>
public sealed class StageHandleEventsWindowElement : ListRow
{
    readonly Label nameLabel = new Label(Texts.RowTitle).Shrinking();
    readonly Label dateLabel = new(Texts.Small);
    readonly UIButton selectButton = Buttons.Second("#label_open", ButtonSize.Small);

    protected override Node Layout() => new Row(20) { new IconTile("event-bottle"), new Column { nameLabel, dateLabel }.Growing(), selectButton };

    public void Init(StageRandomEventServerData serverData, Func<StageRandomEventServerData, Task> onSelected)
    {
        (nameLabel.Text, dateLabel.Text) = (StageEventTexts.TitleKey(serverData.id), DateTimeUtils.GetDateTimeForUI_MMdd_HHmm(serverData.dateTime));
        selectButton.SetOnClickAction(() => onSelected(serverData));
    }
}
