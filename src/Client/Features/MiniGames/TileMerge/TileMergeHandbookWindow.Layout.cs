namespace Velmorin.Client.Features;

partial class TileMergeHandbookWindow
{
    readonly Grid elements = new(160, 160, gap: 10, columns: TileMerge.GridSize);
    readonly Column info = new(10);
    readonly CellTileMerge tile = new(256);
    readonly Label elementName = new Label(Texts.Title(52, Colors.Ink).InMiddle()).Shrinking();
    readonly Label description = new(Texts.DialogText);
    readonly Label levelText = new(Texts.Title(44, Colors.Ink).InMiddle());
    readonly Label pointsText = new(Texts.Title(44, Colors.PositiveOnCream).InMiddle());

    protected override Node Layout()
    {
        info.Add(tile.Centered(), new Node().Sized(1, 20), elementName, description.Growing());
        info.Add(new Row(22) { Figure("#level", levelText), Figure("#puzzle_points", pointsText) });
        var card = new Shape(Shapes.SeaCard) { new TurningRays(620, Colors.Gold, 0.4f).AtCenter(0, 150), info.Padded(new(34, 80, 34, 34)).Fill() };
        return new Dialog("#tile_merge_finds", width: 1444, icon: "open-book")
        {
            new Row(28, Align.Stretch) { elements.Padded(25).On(new ShapeStyle(28, Tone.Sea.Showcase)), card.Clipped(22).Growing() },
        };
    }

    static Column Figure(string name, Label value) =>
        new Column { new Label(Texts.Small.InMiddle(), name), value }.Padded(14).On(Shapes.Card).Sized(265, 116);
}

public sealed class TileMergeHandbookElement : UIButton
{
    readonly ChosenRing ring = new(26, width: 5);
    readonly CellTileMerge tile = new(160);

    public TileMergeHandbookElement() => Add(ring, tile);

    public void Init(int level, bool isChosen, Action<int> choose)
    {
        (tile.Value, ring.Active) = (level, isChosen);
        SetOnClickAction(() => choose(level));
    }
}
