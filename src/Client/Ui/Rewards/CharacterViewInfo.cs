namespace Velmorin.Client.Ui;

/// <summary>The plate of somebody who can be won; its magnifier tells all about them.</summary>
public sealed class CharacterViewInfo : Stack
{
    readonly GameUi ui;
    readonly NamePlate plate = new();

    public CharacterViewInfo(GameUi ui)
    {
        this.ui = ui;
        Add(plate);
    }

    public static bool IsCharacter(RewardBase reward) => reward.Kind is RewardType.Fellow or RewardType.Family;

    /// <summary>The address of their figure in its first look; null for other rewards.</summary>
    public static string? FigureOf(Player player, RewardBase reward) =>
        player.Rules.PeopleOf(reward.Kind)?.Find(player.Profile, reward.RewardId)?.Assets.AnimationBig;

    public void InitCharacter(RewardBase reward)
    {
        var rarity = ui.Player.Rules.RewardsApplier.GetRarity(ui.Player.Profile, reward);
        plate.Init(rarity, $"#{reward.RewardType}_id_{reward.RewardId}_name", $"#{reward.RewardType}_single");
        plate.OnInfo = () => RewardVisual.ShowDetails(ui, reward);
    }
}
