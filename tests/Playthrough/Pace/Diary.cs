namespace Velmorin.Playthrough;

/// <summary>What a player has reached, such as "quest 12", "building 2", "rank 3", "lantern 1" or "amara", and when.</summary>
sealed class Diary
{
    readonly OrderedDictionary<string, TimeSpan> firsts = [];

    /// <summary>Null for what was never reached.</summary>
    public TimeSpan? this[string what] => firsts.TryGetValue(what, out var time) ? time : null;

    /// <summary>Only the first time counts.</summary>
    public void Note(string what, TimeSpan now) => firsts.TryAdd(what, now);

    /// <summary>Whatever is new in the profile. A quest counts once it is claimed.</summary>
    public void Note(VelmorinGameProfile profile, TimeSpan now)
    {
        Count("quest", profile.Village.VillageQuestId.GetValueOrDefault(VillageQuestsRoadmapService.VillageLine, 1) - 1);
        Count("building", profile.Village.Buildings.Count);
        Count("rank", profile.Profile.PlayerRank, from: 2);
        Count("lantern", Math.Min((int)profile.Stage.stage_num - 1, 12));
        foreach (var fellow in profile.Fellows.Collection ?? []) Note(fellow.Id, now);
        foreach (var member in profile.Family.Collection ?? []) Note(member.Id, now);

        void Count(string what, int count, int from = 1)
        {
            if (count < from || firsts.ContainsKey($"{what} {count}")) return;
            Count(what, count - 1, from);
            Note($"{what} {count}", now);
        }
    }

    /// <summary>The goals that were reached too soon, too late or never.</summary>
    public IEnumerable<string> Missed(IEnumerable<(string What, int From, int To)> goals, TimeSpan unit) => goals
        .Where(goal => !(this[goal.What] >= goal.From * unit && this[goal.What] <= goal.To * unit))
        .Select(goal => $"{goal.What} is due from {goal.From} to {goal.To}, and came {(this[goal.What] is { } time ? $"at {time / unit:0.#}" : "never")}");

    /// <summary>One line for all that has the same heading.</summary>
    public string Tell(Func<TimeSpan, string> headingOf) =>
        string.Join('\n', firsts.GroupBy(first => headingOf(first.Value), first => first.Key).Select(line => $"{line.Key}  {string.Join(", ", line)}"));
}
