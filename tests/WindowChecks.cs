using System.Text.RegularExpressions;

namespace Velmorin.Tests;

/// <summary>
/// What no screen may show: raw keys, unfilled placeholders, stand-in pictures, texts that are tiny, cut or leave their box, controls
/// off the screen or under another. Ask when all has come to rest: <c>Assert.Empty(WindowChecks.Faults(game.Root))</c>.
/// </summary>
static partial class WindowChecks
{
    /// <summary>Units that nobody notices.</summary>
    const float Slack = 3;

    /// <summary>One line for each fault: where it is and what is wrong.</summary>
    public static List<string> Faults(Node tree)
    {
        tree.Game.Root.LayoutNow();
        var faults = new List<string>();
        Walk(tree, 1, new View(SKRect.Create(Game.CanvasSize.X, Game.CanvasSize.Y), Scrolls: false), faults);
        return faults;
    }

    /// <summary>As <see cref="Faults"/>, with the labels that name a key in each language in turn. A fault is told once, with its languages.</summary>
    public static List<string> FaultsInAllLanguages(Node tree, LocalizationManager localization)
    {
        var spoken = localization.CurrentLanguage;
        var found = new List<(string Fault, SystemLanguage Language)>();
        foreach (var language in localization.GetSupportedLanguages().OrderBy(language => language == spoken))
        {
            localization.ChangeLanguage(language);
            found.AddRange(Faults(tree).Distinct().Select(fault => (fault, language)));
        }
        return [.. found.GroupBy(f => f.Fault, f => f.Language).Select(g => g.Contains(spoken) ? g.Key : $"{g.Key} ({string.Join(", ", g)})")];
    }

    /// <summary>The part of the canvas that the clips above leave. What can be dragged may lie anywhere, and under whatever stands still.</summary>
    readonly record struct View(SKRect Area, bool Scrolls);

    static void Walk(Node node, float opacity, View view, List<string> faults)
    {
        opacity *= node.Alpha;
        if (!node.Active || opacity < 0.05f || node.Scale.X * node.Scale.Y == 0) return;
        var fault = node switch
        {
            Label { Text.Length: > 0, Parent: not TextField } label => OfWords(label) ?? OfPlace(label, view),
            Picture { Visible: true, Sprite: { IsStandIn: true } sprite } => $"stand-in for the picture \"{sprite.Name}\"",
            _ when IsControl(node) && !view.Scrolls => OfControl(node, view),
            _ => null,
        };
        if (fault is not null) faults.Add($"{(node.Path.Length > 0 ? node.Path : node.GetType().Name)}: {fault}");
        if (node is ScrollView or SlotsReel { BlurStrength: > 0 } || node.Takes(PointerUse.Drag)) view = view with { Scrolls = true };
        else if (node.Clip) view = new View(view.Scrolls ? AreaOf(node) : SKRect.Intersect(view.Area, AreaOf(node)), Scrolls: false);
        foreach (var child in node.Children) Walk(child, opacity, view, faults);
    }

    static string? OfWords(Label label)
    {
        // What a player typed may hold anything.
        if (!label.Tags) return null;
        var lines = label.LaidOut();
        var shown = lines.DrawnText;
        var size = label.Style.Size * lines.Scale * new Vector2(label.World.M21, label.World.M22).Length();
        if (size < TextStyle.SmallestSize - 1) return $"{Quoted(label)} is only {size:0} high";
        if (RawKey().IsMatch(shown)) return $"raw key in {Quoted(label)}";
        if (Placeholder().IsMatch(shown)) return $"unfilled placeholder in {Quoted(label)}";
        return lines.HasAllCharacters ? null : $"the fonts lack a character of {Quoted(label)}";
    }

