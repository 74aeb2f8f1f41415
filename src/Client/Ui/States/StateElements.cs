using Velmorin.Engine.Scene;
using Velmorin.Engine.Tweens;

namespace Velmorin.Client.Ui.States;

/// <summary>What one thing about a node looks like in each state.</summary>
public abstract class UIStateElementBase
{
    public abstract void SetStateInstant(string state);

    public abstract Tween SetState(string state, float time, Ease ease);
}

/// <summary>The elements of one node, in the order in which its layout names them.</summary>
public sealed class StateElements
{
    readonly List<UIStateElementBase> elements = [];

    public static void Add(Node node, UIStateElementBase element) => node.Extra<StateElements>().elements.Add(element);

    /// <summary>All that belong to a widget.</summary>
    public static IEnumerable<UIStateElementBase> Of(Node root) => root.Tree().SelectMany(n => n.FindExtra<StateElements>()?.elements ?? []);
}
