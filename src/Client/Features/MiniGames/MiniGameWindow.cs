namespace Velmorin.Client.Features;

/// <summary>
/// What the three puzzles share. A move is worked out on a copy of the board, then made, and only then shown step by step:
/// whatever ends the show, the profile has the move.
/// </summary>
public abstract class MiniGameWindow(GameUi ui, SoundManager sound, GameEventOffers offers) : UIWindowBase<GameEventWindow.ShowData>, IUpdates
{
    const string Music = "bgm_puzzle";

    EventRun? run;
    bool isOver;

    /// <summary>A move is being shown: the board takes no other.</summary>
    public bool IsBusy { get; private set; }

    protected GameUi Ui => ui;

    protected Player Player => ui.Player;

    protected GameEventConfigData Event => Data.ConfigData;

    protected bool TakesMoves => IsAtRest && !IsBusy && !isOver;

    /// <summary>Whether the pieces on the screen are those of the profile.</summary>
    protected abstract bool BoardIsTrue { get; }

    /// <summary>Play ends where the claim phase begins.</summary>
    public virtual void Update()
    {
        if (isOver || run is not { IsActive: false }) return;
        isOver = true;
        HideWindow();
    }

    public override void ShowWindowInfo() => Life.Start(() => GameEventWindow.Explain(Windows, Event));

    protected override void PrepareForShow()
    {
        (run, isOver, IsBusy) = (ui.RunOf(Data.ServerData), false, false);
        sound.PlayMusicWhile(Showing, Music);
    }

    protected override void OnFocus()
    {
        if (!IsBusy) Refresh();
    }

    /// <summary>Lays the profile's board out anew.</summary>
    protected abstract void RebuildBoard();

    /// <summary>Brings all but the board to the profile.</summary>
    protected abstract void Refresh();

    /// <summary>A move has been shown to its end.</summary>
    protected virtual void AfterMove()
    {
    }

    /// <summary>Holds the board while a move is made and shown, and frees it again whatever happens.</summary>
    protected void PlayMove(Func<Lifetime, Task> move)
    {
        var showing = Showing;
        IsBusy = true;
        showing.Start(async () =>
        {
            try
            {
                await move(showing);
            }
            finally
            {
                if (!showing.IsOver) EndMove();
            }
        });
    }

    /// <summary>Opens what can bring stamina: an item that the player has, else the event's bundles. False when there is neither.</summary>
    protected bool ShowEnoughStamina()
    {
        var items = Player.Rules.ResourcesProvider.GetAllResourcesToExchange(Player.Profile, Event.stamina_id);
        if (!items.Exists(item => Player.Count(item.id) > 0)) return OpenBundles();
        ui.Show(new NotEnoughWindow.ShowData(Event.stamina_id, 1));
        return true;
    }

    protected void OpenShowEnoughStamina()
    {
        if (!ShowEnoughStamina()) AskToWaitFor(Event.stamina_id);
    }

    protected void OfferMoreOf(string resourceId)
    {
        if (!OpenBundles()) AskToWaitFor(resourceId);
    }

    protected void AskToWaitFor(string resourceId) =>
        ui.Refuse(Localization.GetTranslation("#not_enough_resource_please_wait_flytext", Localization.GetTranslation($"#{resourceId}")));

    protected void AskForScore(ulong? score) => ui.Refuse(Localization.GetTranslation("#game_event_need_score_fly_text", score ?? 0));

    /// <summary>For a board on which nothing moves any more.</summary>
    protected void OfferNewGame(string title, string description, Action start) =>
        ui.Show(new TwoButtonsWindow.ShowData(title, description, "#no", "#yes", RightConfirmButtonAction: () =>
        {
            if (isOver || Showing.IsOver) return;
            start();
            RebuildBoard();
            Refresh();
        }));

    protected static Column GoldAndGems(GameUi ui) =>
        new Column(18) { new ResourceCounter(ui, ResourcesUtils.Gold), new ResourceCounter(ui, ResourcesUtils.Gems) }.AtTopRight(70, 34, 240);

    internal static UIButton RoundButton(string icon, string label) => Buttons.Round(icon, label, size: 112, colored: true);

    bool OpenBundles() => offers.Open(Event);

    void EndMove()
    {
        IsBusy = false;
        if (!BoardIsTrue)
        {
            LogUtil.LogWarning(this, "The board on the screen differed from the profile's and was laid out anew.");
            RebuildBoard();
        }
        Refresh();
        if (!isOver) AfterMove();
    }
}
