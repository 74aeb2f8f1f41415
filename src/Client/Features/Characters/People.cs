namespace Velmorin.Client.Features;

/// <summary>Finds the person behind a reward or an id, so that nobody else asks whether it is a fellow or a housemate.</summary>
public static class People
{
    /// <summary>Whom a reward brings; null for things, and for somebody whom the sheets don't know.</summary>
    public static Character? PersonOf(this GameUi ui, RewardBase reward)
    {
        var (player, id) = (ui.Player, reward.RewardId);
        if (player.Rules.PeopleOf(reward.Kind)?.Find(player.Profile, id) is null) return null;
        return reward.Kind == RewardType.Fellow ? new FellowCharacter(player, id) : new FamilyCharacter(player, id);
    }

    /// <summary>For those who know somebody's id alone: no fellow shares one with a housemate.</summary>
    public static Character? PersonOf(this GameUi ui, string id) =>
        ui.PersonOf(new RewardBase(RewardType.Fellow, id, 1)) ?? ui.PersonOf(new RewardBase(RewardType.Family, id, 1));
}
