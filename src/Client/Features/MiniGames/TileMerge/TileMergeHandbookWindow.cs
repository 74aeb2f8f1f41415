namespace Velmorin.Client.Features;

/// <summary>All finds, from the cockle to the sun ship; a tap tells of one.</summary>
public sealed partial class TileMergeHandbookWindow(Player player) : UIWindowBase
{
    List<ulong> Points => player.Constants.game_tile_merge_cells_points;

    protected override void PrepareForShow() => Choose(level: 0);

    void Choose(int level)
    {
        elements.Show(Enumerable.Range(1, Points.Count), () => new TileMergeHandbookElement(), (element, own) => element.Init(own, own == level, Choose));
        info.Active = level > 0;
        if (level == 0) return;
        (tile.Value, elementName.Text) = (level, $"#game_event_tile_merge_element_name_{level}");
        description.Text = $"#game_event_tile_merge_element_descr_{level}";
        (levelText.Text, pointsText.Text) = (level.Digits(), TileMerge.GetValueOrLast(Points, level).Digits());
        tile.Appear();
        this.PlaySound(TileMergeBoard.SoundOf(level));
    }
}
