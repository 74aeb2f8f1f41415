/*
 * Stacks the cabinet from back to front: the blurred scene, the wooden case, its lining, the
 * scrolling shelves, and then the head, tabs and resources over them. The other half of the class
 * fills the shelves.
 */
namespace Velmorin.Client.Features;

partial class ArtifactsWindow
{
    /// <summary>
    /// Shared by the shelves and by each card that Refresh creates, so both agree on the size.
    /// Seven cards take 1498 of the shelf's 1780.
    /// </summary>
    const float CardWidth = 214, CardHeight = 232;

    static readonly ShapeStyle wood = new(Rounded.Top(44), new Fill(Colors.Hex(0xBE7C48), Colors.Hex(0x8E5335))) { Outline = new(Colors.Hex(0xE0A56C), 4) };
    static readonly ShapeStyle lining = new(Rounded.Top(22), new Fill(Colors.Hex(0x1A6B78), Colors.Hex(0x123650))) { Outline = new(Colors.Gold, 3) };

    readonly PillTab ownedArtifactsButton = Tabs.InPanel((int)VisualType.OwnedArtifacts, "#artifacts_tab_owned");
    readonly PillTab configCollectionButton = Tabs.InPanel((int)VisualType.ConfigCollection, "#artifacts_tab_collection");
    readonly UIButton recycleButton = Buttons.Second("#label_recycle", ButtonSize.Small with { MinWidth = 200 });
    readonly CardShelves cards = new(CardWidth, CardHeight, columns: 7) { ShelfWidth = 1780, FewestShelves = 3 };
    readonly EmptyNote emptyHint = new(onPicture: true);
    [Unnamed] readonly ScrollView viewport = new();

    /// <summary>
    /// The lining lies 26 inside the wood (82 - 56 and 168 - 142). The viewport begins 3 below the
    /// lining's top edge, as much as its outline is wide.
    /// </summary>
    protected override Node Layout()
    {
        viewport.Add(new Column { cards }.Padded(new(0, 30, 0, 60)));
        return new FullScreen("scene-library", blur: 8, wash: Colors.Wash(0.3f), topFade: true)
        {
            new Shape(wood).Fill(new Padding(56, 142, 56, -8)),
            new Shape(lining).Fill(new Padding(82, 168, 82, -8)),
            viewport.Fill(new Padding(0, 171, 0, 0)),
            emptyHint.AtCenter(0, -150),
            new ScreenHead("#home_artifacts", explains: true),
            new Row(40) { Tabs.Trough(new(ownedArtifactsButton, configCollectionButton)), recycleButton }.AtTop(36),
            new TopBar { new ResourcesPanel(ui) },
        };
    }
}
