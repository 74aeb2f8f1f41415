namespace Velmorin.Client.Features;

/// <summary>A row of the sheet "TutorialNode", read.</summary>
public sealed class TutorialNode(int id) : Node<TutorialNodeConnector, TutorialNodeCondition>(id)
{
    /// <summary>They start in this order and then run side by side.</summary>
    public List<TutorialAction> Actions { get; init; } = [];

    public TutorialNodeEditorData EditorData { get; init; } = new();

    public static TutorialNode FromData(TutorialNodeConfigData row) => FromData(row.NodeId, row.ActionsJson, row.NextNodesJson, row.EditorData);

    /// <summary>Fails on JSON that is malformed or names a class that doesn't belong into its cell.</summary>
    public static TutorialNode FromData(int id, string? actionsJson, string? nextNodesJson, string? editorDataJson) => new(id)
    {
        Actions = TutorialJson.Read<List<TutorialAction>>(actionsJson),
        NextNodes = TutorialJson.Read<List<TutorialNodeConnector>>(nextNodesJson),
        EditorData = TutorialJson.Read<TutorialNodeEditorData>(editorDataJson),
    };

    public string ExportActionsJson(bool pretty = false, bool includeTypeMetadata = true) => TutorialJson.Write(Actions, pretty, includeTypeMetadata);

    public string ExportOutJson(bool pretty = false, bool includeTypeMetadata = true) => TutorialJson.Write(NextNodes, pretty, includeTypeMetadata);
}

public sealed class TutorialNodeConnector : INodeConnector<TutorialNodeCondition>
{
    public int Id { get; init; }

    public TutorialNodeCondition? Condition { get; init; }

    public override string ToString() => Id.ToString(CultureInfo.InvariantCulture);
}

/// <summary>Where a node stands in a drawing of its graph. The game doesn't look at it.</summary>
public sealed class TutorialNodeEditorData
{
    public Vector2 Pos { get; init; }

    public string? GroupName { get; init; }
}
