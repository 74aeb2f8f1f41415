namespace Velmorin.Client.Features;

/// <summary>A go-to table that is known before its window is, so that the same list says which quests lead there.</summary>
public sealed class GoToTargets<TWindow> : Dictionary<string, Func<TWindow, QuestProgressConfigData, Node?>>
{
    public void Add(string[] questTypes, Func<TWindow, QuestProgressConfigData, Node?> target)
    {
        foreach (var type in questTypes) Add(type, target);
    }

    public GoToPath In(TWindow window, Action<QuestProgressConfigData> prepare) =>
        new GoToPath().For(Keys, quest => this[quest.quest_type](window, quest), prepare);
}
