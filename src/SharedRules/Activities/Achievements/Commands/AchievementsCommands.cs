/*
 * Two commands carry only ids: numbers for claims, texts for unlocks.
 */
namespace Velmorin.SharedRules;

public sealed class AchievementsClaimDataCommand : CommandDataBase
{
    public List<int> Ids = [];
}

public sealed class PlayerAchievementsUnlockCommand : CommandDataBase
{
    public List<string> Ids = [];
}
