namespace Velmorin.Client.Ui;

/// <summary>
/// The six tabs at the foot of a main screen: <c>new MainChangeController(ui, MainType.home)</c> as the last child of its layout.
/// It looks at locks and dots whenever its window comes to the top.
/// </summary>
public sealed class MainChangeController : MainTabBar
{
    public enum MainType { home, village, fellow, stage, city, storage }

    readonly MainChangeButton[] buttons = NewButtons();
    Lifetime greeting = Lifetime.Over;
    readonly GameUi ui;
    readonly MainType mainType;

    /// <param name="mainType">The screen that it stands on.</param>
    public MainChangeController(GameUi ui, MainType mainType)
    {
        if (!Enum.IsDefined(mainType)) throw new ArgumentOutOfRangeException(nameof(mainType));
        (this.ui, this.mainType) = (ui, mainType);
        foreach (var button in buttons)
        {
            Add(button);
            button.Init(type => Press((MainType)type));
        }
    }

    /// <summary>In the bar's order.</summary>
    public static MainChangeButton[] NewButtons() =>
    [
        new(MainType.home, "house-with-garden", "#label_tab_home"),
        new(MainType.fellow, "fellows", "#label_tab_fellows"),
        new(MainType.stage, "sailboat", "#label_tab_stage"),
        new(MainType.village, "village", "#label_tab_village"),
        new(MainType.city, "classical-building", "#label_tab_city"),
        new(MainType.storage, "package", "#label_tab_storage"),
    ];

    /// <summary>For whoever points at a tab.</summary>
    public MainChangeButton this[MainType type] => buttons.First(button => button.TabType == (int)type);

    public void Init()
    {
        UpdateButtons();
        ChangeSelectedState(mainType, instant: true);
    }

    /// <summary>After a step that may have opened a tab.</summary>
    public void CheckUnlocks()
    {
        if (buttons.Any(button => button.IsLocked)) UpdateButtons();
    }

    public void UpdateButtons()
    {
        foreach (var button in buttons)
        {
            var type = (MainType)button.TabType;
            button.IsLocked = !ui.MainScreens.IsOpen(type);
            button.ToggleBadge(ui.HasDot(Dots.Tab(type)));
        }
        if (!greeting.IsOver || !buttons.Any(IsNew)) return;
        greeting = WhileActive.Nested();
        greeting.Start(GreetNewTabs);
    }

    bool IsNew(MainChangeButton button) => ui.MainScreens.IsNew((MainType)button.TabType);

    /// <summary>One after the other.</summary>
    async Task GreetNewTabs(CancellationToken token)
    {
        var window = FindAbove<UIWindowBase>();
        while (Array.Find(buttons, IsNew) is { } button)
        {
            await Game.Frame.Next(token);
            if (window is { IsAtRest: true } && ui.MainScreens.TakeMoment((MainType)button.TabType)) button.Greet();
        }
        greeting.End();
    }

    protected override void OnCreated() => FindAbove<UIWindowBase>()?.CameToTop += Init;

    void Press(MainType type)
    {
        if (ui.MainScreens.IsOpening) return;
        if (ui.MainScreens.ConditionOf(type) is { } condition && !ui.CheckUnlocked(condition)) return;
        Life.Start(() => ui.MainScreens.Open(type));
        ChangeSelectedState(type, instant: false);
    }

    void ChangeSelectedState(MainType selected, bool instant)
    {
        foreach (var button in buttons) button.ToggleActive(button.TabType == (int)selected && !button.IsLocked, instant);
    }
}
