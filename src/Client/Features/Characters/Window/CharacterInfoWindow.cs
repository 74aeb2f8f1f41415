namespace Velmorin.Client.Features;

/// <summary>
/// All about one fellow or housemate: the person alive on the left, a panel with pages on the right, and arrows to the next person.
/// A kind of people names its pages; the first is the main one, and the shared ones are known by their classes.
/// </summary>
public abstract partial class CharacterInfoWindow<TData, TPage>(GameUi ui, Tone tone) : UIWindowBase<TData>, ICharacterWindow
    where TData : CharacterShowData<TPage>
    where TPage : struct, Enum
{
    const double HidingSeconds = 0.35;

    /// <summary>Within the panel's margin.</summary>
    const float PageSlidesBy = 30;

    CharacterPage? openPage, leavingPage;
    Tween? pageFade, pageSlide;

    /// <summary>A new object for each person and each show, so that numbers count only while it stays the same.</summary>
    public Character Character { get; private set; } = null!;

    public Tone Tone => tone;

    public CharacterSkinsPageView.ShowData SkinsPageShowData => Data.SkinsPageShowData;

    public SummonConfigData? Offer => Data.Offer;

    public abstract CharacterCommonDataView CommonDataView { get; }

    /// <summary>Their tabs stand in this order.</summary>
    protected OrderedDictionary<TPage, CharacterPage> Pages => field ??= ListPages();

    TPage MainPage => Pages.GetAt(0).Key;

    protected abstract OrderedDictionary<TPage, CharacterPage> ListPages();

    protected abstract Character CharacterOf(string id);

    protected GameUi Ui => ui;

    /// <summary>The condition that the sheet may set for a page.</summary>
    /// <param name="lockReason">What the player still has to do.</param>
    protected abstract bool IsPageConditionMet(TPage page, out string lockReason);

    /// <summary>Previous or next is about to show somebody else.</summary>
    protected virtual void OnStep()
    {
    }

    protected UIButton TabOf(TPage page) => tabs[page];

    /// <summary>What the first page that knows the quest points at.</summary>
    protected Node? AskPagesForPing(QuestProgressConfigData quest) =>
        Pages.Values.Where(page => page.IsOffered).Select(page => page.GetTransformForTutorialPing(quest)).FirstOrDefault(node => node is not null);

    protected override void OnCreated()
    {
        foreach (var (page, tab) in tabs) tab.Init(_ => SetPage(page));
        previousButton.SetOnClickAction(() => Step(-1));
        nextButton.SetOnClickAction(() => Step(1));
        showBioButton.SetOnClickAction(() => SetPage(TypeOf<CharacterBioPageView>()));
        hideUiButton.SetOnClickAction(() => SetPage(TypeOf<CharacterHiddenPageView>()));
        showUiButton.SetOnClickAction(() => SetPage(MainPage));
        closePageButton.SetOnClickAction(() => SetPage(MainPage));
    }

    protected override void PrepareForShow()
    {
        TurnTo(Data.Id);
        previousButton.Active = nextButton.Active = Data.AllIds.Count > 1;
        foreach (var page in Pages.Values) page.Reset();
        SetPage(Data.Page, animated: false);
    }

    protected override void OnFocus() => Reinit();

    protected override void OnHide() => CommonDataView.Release();

    /// <summary>With the panel put away, the back key brings it back.</summary>
    public override void OnClosePress()
    {
        if (openPage is CharacterHiddenPageView) SetPage(MainPage);
        else base.OnClosePress();
    }

    public void Reinit() => SetPage(Data.Page);

    /// <summary>Opens a page, or the default one if the person has no such page, and fills all that is seen.</summary>
    public void SetPage(TPage type, bool animated = true)
    {
        // A look can be won before its wearer, so its page opens for anybody.
        if (!PageUnlocked(type) && Pages.GetValueOrDefault(type) is not CharacterSkinsPageView)
        {
            // The way to it may be open before the page is.
            if (Character.IsOwned && !IsPageConditionMet(type, out var reason)) ui.Refuse(reason);
            type = Character.IsOwned ? MainPage : TypeOf<CharacterLockedPageView>();
        }
        var page = Pages[Data.Page = type];
        if (page is not CharacterSkinsPageView) SkinsPageShowData.SkinId = null;

        if (page != openPage || !animated) Open(page, animated);
        page.Refresh();
        CommonDataView.Init(Character, SkinsPageShowData.SkinId, page);
        ShowFrame(page, animated);

        FireTutorialTrigger($"Page_{type}");
        if (pageFade is not { IsRunning: true }) TellPageShown();
    }

    bool PageUnlocked(TPage type) => Pages.TryGetValue(type, out var page) && page.IsOffered && IsPageConditionMet(type, out _);

    TPage TypeOf<TView>() where TView : CharacterPage => Pages.First(page => page.Value is TView).Key;

    void TellPageShown() => FireTutorialTrigger($"Page_{Data.Page}_Shown");

    void Open(CharacterPage page, bool animated)
    {
        pageFade?.Stop();
        DropLeavingPage();
        if (openPage != page) leavingPage = openPage;
        (openPage, page.Active, page.Interactable, page.Alpha) = (page, true, true, animated ? 0 : 1);
        if (animated && leavingPage is not null)
        {
            // It goes while the new one comes: the panel is never empty.
            leavingPage.Interactable = false;
            pageFade = this.Play(new TweenSequence()
                .Chain(page.FadeTo(1, Motion.Change.Seconds))
                .Together(leavingPage.FadeTo(0, Motion.Change.Seconds))
                .OnComplete(() =>
                {
                    DropLeavingPage();
                    TellPageShown();
                }));
        }
        else DropLeavingPage();

        var isAlone = page is CharacterHiddenPageView;
        showUiButton.Active = isAlone;
        if (isAlone == controls.Interactable || !animated)
        {
            Life.Start(() => controlsFade.ToggleVisibility(!isAlone, animated ? Motion.Change.Seconds : 0));
            CommonDataView.StandAlone(isAlone, animated ? HidingSeconds : 0);
            controls.Interactable = !isAlone;
        }
    }

    void DropLeavingPage()
    {
        leavingPage?.Active = false;
        leavingPage = null;
    }

    /// <summary>The page comes along with the next person.</summary>
    void SlidePageIn(int side)
    {
        pageSlide?.Stop();
        openPage!.Position = new(side * PageSlidesBy, 0);
        pageSlide = this.Play(openPage.MoveXTo(0, Motion.Progress.Seconds, Motion.Progress.Ease));
        if (pageFade is { IsRunning: true }) return;
        openPage.Alpha = 0.5f;
        pageFade = this.Play(openPage.FadeTo(1, Motion.Change.Seconds));
    }

    void ShowFrame(CharacterPage page, bool animated)
    {
        var isMain = page == Pages[MainPage];
        if (page.Title.Length > 0) heading.Text = page.Title;
        showBioButton.Active = isMain && PageUnlocked(TypeOf<CharacterBioPageView>());
        hideUiButton.Active = isMain && PageUnlocked(TypeOf<CharacterHiddenPageView>());
        closePageButton.Active = !isMain && Character.IsOwned;
        sideBar.Active = Character.IsOwned;
        panel.At(sideBar.Active ? PanelLeft : PanelLeft + 44, PanelTop);
        foreach (var (type, tab) in tabs)
        {
            tab.Active = PageUnlocked(type);
            tab.ToggleActive(Pages[type] == page, instant: !animated);
            tab.SetBadgeState(tab.Active && Pages[type].HasDot);
        }
    }

    /// <summary>Lists begin at their top, wherever those of the last person were left.</summary>
    void TurnTo(string id)
    {
        (Data.Id, Character) = (id, CharacterOf(id));
        foreach (var rows in Tree().OfType<PageRows>()) rows.ScrollToTop();
    }

    void Step(int by)
    {
        var ids = Data.AllIds.ToList();
        TurnTo(ids[(ids.IndexOf(Data.Id) + by + ids.Count) % ids.Count]);
        SkinsPageShowData.SkinId = null;
        OnStep();
        // The looks of a stranger are shown only when one of them was asked for.
        SetPage(PageUnlocked(Data.Page) ? Data.Page : MainPage);
        CommonDataView.SlideIn(by);
        SlidePageIn(by);
    }
}
