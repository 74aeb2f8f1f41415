namespace Velmorin.Client.Ui;

/// <summary>
/// A window's answer to the quests that lead to it:
/// <c>public override GoToPath GetGoToPath() => new GoToPath().For(["complete_stage"], point: _ => sailButton, prepare: _ => Open());</c>
/// </summary>
public sealed class GoToPath : Dictionary<string, WindowGoToData>
{
    /// <param name="point">The control to press. Without one the window only opens.</param>
    /// <param name="prepare">Runs first: shows the window, chooses its page, scrolls.</param>
    /// <param name="isPast">Takes the pointer away before the quest is done: nothing is left to do with that control.</param>
    public GoToPath For(IEnumerable<string> questTypes, Func<QuestProgressConfigData, Node?>? point = null,
        Action<QuestProgressConfigData>? prepare = null, Func<Node, bool>? isPast = null)
    {
        foreach (var type in questTypes) Add(type, new WindowGoToData(point, prepare, isPast));
        return this;
    }
}
