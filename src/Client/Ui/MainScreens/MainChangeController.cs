namespace Velmorin.Client.Ui;

/// <summary>
/// The six tabs at the foot of a main screen: <c>new MainChangeController(ui, MainType.home)</c> as the last child of its layout.
/// It looks at locks and dots whenever its window comes to the top.
/// </summary>
public sealed class MainChangeController : MainTabBar
{
    public enum MainType { home, village, fellow, stage, city, storage }

    readonly MainChangeButton home = NewButton(MainType.home);
    readonly MainChangeButton fellow = NewButton(MainType.fellow);
    readonly MainChangeButton stage = NewButton(MainType.stage);
    readonly MainChangeButton village = NewButton(MainType.village);
    readonly MainChangeButton city = NewButton(MainType.city);
    readonly MainChangeButton storage = NewButton(MainType.storage);
    readonly MainChangeButton[] buttons;
    Lifetime greeting = Lifetime.Over;
    readonly GameUi ui;
    readonly MainType mainType;

    /// <param name="mainType">The screen that it stands on.</param>
    public MainChangeController(GameUi ui, MainType mainType)
    {
        if (!Enum.IsDefined(mainType)) throw new ArgumentOutOfRangeException(nameof(mainType));
        (this.ui, this.mainType, buttons) = (ui, mainType, [home, fellow, stage, village, city, storage]);
        foreach (var button in buttons)
        {
            Add(button);
            button.Init(type => Press((MainType)type));
        }
    }

    internal static MainChangeButton NewButton(MainType type) => type switch
    {
        MainType.home => new((int)type, "house-with-garden", "#label_tab_home"),
        MainType.fellow => new((int)type, "fellows", "#label_tab_fellows"),
        MainType.stage => new((int)type, "sailboat", "#label_tab_stage"),
        MainType.village => new((int)type, "village", "#label_tab_village"),
        MainType.city => new((int)type, "classical-building", "#label_tab_city"),
        _ => new((int)type, "package", "#label_tab_storage"),
    };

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
