/*
 * Raises the player's rank with fame, takes the fellows that ranks bring, and sets the name at the
 * end.
 */
namespace Velmorin.LocalServer;

sealed class ProfileSample(SampleLife life) : SamplePart(life)
{
    public override void Grow()
    {
        var ranks = Config<ProfileConfigsProvider>();
        var goal = Goal(6, 16);
        // Halfway between two neighbouring entries: for goal 6 those at index 5 and 6.
        Life.Have(ResourcesUtils.Fame, (ulong)(ranks.profileLevels[goal - 1].fame + ranks.profileLevels[goal].fame) / 2);
        Life.Until(() => Profile.Profile.PlayerRank >= goal, new UpgradeProfileCommand());
        // Without the check for owned fellows, a later round would claim them again, and a refusal
        // in Do throws.
        foreach (var rank in ranks.LevelsWithFellows.Where(rank => rank.level <= Profile.Profile.PlayerRank && !Profile.HasFellow(rank.fellow_id)))
        {
            Life.Do(new ProfileAddFellowForRankCommand { FellowId = rank.fellow_id });
        }
    }

    public override void Today() => Life.Do(new ChangeNameProfileCommand { NewName = Goal("Juniper", "Marisol") });
}
