namespace Velmorin.Playthrough;

public sealed class SharedUiGallery : SharedUiTest
{
    static readonly RewardBase[] rewards =
    [
        new(RewardType.Fellow, "sunniva", 1), Resource("gems", 30), Resource("awaken_pearl", 6), Resource("building_plan", 5),
        Resource("wish_coin", 1), Resource("gift_fan", 2), Resource("skill_scroll", 12), Resource("gold", 1_250_000),
    ];

    [Fact]
    public void Not_enough()
    {
        Start();
        FinishVillageQuests(30);
        Lack("limit_break_stone", "sources");
        Lack("fame", "other-sources");
        Lack("real", "no-source");
        Own("restore_date_energy", 4);
        Lack("date_energy", "use");
        Own("limit_break_crystal", 12);
        Lack("limit_break_stone", "combine");
        Own("restore_embassy_energy", 12);
        Lack("embassy_energy", "embassy");
        Tap("NotEnoughWindow/useResourceSpyPage/item/openUseResourceSlider");
        Keep("embassy-amount");

        void Lack(string id, string picture)
        {
            Show(new NotEnoughWindow.ShowData(id, 1, CountResource: "7"));
            Keep(picture);
        }
    }

    [Fact]
    public void Rewards()
    {
        Start();
        ShowRewards(rewards);
        Keep(after: 1);
        ShowRewards([.. Player.Table<ResourcesConfigProvider>().resources.Keys.Take(22).Select(id => Resource(id, 999_990_000_000_000))]);
        Keep("many-rewards", after: 1.5);
        Press(Key.Escape);
        Show(new RewardChancesWindow.ShowData(new OrderedDictionary<string, List<RewardWithChanceAndLimitData>>
        {
            ["super"] = [new(rewards[0], 0.1f, 0, 5, true), new(rewards[1], 0.2f, 2, 3, true), new(rewards[2], 0.05f)],
            ["common"] = [.. rewards.Skip(1).Select(reward => new RewardWithChanceAndLimitData(reward, 0.125f))],
        }));
        Assert.Contains("35%", Text("RewardChancesWindow"));
        Keep("chances");
    }

    [Fact]
    public void Small_dialogs()
    {
        Start();
        Show(new SelectResourcesSliderWindow.ShowData("building_plan", 20, _ => { }, "gems", 30, "#label_buy"));
        Keep("choose");
        Press(Key.Escape);
        Show(new ResourcesInfoWindow.ShowData(Resource("choice_box", 1)));
        Keep("info");
    }

    [Fact]
    public void Main_screen()
    {
        Start();
        FinishVillageQuests(8);
        var screen = Show<SampleScreen>(hideOtherWindows: true);
        var (milestones, skin, bubble) = (new MilestoneBar(Ui), new SkinRewardView(Ui), new CharacterPhraseBubble());
        screen.Add(milestones.At(60, 700, 940), skin.At(1100, 740), new CharacterPhraseBubbleIndependent(Ui, bubble, "#label_welcome_back") { ShowDelaySec = 0 }.At(1200, 400, 400, 200));
        milestones.Show("i_resource_event_coin", 320, [new(150, rewards[3], true), new(300, rewards[4], false), new(700, rewards[1], false)], _ => { });
        skin.Init("fellowskin_tamsin_festive");
        _ = Host.Run(() => Get<Tooltips>().ShowTooltip<RewardTooltipView, RewardBase>(rewards[1], milestones));
        Keep();
    }
}
