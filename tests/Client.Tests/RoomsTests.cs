namespace Velmorin.Client.Tests;

/// <summary>The doors between the client's rooms. They are one assembly, so the compiler lets everybody through.</summary>
public sealed class RoomsTests
{
    static readonly string[] roomsFromBelow = ["Shell", "Ui", "Features", "Start"];

    static readonly Dictionary<Type, HashSet<Type>> uses = CompiledCode.UsesIn(typeof(GameUi).Assembly);

    [Fact]
    public void Calls_go_down() => AssertNone(
        from user in uses
        from used in user.Value
        where RoomOf(used) > RoomOf(user.Key)
        select $"{user.Key.Name} uses {used.Name}, which stands higher");

    /// <summary>A feature's windows and services may be used where they are, and so may whatever itself asks a feature.</summary>
    [Fact]
    public void Widgets_and_helpers_of_several_features_stand_in_Ui()
    {
        const string Folder = "/src/Client/Features/";
        // What fellows and housemates share has a folder of its own.
        var features = CompiledCode.FilesOf(typeof(GameUi).Assembly).Where(file => file.Value.Contains(Folder) && !file.Value.Contains(Folder + "Characters/"))
            .ToDictionary(file => file.Key, file => file.Value.Split(Folder)[1].Split('/')[0]);
        Assert.NotEmpty(features);
        AssertNone(
            from helper in features
            where IsWidgetOrHelper(helper.Key) && uses[helper.Key].All(asked => RoomOf(asked) < RoomOf(helper.Key))
            let others = features.Where(other => other.Value != helper.Value && uses[other.Key].Contains(helper.Key)).Select(other => other.Value).Distinct().ToList()
            where others.Count > 0
            select $"{helper.Key.Name} of {helper.Value} is also used by {string.Join(", ", others)}");
    }

    static void AssertNone(IEnumerable<string> faults)
    {
        if (string.Join('\n', faults) is { Length: > 0 } all) Assert.Fail(all);
    }

    static bool IsWidgetOrHelper(Type type) =>
        type is { IsAbstract: true, IsSealed: true } || (type.IsSubclassOf(typeof(Node)) && !type.IsSubclassOf(typeof(UIWindowBase)));

    static int RoomOf(Type type) => Array.IndexOf(roomsFromBelow, type.Namespace?.Split('.')[^1]);
}
