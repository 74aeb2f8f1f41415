namespace Velmorin.Client.Features;

/// <summary>What the screens of all chance events share: the run and its end, music, help, bundles, and one draw at a time.</summary>
public abstract class ChanceEventWindow(GameUi ui, SoundManager sound, BundleVisualUtils offers, string music = ChanceEventWindow.PlayfulMusic)
    : UIWindowBase<MicrotransactionEventsWindow.ShowData>
{
    public const string PlayfulMusic = "bgm_playful", FestivalMusic = "bgm_festival";

    const float BusyAlpha = 0.6f;

    bool isLoaded;

    protected GameUi Ui => ui;

    protected SoundManager Sound => sound;

    protected VelmorinGameProfile Profile => ui.Player.Profile;

    protected MicrotransactionEventConfigData Event => Data.ConfigData;

    protected EventRun Run { get; private set; } = null!;

    /// <summary>Something is moving, and the <see cref="RestingControls"/> are pale meanwhile. Each showing begins without.</summary>
    public bool IsBusy
    {
        get;
        protected set
        {
            field = value;
            foreach (var control in RestingControls) control.Play(control.FadeTo(value ? BusyAlpha : 1, Motion.Change.Seconds));
        }
    }

    protected virtual IEnumerable<Node> RestingControls => [];

    /// <summary>They are sold only while the event is played.</summary>
    protected bool HasBundles => Run.IsActive && offers.HasAnyActiveBundleGroupForPages(nameof(BankEventsWindow), Event.bundle_group_pages);

    /// <summary>The person who is the big reward has joined already.</summary>
    protected bool OwnsBigReward => ui.PersonOf(Event.big_reward) is { IsOwned: true };

    /// <summary>The words on the button that leads to them.</summary>
    protected string ExchangeKey => OwnsBigReward ? "#label_open" : "#character_invite";

    public static UIButton RoundButton(string icon, string label) => Buttons.Round(icon, label, size: 104, colored: true);

    public static UIButton ChancesButton() => RoundButton("game-die", "#label_chances");

    public static UIButton BundlesButton() => RoundButton("wrapped-gift", "#home_main_bundles");

    /// <summary>The evening behind the main thing.</summary>
    public static Backdrop Fairground(string address = "") => new(address, blur: 4, wash: Colors.Wash(0.25f), vignette: true, topFade: true);

    /// <summary>The light behind the main thing; place its middle with <c>At</c>.</summary>
    public static Node Spotlight(float size = 1000) => new() { new Glow(size * 0.9f), new TurningRays(size) };

    /// <summary>The end of the run waits until what was won has been shown. The player may leave in the middle of a roll.</summary>
    protected internal override void CloseByItself()
    {
        if (!IsBusy) HideWindow();
    }

    public override void ShowWindowInfo()
    {
        var item = Localization.GetTranslation("#" + Event.main_resource.ToLowerInvariant());
        var text = Localization.GetTranslation("#microtrans_event_window_info_" + Event.type).Replace("%event_item%", item);
        Life.Start(() => Windows.Show<BigInfoWindow, string>(text));
    }

    protected sealed override void PrepareForShow()
    {
        (Run, IsBusy) = (ui.RunOf(Data.ServerData), false);
        if (!(isLoaded = LoadSheets())) return;
        Prepare();
        sound.PlayMusicWhile(Showing, music);
        this.CountDown(ui, Run, Tick, playEnded: Refresh);
    }

    protected override void OnFocus()
    {
        if (isLoaded) Refresh();
    }

    /// <summary>False, after <see cref="Countdowns.CloseEmpty"/>, when the sheets lack what the event is played with.</summary>
    protected virtual bool LoadSheets() => true;

    /// <summary>Once for each showing.</summary>
    protected abstract void Prepare();

    /// <summary>On focus, and when the claim phase begins.</summary>
    protected abstract void Refresh();

    /// <summary>At once and every second, for a countdown. The window closes by itself at the run's end.</summary>
    protected virtual void Tick()
    {
    }

    /// <summary>While it is busy, a floating text asks for patience.</summary>
    protected bool CheckInteractionAllowed()
    {
        if (IsBusy) ui.Tell("#event_ui_blocked_text");
        return !IsBusy;
    }

    protected Task ShowBundlesWindow()
    {
        if (Event.bundle_group_pages.Count == 0) LogUtil.LogError(this, $"No bundle groups for event {Event.Id}");
        return offers.OpenBankEventWindowPages(Event.bundle_group_pages, spineName: Event.bundle_spine_name);
    }

    /// <summary>
    /// <see cref="GameUi.Draw"/> while the window is busy: a roll that the rules refuse is not shown. Either way the window is
    /// refreshed afterwards. Hiding it ends the show, and loses nothing: the profile has it all by then.
    /// </summary>
    /// <param name="show">Gives its token to whatever it waits for.</param>
    protected async Task<bool> Draw<TOutcome>(Func<TOutcome> predict, CommandDataBase command, Func<TOutcome, CancellationToken, Task> show)
    {
        var showing = Showing;
        IsBusy = true;
        try
        {
            return await ui.Draw(predict, command, outcome => show(outcome, showing));
        }
        finally
        {
            if (!showing.IsOver)
            {
                IsBusy = false;
                Refresh();
            }
        }
    }
}
