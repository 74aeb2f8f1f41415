namespace Velmorin.Client.Ui;

/// <summary>How a window leads the player to the goal of a quest.</summary>
/// <param name="GetTutorialPingParent">The control to point at.</param>
/// <param name="PrepareToPingAction">Brings the window there first, such as to the right tab.</param>
/// <param name="IsPast">Asked after each command: there is nothing left to do with the control, though the quest isn't done.</param>
public sealed record WindowGoToData(
    Func<QuestProgressConfigData, Node?>? GetTutorialPingParent = null,
    Action<QuestProgressConfigData>? PrepareToPingAction = null,
    Func<Node, bool>? IsPast = null);
