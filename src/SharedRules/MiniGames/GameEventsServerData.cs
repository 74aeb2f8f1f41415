namespace Velmorin.SharedRules;

public sealed class GameEventsServerData
{
    public TileMergeServerData TileMerge = new();
    public Match3ServerData Match3 = new();
    public GameBlockSlideServerData BlockSlide = new();
}
