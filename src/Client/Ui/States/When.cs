namespace Velmorin.Client.Ui;

/// <summary>Says in a layout what a node is like in a state of the widget around it.</summary>
public static class WhenExtensions
{
    /// <summary>
    /// In that state the node is like this. In a state that it isn't told about, what is given here as <paramref name="show"/>,
    /// <paramref name="alpha"/>, <paramref name="takesPointer"/> or <paramref name="enabled"/> is off, and colour, picture, place and
    /// height are as the layout made them; <see cref="Otherwise"/> says something else. Before the first state it looks the same.
    /// </summary>
    /// <param name="alpha">
    /// Opacity; a node that fades to 0 also stops taking the pointer. Together with <paramref name="show"/> it fades and then
    /// leaves its place to others.
    /// </param>
    /// <param name="picture">Address of another picture.</param>
    /// <param name="place">Another place, size, turn or scale: <c>n => n.AtBottom(40)</c>.</param>
    /// <param name="of">The changer, where a widget has several.</param>
    public static T When<T>(this T node, string state, bool? show = null, float? alpha = null, SKColor? color = null, string? picture = null,
        Action<Node>? place = null, float? minHeight = null, bool? takesPointer = null, bool? enabled = null, UIStateChanger? of = null) where T : Node
    {
        Set(node, state, of, show, alpha, color, picture, place, minHeight, takesPointer, enabled);
        return node;
    }

    /// <summary>What the node is like in all states that it isn't told about.</summary>
    public static T Otherwise<T>(this T node, bool? show = null, float? alpha = null, SKColor? color = null, string? picture = null,
        Action<Node>? place = null, float? minHeight = null, bool? takesPointer = null, bool? enabled = null, UIStateChanger? of = null) where T : Node
    {
        Set(node, null, of, show, alpha, color, picture, place, minHeight, takesPointer, enabled);
        return node;
    }

    static void Set(Node node, string? state, UIStateChanger? of, bool? show, float? alpha, SKColor? color, string? picture,
        Action<Node>? place, float? minHeight, bool? takesPointer, bool? enabled)
    {
        var elements = of?.Elements ?? node.Extra<StateElements>().Elements;
        if (alpha is { } a) Element(() => new CanvasGroupAlphaState(node) { DisableGameObjectOnZero = show is not null }).Set(state, a);
        else if (show is { } s) Element(() => new GameObjectToggleState(node)).Set(state, s);
        if (color is { } c)
        {
            if (node is Label label) Element(() => new TextColorState(label) { Default = label.Color ?? label.Style.Color }).Set(state, c);
            else Element(() => OwnColor(new ImageColorState(node))).Set(state, c);
        }
        if (picture is not null)
        {
            var shown = node as Picture ?? throw new ArgumentException($"{node} shows no picture.", nameof(picture));
            Element(() => new ImageSpriteState(shown) { Default = shown.Address }).Set(state, picture);
        }
        if (place is not null)
        {
            var element = Element(() => new RectTransformState(node));
            element.Set(state, element.Default.With(place));
        }
        if (minHeight is { } h) Element(() => new LayoutElementMinHeightState(node) { Default = node.MinHeight }).Set(state, h);
        if (takesPointer is { } t) Element(() => new GraphicRaycastTargetToggleState(node)).Set(state, t);
        if (enabled is { } e) Element(() => new ToggleComponentState(node)).Set(state, e);
        foreach (var element in elements)
            if (element.Target == node) element.SetStateInstant(of?.CurrentState ?? "");

        TElement Element<TElement>(Func<TElement> make) where TElement : UIStateElementBase
        {
            foreach (var known in elements)
                if (known is TElement found && found.Target == node) return found;
            var made = make();
            elements.Add(made);
            return made;
        }
    }

    static ImageColorState OwnColor(ImageColorState element)
    {
        element.Default = element.Color;
        return element;
    }
}
