namespace Velmorin.Client.Features;

/// <summary>What the stall's next level brings, and the button that buys it.</summary>
public sealed class PvPUpgradeCounterWindow(GameUi ui) : UIWindowBase
{
    const string Boards = ResourcesUtils.PvPCounterUpgradeResource;

    readonly Label levelText = new Label(Texts.Title(36, Colors.LightGold).InMiddle()).Shrinking();
    readonly ChangeRow goldEarning = new("i_resource_gold", "#pvp_gold_a_second");
    readonly ChangeRow storageTime = new("alarm-clock", "#pvp_fills_up_in");
    readonly UIButton upgradeButton = Buttons.Price("#label_level_up", ButtonSize.Large with { Text = 32 }).AnswersEnter();

    VelmorinGameProfile Profile => ui.Player.Profile;

    MathFunctions Formulas => ui.Player.Table<MathFunctions>();

    int Level => Profile.PvPData.CounterLevel;

    ulong Price => PvPUtils.GetUpgradeCounterPrice(Profile, Formulas);

    protected override void OnCreated() => upgradeButton.SetOnClickAction(Upgrade);

    protected override void OnFocus()
    {
        levelText.Text = ui.LevelText(Level);
        goldEarning.Show(Income(Level), Income(Level + 1));
        storageTime.Show(Minutes(Level), Minutes(Level + 1));
        upgradeButton.ShowCost(ui, Boards, Price);
        upgradeButton.SetBadgeState(PvPUtils.CanUpgradeCounter(Profile, ui.Player.Rules));

        string Income(int level) => PvPUtils.GetCounterIncome(Profile, level, Formulas).Short();

        string Minutes(int level) => (PvPUtils.GetTimeLimitToClaim(level, Formulas) / 60).Digits() + Localization.GetTranslation("#time_minutes_short");
    }

    public override void ShowWindowInfo()
    {
        var ratio = PvPUtils.GetCounterRatio(Level, Formulas).ToDecimal().ToString(CultureInfo.InvariantCulture);
        var text = ui.Text("#pvp_upgrade_counter_window_info", GoldCalculator.GetTotalGoldIncomeValue(Profile).Digits());
        ui.Inform(text.Replace("%mult%", ratio));
    }

    void Upgrade()
    {
        // A second tap while the window goes buys nothing.
        if (!IsAtRest || !ui.Buy(Boards, Price, new PvPUpgradeCounterCommand())) return;
        this.PlaySound("building_upgraded");
        HideWindow();
    }

    protected override Node Layout()
    {
        var stall = new MarketStall { Filled = 1, Scale = new(0.63f) }.AtCenter();
        stall.Add(levelText.AtTop(24, 180, 56));
        return new Dialog("#pvp_stall", width: 1160, icon: "shelf-boards", explains: true)
        {
            new Row(30, Align.Stretch)
            {
                new Showcase { new Node { stall }.Sized(454, 476) }.Sized(454, 476),
                new Column(20) { goldEarning, storageTime, new Node().Growing(), upgradeButton }.Growing(),
            },
        };
    }
}
