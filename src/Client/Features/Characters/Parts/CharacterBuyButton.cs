namespace Velmorin.Client.Features;

/// <summary>Invites somebody who hasn't joined, for the price of the offer that sells them. Without an offer it is gone.</summary>
public sealed class CharacterBuyButton(GameUi ui) : UIButton(Shapes.Price, CharacterPage.FootButton, "#character_invite")
{
    /// <param name="chosen">Where several offers sell them, the one that the player tapped.</param>
    public void Init(Character character, SummonConfigData? chosen)
    {
        var player = ui.Player;
        var summon = character.IsOwned ? null
            : chosen?.Reward.RewardId == character.Id ? chosen
            : SummonCommandProcessor.FindOfferOf(player.Profile, character.Kind, character.Id, player.Rules);
        Active = summon is not null;
        if (summon is null) return;
        this.ShowCost(ui, summon.PriceResourceType, SummonCommandProcessor.GetOffer(player.Profile, summon, player.Rules).Price);
        SetOnClickAction(() =>
        {
            // The window takes a moment to go.
            if (!character.IsOwned) Buy(summon);
        });
    }

    void Buy(SummonConfigData summon)
    {
        var (price, run) = SummonCommandProcessor.GetOffer(ui.Player.Profile, summon, ui.Player.Rules);
        if (ui.Affords(summon.PriceResourceType, price) && ui.Claim(new SummonCommand { Id = summon.Id, ActivityGuid = run }, [summon.Reward]))
        {
            FindAbove<UIWindowBase>()?.HideWindow();
        }
    }
}
