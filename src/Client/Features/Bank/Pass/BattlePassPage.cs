/*
 * Runs the page of a battle pass: choosing a pass, showing its steps, claiming and offering the
 * golden side. Init and the tabs go through Select, which starts afresh; Refresh goes straight to
 * Build and keeps the chosen pass. Build is the one place that sets selected and progress for
 * display, and the step rows, scroll handler and buttons rely on them. Tick watches the end time
 * and moves on to another choice when the pass runs out.
 */
namespace Velmorin.Client.Features;

/// <summary>The road of a pass: a free gift and golden ones at each step, and this season's look beside it.</summary>
public sealed partial class BattlePassPage : BankPage
{
    const string ResourcePath = "Resources.Resources[\"";

    /// <summary>So many steps are in view without scrolling.</summary>
    const int StepsInView = 4;

    readonly GameUi ui;
    readonly MainPasses passes;
    ActivityBattlePassWrapper? selected;
    ulong progress;
    bool reminds;

    public BattlePassPage(GameUi ui, BankFrame frame, MainPasses passes) : base(frame)
    {
        (this.ui, this.passes) = (ui, passes);
        (battlePassGoldElement, skinRewardView) = (new BankBattlePassGoldElement(ui), new SkinRewardView(ui));
        Compose();
        shopButton.SetOnClickAction(passes.OpenShop);
        // A pass is surely selected when this runs, since the button lies in content, which is
        // active only then.
        questsButton.SetOnClickAction(() => passes.OpenQuests(selected!));
        buyPremiumButton.SetOnClickAction(OfferPremium);
        scrollRect.View.Scrolled += ShowGoldStep;
    }

    public BankPage Init()
    {
        // Comes before Select, so that whatever it changes is in the progress that Build reads.
        // The reminder is taken once here and reused by later refreshes.
        passes.ClaimFinishedQuests();
        reminds = passes.TakeDailyReminder();
        Select(null);
        return this;
    }

    public Node? FindTab(string? visualGroup) => changeTabButtons.IsChoice
        ? changeTabButtons.ContentNode.OfType<BankChangeTabButton>().FirstOrDefault(tab => tab.Active && tab.NameOrId == visualGroup)
        : null;

    public override void Refresh() => Build(selected?.ConfigData.id);

    protected override void Tick()
    {
        // With no pass selected the comparison is false, so nothing happens and the timer is
        // hidden below.
        if (selected?.ActivityEndDateTime <= ui.Player.Now)
        {
            passes.Renew();
            Select(null);
        }
        timerContainer.Active = selected?.ActivityEndDateTime < DateTime.MaxValue;
        if (timerContainer.Active) timerContainer.Text = ui.TimeLeftText(selected!.ActivityEndDateTime);
    }

    /// <param name="id">Null for the first.</param>
    void Select(string? id)
    {
        (selected, fillingBar.Share) = (null, 0);
        // With selected null, Build treats the pass as newly chosen: the bar grows from 0 and the
        // list scrolls to the reached steps.
        Build(id);
    }

    void Build(string? id)
    {
        // The old progress and selection have to be read before they are overwritten; they decide
        // whether the list scrolls.
        var (all, before) = (passes.Running, progress);
        var isSame = selected is not null;
        // A null or unknown id falls back to the first running pass, and to null if none runs.
        selected = all.Find(pass => pass.ConfigData.id == id) ?? all.FirstOrDefault();
        (content.Active, nothingRuns.Active) = (selected is not null, selected is null);
        RefreshWindowDots();
        if (selected is not { ConfigData: var row } shown)
        {
            ShowTitles("#bank_window_title1_" + MainPasses.VisualGroup);
            ShowBackdrop(BankPicture);
            return;
        }
        progress = passes.ProgressOf(shown);
        changeTabButtons.Show(all, () => new BankChangeTabButton(), (tab, pass) => tab.Init(pass.ConfigData.visual_group, pass == shown,
            KeyOf("#bank_window_button_" + MainPasses.VisualGroup, pass), passes.HasRewardToClaim(pass), () => Select(pass.ConfigData.id)));
        ShowTitles(KeyOf("#bank_window_title1_" + row.visual_group, shown), KeyOf("#bank_window_title2_" + row.visual_group, shown));
        (shopButton.Active, questsButton.Active) = (passes.HasShop, passes.QuestsOf(shown).Count > 0);
        if (questsButton.Active) questsButton.Find<Label>(inactiveToo: true)!.Text = KeyOf("#bank_window_quests_btn_" + row.visual_group, shown);
        ShowProgressName(row.battle_pass_value);
        // Whoever only looked at a reward finds the list where they left it.
        ShowSteps(shown, scrolls: !isSame || progress != before);
        buyPremiumContainer.Active = !shown.ServerData.IsPremium;
        buyPremiumRewardsTMP.ShowText(passes.InstantRewardText(shown));
        ShowLook(shown);
        // Tick may call Select and so Build again when a pass is over. This check keeps the two
        // from calling each other without end if such a pass is still listed.
        if (shown.ActivityEndDateTime > ui.Player.Now) Tick();
    }

