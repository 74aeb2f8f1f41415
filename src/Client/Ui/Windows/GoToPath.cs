namespace Velmorin.Client.Ui;

/// <summary>
/// A window's answer to the quests that lead to it:
/// <c>public override GoToPath GetGoToPath() => new GoToPath().For(["complete_stage"], point: _ => sailButton, prepare: _ => Open());</c>
/// </summary>
public sealed class GoToPath : Dictionary<string, WindowGoToData>
{
    /// <param name="point">The control to press. Without one the window only opens.</param>
    /// <param name="prepare">Runs first: shows the window, chooses its page, scrolls.</param>
    public GoToPath For(IEnumerable<string> questTypes, Func<QuestProgressConfigData, Node?>? point = null,
        Action<QuestProgressConfigData>? prepare = null)
    {
        foreach (var type in questTypes) Add(type, new WindowGoToData(point, prepare));
        return this;
    }
}
