namespace Velmorin.Client.Features;

/// <summary>The keys of an event's texts.</summary>
static class StageEventTexts
{
    public static string TitleKey(string eventId) => $"#stage_event_{eventId}_title";

    public static string TitleKey(this StageRandomEventsConfigData row) => TitleKey(row.Id);

    public static string DescriptionKey(this StageRandomEventsConfigData row) => $"#stage_event_{row.Id}_descr";

    public static string ChoiceKey(this StageRandomEventsConfigData row, bool wins) => $"#stage_event_{row.Id}_{(wins ? "win" : "lose")}_choice";

    public static string ResultKey(this StageRandomEventsConfigData row, bool isWin) => $"#stage_event_{row.Id}_{(isWin ? "win" : "lose")}_result";
}