    static string? OfPlace(Label label, View view)
    {
        var lines = label.LaidOut();
        if (lines.BrokeWord) return $"a word of {Quoted(label)} is cut: it is wider than {label.Size.X:0}";
        // A line is higher than its letters.
        var air = lines.Height / Math.Max(1, lines.LineCount) / 4;
        if (lines.LineCount > 1 && lines.Height - 2 * air > label.Size.Y + Slack) return $"{Quoted(label)} needs more lines than it has room for";

        var corner = label.CornerOf(lines);
        var letters = SKRect.Create(corner.X, label.Size.Y - corner.Y - lines.Height + air, lines.Width, lines.Height - 2 * air);
        var area = AreaOf(label, letters);
        if (Boxes(label).Any(box => !Holds(AreaOf(box), area))) return $"{Quoted(label)} leaves its box";
        // What is wholly outside waits for its turn, as the next page does.
        return !view.Scrolls && view.Area.IntersectsWith(area) && !Holds(view.Area, area) ? $"{Quoted(label)} is cut off" : null;
    }

    /// <summary>What a label stands in: the containers that place it, and the shape or button that it lies on.</summary>
    static IEnumerable<Node> Boxes(Label label)
    {
        Node node = label;
        for (; node is { Floats: false, Parent: Container box } && node.Scale == Vector2.One && node.Rotation == 0; node = box)
            if (IsPainted(box)) yield return box;
        // A caption beside or below a shape is not on it.
        if (node.Parent is Shape ground && ground.Contains(node.ToCanvas(node.Size / 2))) yield return ground;
    }

    /// <summary>A container that only places things has no border that a text could be seen to cross.</summary>
    static bool IsPainted(Container box) => box.Children.Any(child => child is Shape { Active: true, Floats: true } && child.Size == box.Size);

    static string? OfControl(Node control, View view)
    {
        var area = AreaOf(control);
        if (area.Width < 1 || area.Height < 1 || IsBackdrop(control)) return null;
        var seen = SKRect.Intersect(view.Area, area);
        var screen = SKRect.Create(Game.CanvasSize.X, Game.CanvasSize.Y);
        if (seen.IsEmpty && view.Area != screen) return null;
        if (seen.Width * seen.Height < 0.7f * area.Width * area.Height) return "the control is off the screen or cut off";

        // Veils and other windows cover on purpose, and a house on a map is pressed only where it is painted.
        if (control is UIButton { OnlyContentIsPressed: true }) return null;
        var other = Above(control.Game.Root.HitTest(new(area.MidX, area.MidY))).FirstOrDefault(IsControl);
        if (other is null || IsBackdrop(other) || other.FindAbove<UIWindowBase>() != control.FindAbove<UIWindowBase>()) return null;
        if (Above(other).Contains(control) || Above(control).Contains(other) || Above(control).Any(node => !node.BlocksPointer)) return null;
        // So does a pop-up that closes at a tap beside it.
        if (Above(other).Except(Above(control)).Any(popup => popup.Children.Any(part => IsControl(part) && IsBackdrop(part)))) return null;
        return $"the control lies under {other}";
    }

    static bool IsControl(Node node) => node is UIButton or Slider or TextField;

    /// <summary>Such as "tap anywhere to go on".</summary>
    static bool IsBackdrop(Node node) => node.Size.X * node.Size.Y > Game.CanvasSize.X * Game.CanvasSize.Y / 4;

    static IEnumerable<Node> Above(Node? node)
    {
        for (; node is not null; node = node.Parent) yield return node;
    }

    static bool Holds(SKRect outer, SKRect inner) => SKRect.Inflate(outer, Slack, Slack).Contains(inner);

    static SKRect AreaOf(Node node) => AreaOf(node, SKRect.Create(node.Size.X, node.Size.Y));

    static SKRect AreaOf(Node node, SKRect part)
    {
        var m = node.World;
        return new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1).MapRect(part);
    }

    static string Quoted(Label label) => $"\"{(label.Text.Length > 60 ? label.Text[..60] + "…" : label.Text).ReplaceLineEndings(" ")}\"";

    [GeneratedRegex(@"(?<!\w)#[a-z][a-z0-9]*(_\w+|\b)")]
    private static partial Regex RawKey();

    /// <summary>Also the endings of "coin|,s" and tags that nobody has read.</summary>
    [GeneratedRegex(@"\{\w+(:[^}]*)?\}|\w\|\w*,|</?(color|b|i|size|sprite)\b")]
    private static partial Regex Placeholder();
}
