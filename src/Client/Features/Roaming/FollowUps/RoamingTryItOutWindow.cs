namespace Velmorin.Client.Features;

/// <summary>An offer to try one's luck for a fixed price. Only its two buttons close it.</summary>
public sealed class RoamingTryItOutWindow(GameUi ui) : UIWindowBase<RoamingTryItOutWindow.ShowData>
{
    /// <param name="OnClickAction">Shows what the player goes away with.</param>
    public sealed record ShowData(Action<RewardBase> OnClickAction, RoamingConfigData configData) : IShows<RoamingTryItOutWindow>;

    readonly AddressableSkeletonDataLoader dealer = new();
    readonly Label descriptionLabel = new(Texts.DialogText);
    readonly UIButton noThanksButton = Buttons.Quiet("#roaming_no_thanks");
    readonly UIButton tryItOutButton = Buttons.Price();

    ConfigPairNumberAndString Price => ui.Player.Constants.roaming_try_it_out_price;

    protected override Node Layout() => MeetingScreen.Around(new Panel("#roaming_try_it_out", width: 820, icon: "item-walking-boots")
    {
        new Node { new Glow(380), new Picture("chest-gold").AtCenter(0, 0, 280, 280).Swaying(4, 0.9) }.Sized(380, 290).Centered(),
        descriptionLabel,
        new ButtonRow { noThanksButton, tryItOutButton },
    }, dealer);

    public override void OnClosePress()
    {
    }

    protected override void OnCreated()
    {
        tryItOutButton.SetOnClickAction(TryItOut);
        noThanksButton.SetOnClickAction(() => Leave(new(RewardType.Resource, "roaming_dummy_resource", 1)));
    }

    protected override void PrepareForShow()
    {
        var id = Data.configData.id;
        descriptionLabel.Text = $"#{id}_reward_description";
        Showing.Start(() => dealer.LoadWithView(ui.PersonOf(id)?.DefaultAssets.AnimationBig ?? "", "a:idle"));
    }

    protected override void OnFocus() => tryItOutButton.ShowPrice(ui, Price.StringValue, Price.NumberValue);

    protected override void OnHide() => dealer.Release();

    void TryItOut()
    {
        var reward = RoamingCommandProcessor.GetTryItOutReward(ui.Player.Profile, ui.Player.Constants);
        if (IsLeaving || !ui.Buy(Price.StringValue, Price.NumberValue, new RoamingTryItOutCommand())) return;
        this.PlaySound("gems_gained");
        Leave(reward);
    }

    void Leave(RewardBase reward)
    {
        if (IsLeaving) return;
        Data.OnClickAction(reward);
        HideWindow();
    }
}
