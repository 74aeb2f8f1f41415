namespace Velmorin.Client.Ui;

/// <summary>What is missing, beside the places where it can be earned.</summary>
public sealed class SourcesResourcePage(GameUi ui, ResourcesGoToController goTo) : Stack
{
    readonly ItemShowcase item = new(ui, upright: true) { Width = 430, MinHeight = 516 };
    readonly ScrollList sources = new();
    readonly EmptyNote nothing = new("#not_go_to_exchange_not_enough");

    protected override Node Layout() => new Row(30, Align.Stretch)
    {
        item,
        new Column(4) { new Label(Texts.Title(34, Colors.DeepSea), "#label_where_to_find").Shrinking(), sources.Growing(), nothing.Spreading(Spread.Center).Growing() }.Growing(),
    };

    public void Init(string resourceId, string? countedId, IReadOnlyList<ResourcesGoToData> places)
    {
        item.Init(resourceId, countedId);
        (sources.Active, nothing.Active) = (places.Count > 0, places.Count == 0);
        sources.Show(places.Index(), () => new SourcesResourcePageElement(), (row, place) => row.Init(place.Item, isFirst: place.Index == 0, goTo));
        sources.View.Offset = Vector2.Zero;
    }
}
