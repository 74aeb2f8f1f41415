namespace Velmorin.Client.Features;

/// <summary>The panel in which an artifact grows: its skills, its awakenings and its materias, a page each.</summary>
public sealed class ArtifactUpgradeContainer(GameUi ui, ArtifactsBadgeManager badges) : Node
{
    public enum Page { Skills, Awaken, Materia }

    static readonly string[] titles = ["#label_page_skills", "#label_awaken", "#artifact_page_materia"];

    readonly Label heading = new(Texts.WindowTitle);
    readonly UIButton materiaInfoButton = Buttons.Round("question-bold", size: 64);
    readonly UITab openSkillsPageButton = Tab(Page.Skills, "sparkle-fill");
    readonly UITab openAwakenPageButton = Tab(Page.Awaken, "sun-fill");
    readonly UITab openMaterialsPageButton = Tab(Page.Materia, "seal-check-fill");
    readonly ArtifactSkillsPage skillsPage = new(ui);
    readonly ArtifactAwakenPage awakenPage = new(ui, badges);
    readonly ArtifactMateriasPage materiasPage = new(ui, badges);
    ArtifactItem artifact = null!;
    FellowCharacter? fellow;
    Page currentPage;

    public UIButton EnhanceButton => skillsPage.EnhanceButton;

    public UIButton AwakenTab => openAwakenPageButton;

    UITab[] PageTabs => [openSkillsPageButton, openAwakenPageButton, openMaterialsPageButton];

    Node[] Pages => [skillsPage, awakenPage, materiasPage];

    static UITab Tab(Page page, string icon) => Tabs.Right((int)page, icon, titles[(int)page]);

    protected override Node Layout() => new Panel(heading: heading, width: 826, height: 984, headEnd: 110, pages: new(PageTabs))
    {
        new Stack { Pages }.Growing(),
        materiaInfoButton.AtTopRight(32, 14).Floating(),
    }.At(956, 52);

    protected override void OnCreated()
    {
        foreach (var tab in PageTabs) tab.Init(page => ShowPage((Page)page));
        materiaInfoButton.SetOnClickAction(materiasPage.ShowMateriaSkillsInfo);
        skillsPage.AwakeningWanted += () => ShowPage(Page.Awaken);
    }

    protected override void OnDisabled() => skillsPage.EndAutoMode();

    /// <summary>The window is shown anew.</summary>
    public void Reset()
    {
        currentPage = Page.Skills;
        skillsPage.Reset();
    }

    public void Init(ArtifactItem shown, FellowCharacter? wearer)
    {
        // What was selected of another artifact may not exist on this one.
        if (shown.UId != artifact?.UId)
        {
            skillsPage.Reset();
            materiasPage.Reset();
        }
        (artifact, fellow) = (shown, wearer);
        Refresh();
    }

    public void ShowPage(Page page)
    {
        if (page == currentPage) return;
        currentPage = page;
        materiasPage.Reset();
        Refresh();
        var opened = Pages[(int)currentPage];
        opened.Play(Tween.Between(0, 1, alpha => opened.Alpha = alpha, Motion.Change.Seconds, Motion.Change.Ease));
    }

    void Refresh()
    {
        openAwakenPageButton.Active = artifact is { Owned: not null, Config.AwakenCount: > 0 };
        openMaterialsPageButton.Active = artifact is { Owned: not null, Config.MateriasCount: > 0 };
        if (!PageTabs[(int)currentPage].Active) currentPage = Page.Skills;
        foreach (var tab in PageTabs) tab.ToggleActive(Pages[tab.TabType].Active = tab.TabType == (int)currentPage);
        (heading.Text, materiaInfoButton.Active) = (titles[(int)currentPage], materiasPage.Active);

        skillsPage.Init(artifact, fellow);
        if (awakenPage.Active) awakenPage.Init(artifact);
        if (materiasPage.Active) materiasPage.Init(artifact);
        UpdateBadgesPages();
    }

    void UpdateBadgesPages()
    {
        openSkillsPageButton.SetBadgeState(badges.CanAssignSkillToFellow(artifact));
        openAwakenPageButton.SetBadgeState(badges.CanAwakenArtifact(artifact));
        openMaterialsPageButton.SetBadgeState(badges.CanOpenAnyMateria(artifact) || badges.CanUpgradeAnyMateria(artifact));
    }
}
