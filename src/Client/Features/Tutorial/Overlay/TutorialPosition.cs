namespace Velmorin.Client.Features;

/// <summary>A place on the screen, or on something in the scene.</summary>
/// <param name="Anchor">From 0 to 1, from the lower left corner.</param>
/// <param name="Offset">In units of the canvas.</param>
public sealed record TutorialPosition(TutorialPosition.TargetType Target, [property: TutorialPath] string? Path, Vector2 Anchor, Vector2 Offset)
{
    public enum TargetType { RectTransform, Screen }

    public static TutorialPosition Default() => new(TargetType.RectTransform, null, new(0.5f), Vector2.Zero);

    /// <summary>True when it names something in the scene.</summary>
    public bool HasTarget => Target == TargetType.RectTransform && !string.IsNullOrWhiteSpace(Path);

    public string ShortName => Target == TargetType.RectTransform ? TutorialPathAttribute.LastStep(Path) : ToString();

    /// <summary>Null while nothing is active at the path.</summary>
    public Node? FindTarget(Game game) => HasTarget ? game.Root.Find(Path!) : null;

    /// <summary>Puts an element there: inside the screen at the anchor, or outside the target on the anchor's side.</summary>
    public void Apply(Node element)
    {
        if (Target == TargetType.Screen)
        {
            element.Pivot = element.AnchorMin = element.AnchorMax = Anchor;
            element.Position = Offset;
            return;
        }
        element.Pivot = Vector2.One - Anchor;
        if (!HasTarget) LogUtil.LogError(this, "Path is empty");
        else if (FindTarget(element.Game) is { } target) Follow(element, target);
    }

    /// <summary>Moves an element that was put there to where its target is now.</summary>
    public void Follow(Node element, Node target)
    {
        if (element.Parent is not { } parent) return;
        element.AnchorMin = element.AnchorMax = new(0.5f);
        element.Position = parent.FromCanvas(TargetAnchorWorldPoint(target, Anchor)) - parent.Size / 2 + Offset;
    }

    public static Vector2 TargetAnchorWorldPoint(Node target, Vector2 anchor01) =>
        target.ToCanvas(target.Size * Vector2.Clamp(anchor01, Vector2.Zero, Vector2.One));

    /// <summary>Also the name of a hole that is cut there.</summary>
    public override string ToString() => Target == TargetType.RectTransform ? Path ?? "" : $"Screen (X: {Anchor.X:0.##}; Y: {Anchor.Y:0.##})";
}
