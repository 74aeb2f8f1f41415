/*
 * Leads through a group of graduates within a single window. Init shows the one at a given index,
 * and OnClosePress, which also serves the next and close buttons, moves on by one or hides the
 * window after the last. Only the last graduate offers the way to the union hall. Ambassadors and
 * rewards are read at the same index, so the two lists have to match in order and length.
 */
namespace Velmorin.Client.Features;

/// <summary>Honours the graduates of a group, one after the other, and leads on to the union hall.</summary>
public sealed partial class EmbassyGraduateWindow(GameUi ui, Tooltips tooltips) : UIWindowBase<EmbassyGraduateWindow.ShowData>
{
    /// <param name="Reward">One for each ambassador.</param>
    public sealed record ShowData(List<AmbassadorServerData> Ambassadors, List<RewardBase> Reward) : IShows<EmbassyGraduateWindow>;

    int index;

    AmbassadorServerData Ambassador => Data.Ambassadors[index];

    bool IsLast => index == Data.Ambassadors.Count - 1;

    /// <summary>
    /// With three graduates, indexes 0 and 1 lead on to the next, and index 2 hides the window.
    /// </summary>
    public override void OnClosePress()
    {
        if (IsLast) HideWindow();
        else Init(index + 1);
    }

    protected override void OnCreated()
    {
        closeButton.SetOnClickAction(OnClosePress);
        nextButton.SetOnClickAction(OnClosePress);
        goToUnion.SetOnClickAction(GoToUnite);
        // The text is built at the press, so it explains the graduate on show at that moment.
        showEarningContainer.SetOnClickAction(() =>
            tooltips.ShowTooltip<TextTooltipView, TextTooltip>(new("#label_income", EarningBreakdown.Text(ui, Ambassador)), showEarningContainer, Side.Bottom));
    }

    /// <summary>
    /// Needs at least one ambassador, since Init reads the first straight away.
    /// </summary>
    protected override void PrepareForShow() => Init(0);

    void Init(int shown)
    {
        // A key leads on without any press.
        Life.Start(() => tooltips.HideAllTooltips());
        // Has to come before the rest, because Ambassador and IsLast are worked out from it.
        index = shown;
        (goToUnion.Active, nextButton.Active) = (IsLast, !IsLast);
        card.Greet(Ambassador, "cheer");
        (occupation.Text, familyName.Text, earning.Text) = (Ambassador.Occupation, Ambassador.HostKey(), ui.IncomeText(Ambassador));

        var worksAlone = Ambassador.PairInfo == VillageCommandProcessor.AmbassadorNoPair;
        workaholicText.About(worksAlone ? "hammer" : "handshake", worksAlone ? "#workaholic_bonus_graduate_desc" : "#ambassador_union");
        workaholicText.Text = worksAlone ? $"+{Ambassador.IncreasedWorkaholic}%" : "#workaholic_no_pair";
        // The occupation goes in after translation, in place of %text%; with a pair the text is
        // empty.
        workaholicTextInfo.ShowText(worksAlone ? Localization.GetTranslation("#workaholic_info_text").Replace("%text%", Ambassador.Occupation) : "");

        rewardAmbassador.Init(Data.Reward[index]);
        rewardAmbassador.Card.Appear(2);
        card.Pop(1.04f);
        ribbon.Pop(1.06f);
        this.PlaySound("applause");
    }

    /// <summary>The hall comes first, so that the embassy doesn't get the focus on its way out.</summary>
    async Task GoToUnite()
    {
        // Awaited, so this window stays until the call for the hall has completed.
        await Windows.Show<UnionWindow>();
        Windows.Hide<EmbassyWindow>();
        HideWindow();
    }
}
