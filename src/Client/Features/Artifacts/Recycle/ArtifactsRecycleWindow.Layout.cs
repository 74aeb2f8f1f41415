/*
 * Lays out the recycling dialog: the card grid with its empty note on the left, and the rarity
 * picker, the two totals and the recycle button on the right. The changing nodes are fields
 * because the window's logic refills the grid, recounts the totals and switches the note and the
 * picker on or off. Layout only places them and gives them no data, so they mean nothing until
 * Init has run.
 */
namespace Velmorin.Client.Features;

partial class ArtifactsRecycleWindow
{
    /// <summary>
    /// The grid cell and the card constructor both take these numbers, so a change here keeps cards
    /// and cells the same size.
    /// </summary>
    const float CardWidth = 188, CardHeight = 214;

    readonly ScrollList cards = new(new Grid(CardWidth, CardHeight, 24, columns: 4), onPanel: false) { RowsKeepPlace = true };
    readonly EmptyNote emptyHint = new("#artifacts_none_to_choose", onPicture: true);
    readonly RaritySetSelectionDropdown raritySetSelection = new();
    readonly RewardVisual upgradeResource = new(ui, square: true);
    readonly RewardVisual awakenResource = new(ui, square: true);
    readonly CountingLabel resourceAfterRecycle = Total();
    readonly CountingLabel resourceAwakenAfterRecycle = Total();
    readonly UIButton recycleButton = Buttons.Main("#label_recycle", ButtonSize.Large);

    protected override Node Layout() => new Dialog("#label_recycle", width: 1444, height: 950)
    {
        new Row(28, Align.Stretch)
        {
            new Shape(new(24, Tone.Sea.Box)) { cards.Fill(new Padding(30, 14, 10, 8)), emptyHint.AtCenter() }.Growing(),
            new Column(20)
            {
                raritySetSelection,
                new Column(22)
                {
                    new Label(Texts.Title(32, Colors.DeepSea).InMiddle(), "#recycle_you_get_back").Shrinking(),
                    new Row(36) { new Column(14) { upgradeResource, resourceAfterRecycle }, new Column(14) { awakenResource, resourceAwakenAfterRecycle } }.Centered(),
                }.Padded(16).Spreading(Spread.Center).On(Shapes.SeaCard).Growing(),
                recycleButton,
            }.Sized(440, 768),
        },
    };

    static CountingLabel Total() => new(Texts.Title(36, Colors.Ink).InMiddle(), total => total.Short());
}
