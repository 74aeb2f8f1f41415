namespace Velmorin.SharedRules;

public sealed class GameEventsServerData
{
    public TileMergeServerData TileMerge = new();
    public Match3ServerData Match3 = new();
    public GameBlockSlideServerData BlockSlide = new();

    /// <summary>A stand-in for the player with copies of the boards and the same luck: a move tried on it goes as the real one will.</summary>
    public static VelmorinGameProfile CopyForPreview(VelmorinGameProfile profile) => new()
    {
        ConfigsHash = profile.ConfigsHash,
        RandomSeed = profile.RandomSeed,
        GameEventsData = RulesJson.Copy(profile.GameEventsData),
        Statistic = new() { GachaStatistic = new(profile.Statistic.GachaStatistic) },
    };
}
