namespace Velmorin.Client.Ui;

/// <summary>One player of a ranking, as rows and the podium show them.</summary>
/// <param name="Place">From 1.</param>
/// <param name="Icon">Of what is counted.</param>
/// <param name="Server">A small line on the podium, where players of several servers meet.</param>
public sealed record Ranked(int Place, string Name, string Picture, string Icon, string Value, bool IsOwn = false, string Server = "");
