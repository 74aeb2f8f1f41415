namespace Velmorin.Client.Ui;

/// <summary>What is missing, and the places where it can be earned: beside it, or below it when there are only a few.</summary>
public sealed class SourcesResourcePage(GameUi ui, ResourcesGoToController goTo) : Stack
{
    /// <summary>More fill the side of the thing.</summary>
    const int Few = 2;

    readonly ItemShowcase item = new(ui, upright: true) { Width = 430, MinHeight = 516 };
    readonly ItemShowcase itemAbove = new(ui);
    readonly ScrollList sources = new() { MaxHeight = 480 };
    readonly EmptyNote nothing = new("#not_go_to_exchange_not_enough");

    /// <summary>Whether the places stand beside the thing.</summary>
    public bool IsWide => item.Active;

    protected override Node Layout() => new Row(30, Align.Start)
    {
        item,
        new Column(12)
        {
            itemAbove,
            new Label(Texts.Title(34, Colors.DeepSea), "#label_where_to_find").Shrinking(),
            sources,
            nothing.Centered(),
        }.Growing(),
    };

    public void Init(string resourceId, string? countedId, IReadOnlyList<ResourcesGoToData> places)
    {
        (item.Active, itemAbove.Active) = (places.Count > Few, places.Count <= Few);
        (IsWide ? item : itemAbove).Init(resourceId, countedId);
        (sources.Active, nothing.Active) = (places.Count > 0, places.Count == 0);
        sources.Show(places.Index(), () => new SourcesResourcePageElement(), (row, place) => row.Init(place.Item, isFirst: place.Index == 0, goTo));
        sources.View.Offset = Vector2.Zero;
    }
}
