namespace Velmorin.Client.Ui;

/// <summary>
/// What every window does with the player: buy, claim, draw, say why something is locked, go to another feature. Widgets that
/// show the player's things are made with it: <c>new RewardVisual(ui)</c>.
/// </summary>
public sealed class GameUi(Player player, WindowManager windows, LocalizationManager localization, FlyText flyText, ScopeNode scope, IServiceProvider services)
{
    int secrets;

    public Player Player => player;

    public WindowManager Windows => windows;

    public LocalizationManager Localization => localization;

    public MainScreens MainScreens => field ??= services.GetRequiredService<MainScreens>();

    public Attention Attention => field ??= services.GetRequiredService<Attention>();

    public Introductions Introductions => field ??= services.GetRequiredService<Introductions>();

    /// <summary>Only for extensions of this class, which have no constructor to ask in: <c>FindRun</c>, <c>GoToGoal</c>.</summary>
    internal T Get<T>() where T : notnull => services.GetRequiredService<T>();

    /// <summary>True while an outcome is being shown: the counters wait with what was gained, so as not to give it away.</summary>
    public bool KeepsGainsSecret => secrets > 0;

    /// <summary>Address of a resource's icon; empty for an unknown one.</summary>
    public string IconOf(string resourceId) => player.Icon(resourceId) ?? "";

    public (string Name, string Description) WordsOf(RewardBase reward) => player.Rules.ResourcesProvider.GetRewardLocalization(player.Profile, reward, localization);

    /// <summary>A text whose "%val%" is filled in.</summary>
    public string Text(string key, string value) => localization.GetTranslation(key).Replace("%val%", value);

    /// <summary>"Owned: 4".</summary>
    public string OwnedText(string resourceId) => Text("#owned_str_count", player.Count(resourceId).Short());

    /// <summary>"+38.4K/s".</summary>
    public string IncomeText(ulong perSecond) => Text("#income_description", perSecond.Short());

    /// <summary>True when the player has so much. Otherwise the window opens that tells where to get more.</summary>
    public bool Affords(string resourceId, ulong price)
    {
        if (price == 0 || player.Count(resourceId) >= price) return true;
        Show(new NotEnoughWindow.ShowData(resourceId, price - player.Count(resourceId)));
        return false;
    }

    /// <summary>Runs a command that costs something, if the player <see cref="Affords"/> it. True when it took effect.</summary>
    public bool Buy(string resourceId, ulong price, CommandDataBase command) => Affords(resourceId, price) && player.Execute(command);

    /// <summary>The same for several prices; the first that can't be paid is asked for.</summary>
    public bool Buy(IEnumerable<PriceConfig> prices, CommandDataBase command) =>
        prices.All(price => Affords(price.ResourceType, price.Price)) && player.Execute(command);

    /// <summary>Runs a command and, only when it took effect, shows what it gave.</summary>
    /// <param name="rewards">Read before the command runs.</param>
    public bool Claim(CommandDataBase command, IEnumerable<RewardBase> rewards)
    {
        var gained = player.AsReceived(rewards);
        if (!player.Execute(command)) return false;
        ShowGains(gained);
        return true;
    }

    /// <summary><see cref="ShowRewards"/> for whoever doesn't wait.</summary>
    public void ShowGains(List<RewardBase> rewards) => scope.Life.Start(() => ShowRewards(rewards));

    /// <summary>The same for what comes without a press: after a scene that is due, a lesson, a draw and other rewards, and before any pop-up.</summary>
    public void ShowGainsInTurn(List<RewardBase> rewards) => scope.Life.Start(async () =>
    {
        if (RewardsWindow.Listed(rewards).Count == 0) return;
        Attention.RewardsInTurn++;
        try
        {
            await scope.Life.Delay(Attention.SecondsBeforeScene);
            await scope.Game.Frame.Until(() => Attention.LetsRewardsCome && !KeepsGainsSecret && !windows.IsWindowShown<RewardsWindow>(), scope.Life);
            await ShowRewards(rewards);
        }
        finally
        {
            Attention.RewardsInTurn--;
        }
    });

    /// <summary>Ends when the player begins to close the rewards window; at once when there is nothing to show.</summary>
    public Task ShowRewards(IEnumerable<RewardBase> rewards)
    {
        var all = rewards.ToList();
        return RewardsWindow.Listed(all).Count == 0 ? Task.CompletedTask : windows.ShowAndWait<RewardsWindow, List<RewardBase>>(all);
    }

    /// <summary>
    /// For whatever chance decides. The outcome is worked out first, since the command moves the seed on; it is shown only
    /// when the command took effect.
    /// </summary>
    /// <param name="predict">Calls the function that the command's handler calls.</param>
    public async Task<bool> Draw<TOutcome>(Func<TOutcome> predict, CommandDataBase command, Func<TOutcome, Task> show)
    {
        var outcome = predict();
        secrets++;
        try
        {
            if (!player.Execute(command)) return false;
            await show(outcome);
            return true;
        }
        finally
        {
            secrets--;
        }
    }

    /// <summary>The first part of a condition that isn't met yet, in words; empty when all are.</summary>
    public string WhyLocked(BinaryQuest condition) => condition.GetLockDescription(player.Profile, player.Rules.QuestProgressController, localization);

    /// <inheritdoc cref="WhyLocked(BinaryQuest)"/>
    public string WhyLocked(BinaryUnlockable thing) => thing.GetLockDescription(player.Profile, player.Rules.QuestProgressController, localization);

    /// <summary>True when the condition is met. Otherwise a floating text says what is missing.</summary>
    public bool CheckUnlocked(BinaryQuest condition)
    {
        if (player.IsUnlocked(condition)) return true;
        Refuse(WhyLocked(condition));
        return false;
    }

    /// <summary>Answers a tap that can do nothing with the reason: a key or a text.</summary>
    public void Refuse(string reason)
    {
        flyText.Answer(reason);
        flyText.PlaySound(Sounds.Error);
    }

    /// <summary>Answers a question with a floating key or text.</summary>
    public void Tell(string answer) => flyText.Answer(answer);

    /// <summary>Tells a key or a text in a window of its own.</summary>
    public void Inform(string text) => Show(new InfoWindow.ShowData(text));

    /// <summary>True when any feature has a reason for the dot of that name; see <see cref="Dots"/>.</summary>
    public bool HasDot(string name) => services.GetServices<DotQuestion>().Any(dot => dot.Name == name && dot.Ask());

    /// <summary>Goes through one of the <see cref="Doors"/> to the feature that stands behind it.</summary>
    public Task Open<TRequest>(TRequest request) where TRequest : IDoorRequest => services.GetService<Door<TRequest>>()?.Open(request) ?? Task.CompletedTask;

    /// <summary>The same for whoever doesn't wait.</summary>
    public void Go<TRequest>(TRequest request) where TRequest : IDoorRequest => scope.Life.Start(() => Open(request));

    /// <summary>Opens a window without waiting for it.</summary>
    public void Show<TWindow>(IShows<TWindow> data) where TWindow : UIWindowBase => scope.Life.Start(() => windows.Show(data));
}