    /// <summary>
    /// Prefers a text made for this pass, such as the general key plus "_" and its id.
    /// </summary>
    string KeyOf(string general, ActivityBattlePassWrapper pass) => ui.OwnKeyOr($"{general}_{pass.ConfigData.id}", general);

    void ShowProgressName(string value)
    {
        // Resources.Resources["wood"] becomes "wood", giving the label "#wood" and its icon. A
        // plain "points" gives "#battle_pass_value_points" and no icon.
        var resource = value.Contains(ResourcePath) ? value.Replace(ResourcePath, "").Replace("\"]", "") : null;
        resourceNameTMP.Text = "#" + (resource ?? "battle_pass_value_" + value);
        resourceIcon.ShowPicture(resource is null ? null : ui.IconOf(resource));
    }

    void ShowSteps(ActivityBattlePassWrapper pass, bool scrolls)
    {
        var steps = pass.Steps;
        // LastClaimedStep works as a count: at 3, the rows with index 0, 1 and 2 are claimed.
        elements.Show(steps.Index(), () => new BankBattlePassElement(ui, Claim, OfferPremium), (element, step) =>
            element.Init(step.Item, progress >= step.Item.StepValue, step.Index < pass.ServerData.LastClaimedStep, pass.ServerData, reminds));
        var reached = steps.Count(step => step.StepValue <= progress);
        fillingBar.GrowTo(PassRoad.ShareOf(steps, progress), steps.Count);
        // With 6 steps reached the list skips 4 rows, so the fifth and sixth come to the top. With
        // 4 or fewer it starts at 0.
        if (scrolls)
        {
            // The scroll range depends on the rows just shown, so they must be laid out before it
            // is read.
            LayoutNow();
            // The last steps that were reached stay in view, with their buttons.
            scrollRect.View.Offset = new(0, reached > StepsInView ? Math.Min((reached - 2) * PassStepView.RowHeight, scrollRect.View.Range.Y) : 0);
        }
        ShowGoldStep();
    }

    /// <summary>The next golden step that is neither reached nor in view.</summary>
    void ShowGoldStep()
    {
        if (selected is not { Steps: { Count: > 0 } steps } pass) return;
        // At offset 0 this is index 3, the fourth row. The clamp keeps short lists within bounds.
        var lastInView = Math.Clamp((int)(scrollRect.View.Offset.Y / PassStepView.RowHeight) + StepsInView - 1, 0, steps.Count - 1);
        var gold = steps.FirstOrDefault(step => step.is_gold_visual && step.StepValue > progress && step.StepValue > steps[lastInView].StepValue);
        // Hidden within 1 of the list's end, where it would cover the last row.
        battlePassGoldElement.Active = gold is not null && scrollRect.View.Offset.Y < scrollRect.View.Range.Y - 1;
        if (battlePassGoldElement.Active) battlePassGoldElement.Init(gold!, pass.ServerData);
    }

    void ShowLook(ActivityBattlePassWrapper pass)
    {
        var id = pass.ServerData.OverrideRewardId;
        // A background set for the chosen reward goes before the pass's own.
        ShowBackdrop(ui.Player.Constants.battle_pass_bgs_override.Find(pair => pair.StringKey == id)?.StringValue ?? pass.ConfigData.bg);
        var skin = SkinReward.Parse(id);
        skinRewardView.Active = skin is not null;
        look.ShowPicture(skin?.BigPicture);
        if (skin is not null) skinRewardView.Init(id);
    }

    void Claim()
    {
        // A refused claim changes nothing. After a good one, Refresh leaves the list where it is
        // unless progress changed.
        if (!passes.Claim(selected!)) return;
        this.PlaySound("quest_done");
        Refresh();
    }

    void OfferPremium() => ui.Show(new BattlePassBuyPremiumWindow.ShowData(selected!));
}
