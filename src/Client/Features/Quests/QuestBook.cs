namespace Velmorin.Client.Features;

/// <summary>The daily quests and the achievements have the same frame, so that going from one to the other feels like a turned page.</summary>
static class QuestBook
{
    public const float Width = 1584, Height = 992;

    /// <summary>Of what stands in it.</summary>
    public const float Inside = 1508;

    /// <summary>Two rows side by side.</summary>
    public static Grid Columns() => new(729, DailyQuestElement.RowHeight, gap: 14, columns: 2);

    /// <summary>The button in the head that leads to the other page.</summary>
    public static UIButton Switch(string text, string sign) =>
        Buttons.Quiet(text, ButtonSize.Small with { MinWidth = 330 }).WithSign(sign).AtTopRight(104, 12).Floating();
}
