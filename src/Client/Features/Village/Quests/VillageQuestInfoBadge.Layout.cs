/*
 * Places the quest badge on its main screen and builds it from a paper strip, a tile at the left
 * end, two lines of words and a glow for a completed quest. The epic line gets its own place, tone
 * and picture. UpdateProgressQuestUI later fills the words and switches the glow and the tick
 * together.
 */
namespace Velmorin.Client.Features;

partial class VillageQuestInfoBadge
{
    const float BadgeWidth = 556;
    const float TileSize = 112;
    const double GlowSeconds = 1.6;

    static readonly ShapeStyle paper = new(28, Colors.Panel)
    {
        Outline = new(Colors.White, 3),
        Edge = new(Colors.PanelEdge, 5),
        Shadow = new(Colors.Shade(0.3f), 16, 8),
    };

    readonly Label questTypeText = new Label(Texts.RowTitle with { Size = 26, LineHeight = 28 }).Shrinking();
    readonly Label progressText = new Label(Texts.Strong(28, Colors.MissingOnCream)).Shrinking();
    readonly TickDisc tick = new(32);
    /// <summary>
    /// Off at first: UpdateProgressQuestUI compares it with the quest's state, so that the tile
    /// pops only when the completion is news.
    /// </summary>
    readonly Node completedVisualContainer = new() { Active = false };
    readonly Node flyTextParent = new();
    [Unnamed] readonly Node tile = new();

    protected override Node Layout()
    {
        var isEpic = questType == VillageQuestsRoadmapService.EpicLine;
        if (isEpic) this.At(40, 170, BadgeWidth, TileSize);
        else this.At(1324, 800, BadgeWidth, TileSize);

        var glow = new Shape(paper with { Edge = null, Shadow = new(Colors.Gold, 30) });
        // Swings between 0.3 and 1 once every GlowSeconds: the cosine makes it 1 at time 0, 0.3 at
        // 0.8 and 1 again at 1.6.
        glow.Moved(time => glow.Alpha = 0.65f + 0.35f * (float)Math.Cos(time / GlowSeconds * Math.Tau));
        completedVisualContainer.Add(glow.Fill(), new Shape(paper with { Outline = new(Colors.Coral, 5), Shadow = null }).Fill());

        var tileStyle = new ShapeStyle(28, (isEpic ? Tone.Violet : Tone.Sea).Chosen) { Outline = new(Colors.White, 4), Shadow = paper.Shadow };
        tile.Add(new Shape(tileStyle).Fill(), new Picture(isEpic ? "trophy" : "scroll").Fill(18));

        // Starts the paper at 56, half a tile in, so that its left end is hidden behind the tile.
        var behindTile = new Padding(TileSize / 2, 4, 0, 4);
        // The tile's offset counts from the middle: (112 - 556) / 2 = -222, and 278 - 222 = 56
        // puts its centre half a tile from the badge's left edge, so the two edges meet.
        return new Node
        {
            new Shape(paper).Fill(behindTile),
            completedVisualContainer.Fill(behindTile),
            new Column { questTypeText, new Row(14) { progressText.Growing(0.001f), tick, new Node().Growing() } }
                .Spreading(Spread.Center).Fill(new Padding(TileSize + 18, 6, 20, 6)),
            tile.AtCenter((TileSize - BadgeWidth) / 2, 0, TileSize, TileSize),
            flyTextParent.AtCenter(0, isEpic ? -190 : 100),
        }.Fill();
    }
}
