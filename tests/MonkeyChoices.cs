namespace Velmorin.Tests;

/// <summary>What a monkey does next is drawn here: it prefers the controls that it has tried least.</summary>
sealed class MonkeyChoices(int seed)
{
    /// <summary>It would turn every sample player into a newcomer.</summary>
    const string StartAfresh = "resetAccountButton";

    static readonly Key[] keys = [Key.Escape, Key.Escape, Key.Escape, Key.Enter, Key.Space, Key.Tab, Key.Backspace, Key.Left, Key.Right, Key.Up, Key.Down];
    static readonly string[] words = ["Mira", " ", "0", "-1", "99999999999999999999", "<b>#x{0}", "港の灯り", new('W', 80)];

    readonly Dictionary<string, int> tried = [];

    public Random Random { get; } = new(seed);

    public Key AnyKey() => Pick(keys);

    public string AnyWord() => Pick(words);

    /// <summary>One that a finger reaches; null when there is none.</summary>
    public (string Name, Vector2 At)? Control(Game game, PointerUse use)
    {
        game.Root.LayoutNow();
        var choice = ActiveNodes(game.Root, []).Where(node => node.Takes(use) && node.IsInteractable && node.Name != StartAfresh)
            .Select(node => (Node: node, Name: NameOf(node), At: node.ToCanvas(node.Size * new Vector2(Inner(), Inner()))))
            .OrderBy(control => tried.GetValueOrDefault(control.Name) + 3 * Random.NextDouble())
            .FirstOrDefault(control => IsOnScreen(control.At) && control.Node.Tree().Contains(game.Input.Hit(control.At)));
        if (choice.Node is null) return null;
        tried[choice.Name] = tried.GetValueOrDefault(choice.Name) + 1;
        return ($"{choice.Name} at {Vector2.Round(choice.At)}", choice.At);

        float Inner() => 0.2f + 0.6f * Random.NextSingle();
    }

    /// <summary>Most of the tree is windows that are kept for later.</summary>
    static List<Node> ActiveNodes(Node node, List<Node> found)
    {
        if (!node.Active) return found;
        found.Add(node);
        foreach (var child in node.Children) ActiveNodes(child, found);
        return found;
    }

    static string NameOf(Node node) =>
        node is UIWindowBase || node.Parent is null ? node.Name : NameOf(node.Parent) + (string.IsNullOrEmpty(node.Name) ? "" : "/" + node.Name);

    static bool IsOnScreen(Vector2 at) => at == Vector2.Clamp(at, Vector2.Zero, Game.CanvasSize);

    public Vector2 Anywhere() => Vector2.Round(Game.CanvasSize * new Vector2(Random.NextSingle(), Random.NextSingle()));

    T Pick<T>(T[] values) => values[Random.Next(values.Length)];
}
