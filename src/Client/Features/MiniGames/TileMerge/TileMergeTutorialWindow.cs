namespace Velmorin.Client.Features;

public sealed class TileMergeTutorialWindow(GameUi ui) : RulesPagesWindow
{
    protected override string DescribeStamina() => FullStamina(ui.Player);

    protected override List<Page> MakePages() =>
    [
        new("#tile_merge_rules_slide", "#tile_merge_rules_slide_line",
            Across(14, Arrow("left"), Tile(3), Tile(1), Tile(4), Tile(2), Arrow())),
        new("#game_event_title1_1", "#tile_merge_rules_merge_line", Across(20, Tile(1), Tile(1), Arrow(), Tile(2, 240))),
        new("#puzzle_helpers", "#tile_merge_rules_helpers_line",
            Across(60, Named(ui, ResourcesUtils.GameEventResourceTileMergeRearrange), Named(ui, ResourcesUtils.GameEventResourceTileMergeClear))),
        StaminaPage("game_stamina_tile_merge", ui.IconOf("game_stamina_tile_merge")),
    ];

    static CellTileMerge Tile(int level, float size = 180) => new(size) { Value = level };
}
