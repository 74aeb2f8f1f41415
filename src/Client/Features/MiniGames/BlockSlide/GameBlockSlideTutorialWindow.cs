namespace Velmorin.Client.Features;

public sealed class GameBlockSlideTutorialWindow(GameUi ui) : RulesPagesWindow
{
    protected override string DescribeStamina() =>
        Localization.GetTranslation("#block_slide_rules_recharge", ui.Player.Constants.game_block_slide_string_recharge_energy);

    protected override List<Page> MakePages() =>
    [
        new("#block_slide_rules_push", "#block_slide_rules_push_line", new Column(0, Align.Start)
        {
            Across(6, Planks((3, 2)), Arrow(), new Node().Sized(90, 1), Arrow("down")),
            Across(BlockSlideBoard.CellSize * 2, Planks((4, 3), (1, 1)), Planks((2, 2))),
        }),
        new("#game_event_title1_3", "#block_slide_rules_row_line", new Column(20, Align.Center)
        {
            Planks((4, 3), (GameBlockSlide.Gift, 1), (3, 2), (2, 2)),
            Across(20, new Picture("trophy").Sized(96, 96), new Picture(ui.IconOf(ResourcesUtils.BlockSlidePresent)).Sized(96, 96)),
        }),
        new("#block_slide_shells", "#block_slide_rules_shells_line", Across(20,
            Named(ui, ResourcesUtils.BlockSlideLittleShell),
            Named(ui, ResourcesUtils.BlockSlideLargeShell),
            Named(ui, ResourcesUtils.BlockSlideDeluxeShell))),
        StaminaPage("game_stamina_block_slide", ui.IconOf("game_stamina_block_slide")),
    ];

    static Row Planks(params (int Id, int Size)[] planks) => Across(0, planks.Select(plank => new BlockViewElement(new(plank.Id, plank.Size, 0, 0))));
}
