using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>What the handlers of the three puzzles share. A check that fails has logged why.</summary>
/// <param name="name">Begins the game's log lines.</param>
public abstract class MiniGameCommandProcessor(RulesHost rules, GameEventConfigData.GameType game, string name) : FeatureCommandProcessor(rules)
{
    protected bool HasEvent(VelmorinGameProfile profile, [NotNullWhen(true)] out GameEventConfigData? row, [CallerMemberName] string handler = "")
    {
        row = Rules.Config<GameEventConfigProvider>(profile).Find(game);
        return Need(row is not null, "config not found", handler);
    }

    protected bool Owns(VelmorinGameProfile profile, string resourceId, ulong count, [CallerMemberName] string handler = "") =>
        Need(profile.GetResourceCount(resourceId, Rules) >= count, $"Not enough resource {resourceId}", handler);

    protected bool Need(bool condition, string otherwise, [CallerMemberName] string handler = "") =>
        condition || Refuse($"{name} {otherwise}", handler);

    /// <summary>Tells the leaderboard of sums how much a score has grown.</summary>
    protected void ReportGain(VelmorinGameProfile profile, GameEventConfigData row, ulong before, ulong now, CommandDataBase cmd)
    {
        if (now > before) profile.ReportRating(RatingProgressType.custom, row.rating_type_id, now - before, Rules, cmd);
    }

    /// <summary>Tells the leaderboard of best scores of a new one.</summary>
    protected void ReportBest(VelmorinGameProfile profile, GameEventConfigData row, ulong before, ulong now, CommandDataBase cmd)
    {
        if (now > before) profile.ReportRating(RatingProgressType.custom, row.rating_type_high_id, now, Rules, cmd);
    }
}
