using System.Reflection;

namespace Velmorin.Playthrough;

/// <summary>Whatever the game's tutorials name must be there: nodes, windows, the paths in them, and somebody who raises each trigger.</summary>
public sealed class TutorialContentTests : PlayedGame
{
    static readonly string[] windowSteps = ["OnShowStart", "OnShowFinish", "OnFocus", "OnUnfocus", "OnHideStart", "OnHideFinish"];

    static readonly Dictionary<string, Type> windowClasses = typeof(TutorialModule).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(UIWindowBase)) && !type.IsAbstract).ToDictionary(type => type.Name);

    [Fact]
    public void All_that_the_tutorials_name_is_there()
    {
        Start(Sample.FirstHour);
        var graphs = Player.Table<TutorialNodeConfigDataProvider>().Nodes.ToDictionary(pair => pair.Key, pair => pair.Value.Data.ConvertAll(TutorialNode.FromData));
        var ownTriggers = graphs.Values.SelectMany(nodes => nodes).SelectMany(node => node.Actions).OfType<TutorialActionAddTemporaryTrigger>()
            .Select(action => action.Trigger).ToList();
        var faults = new List<string>();

        foreach (var (id, tutorial) in Player.Table<TutorialConfigDataProvider>().Tutorials)
        {
            var nodes = graphs.GetValueOrDefault(id) ?? [];
            if (nodes.Count == 0) faults.Add($"Tutorial {id} has no rows in TutorialNode.csv.");
            Tell($"Tutorial {id}, start", tutorial.StartTriggers.Except(ownTriggers).Select(TriggerFault));
            foreach (var node in nodes)
            {
                var place = $"Tutorial {id}, node {node.Id}";
                var conditions = node.NextNodes.Select(exit => exit.Condition).ToList();
                Tell(place, node.NextNodes.Where(exit => exit.Id != NodeUtils.NullNodeId && !nodes.Exists(other => other.Id == exit.Id))
                    .Select(exit => $"there is no node {exit.Id}"));
                Tell(place, conditions.OfType<TutorialNodeConditionTrigger>().Select(wait => wait.TriggerName).Except(ownTriggers).Select(TriggerFault));
                Tell(place, node.Actions.OfType<TutorialActionHideWindow>().Select(hide => WindowFault(hide.WindowName)));
                Tell(place, node.Actions.Concat<object?>(conditions).SelectMany(PathsIn).Distinct().Select(named => PathFault(named.Path, named.Kind)));
            }
        }

        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));

        void Tell(string place, IEnumerable<string?> found) => faults.AddRange(found.OfType<string>().Select(fault => $"{place}: {fault}."));
    }

    [Fact]
    public void A_fault_says_what_is_lacking()
    {
        Start();

        Assert.Null(PathFault("ConfirmWindow/cancelButton", typeof(UIButton)));
        Assert.Matches("ConfirmWindow has nothing called \"okButton\".*confirmButton", PathFault("ConfirmWindow/okButton/label", typeof(Node)));
        Assert.Contains("is a Label, and must be a UIButton", PathFault("ConfirmWindow/message", typeof(UIButton)));
        Assert.Contains("no window class NoWindow", PathFault("NoWindow/okButton", typeof(Node)));
        Assert.All(["NoWindow_OnFocus", "ConfirmWindow_OnShow", "DialogueFinished_none", "QuestClaimed_village_9999", "TutorialFinished_none", "click"],
            trigger => Assert.NotNull(TriggerFault(trigger)));
    }

    static IEnumerable<(string Path, Type Kind)> PathsIn(object? step)
    {
        foreach (var property in step?.GetType().GetProperties() ?? [])
        {
            var value = property.GetValue(step);
            if (value is TutorialPosition { HasTarget: true } position) yield return (position.Path!, typeof(Node));
            if (property.GetCustomAttribute<TutorialPathAttribute>() is not { } mark) continue;
            foreach (var path in value as List<string> ?? [(string)value!]) yield return (path, mark.Type);
        }
    }

    static string? WindowFault(string name) => windowClasses.ContainsKey(name) ? null : $"there is no window class {name}";

    string? PathFault(string path, Type kind)
    {
        var steps = path.Split('/');
        if (!windowClasses.TryGetValue(steps[0], out var type)) return WindowFault(steps[0]);
        var node = (Node)GetType().GetMethod(nameof(Opened), BindingFlags.NonPublic | BindingFlags.Instance)!.MakeGenericMethod(type).Invoke(this, null)!;
        foreach (var step in steps[1..])
        {
            if (node.Find(step, inactiveToo: true) is not { } next)
            {
                var names = node.Tree().Where(inner => inner.Name.Length > 0 && inner.Path == $"{node.Path}/{inner.Name}").Select(inner => inner.Name).Distinct();
                return $"\"{path}\" leads nowhere: {node.Path} has nothing called \"{step}\". Give that name to the field that holds the control " +
                    $"(or use .Named), or mend TutorialNode.csv. It has: {string.Join(", ", names)}";
            }
            node = next;
        }
        return kind.IsInstanceOfType(node) ? null : $"\"{path}\" is a {node.GetType().Name}, and must be a {kind.Name}";
    }

    /// <summary>A window that needs data is only made: what a tutorial points at must stand in its layout.</summary>
    T Opened<T>() where T : UIWindowBase =>
        typeof(T).GetProperty(nameof(UIWindowBase<>.Data)) is null && !IsShown<T>() ? Show<T>() : Host.Run(Windows.GetWindow<T>);

    string? TriggerFault(string trigger)
    {
        var (head, rest) = trigger.Split('_', 2) is [var first, var second] ? (first, second) : (trigger, "");
        var isRaised = head switch
        {
            OfflineRewardsWindow.MainShownTrigger or TutorialClickToContinue.Trigger => rest.Length == 0,
            "TutorialStarted" or "TutorialFinished" or "TutorialCancelled" => Player.Table<TutorialConfigDataProvider>().Tutorials.ContainsKey(rest),
            "DialogueStarted" or "DialogueFinished" => Player.Table<DialogueDataProvider>().GetDialogById(rest, out _),
            "QuestClaimed" => rest.Split('_') is [var line, var id]
                && Player.Table<VillageQuestsRoadmapConfigProvider>().GetQuests(line).Exists(quest => $"{quest.id}" == id),
            "ShowBuildingInfo" => Enum.IsDefined(typeof(VillageBuildingType), rest),
            "CustomizationApplied" => Player.Table<CharacterCustomizationColorsConfigDataProvider>().Presets.ContainsKey(rest),
            _ => WindowFault(head) is null && (windowSteps.Contains(rest) || rest.StartsWith("Page_")),
        };
        return isRaised ? null : $"nobody raises \"{trigger}\"" + (head.EndsWith("Window") && WindowFault(head) is { } why ? ": " + why : "");
    }
}
