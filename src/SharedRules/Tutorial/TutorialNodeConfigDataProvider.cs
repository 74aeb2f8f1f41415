namespace Velmorin.SharedRules;

/// <summary>The nodes of the tutorials' graphs. Their JSON stays text here: the client reads it when a tutorial starts.</summary>
public sealed class TutorialNodeConfigDataProvider : IConfigDataProvider
{
    /// <summary>By the tutorial's id.</summary>
    public Dictionary<string, TutorialNodeConfig> Nodes = [];

    public override string SheetName => "TutorialNode";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        Nodes = [];
        foreach (var row in data)
        {
            var id = row.OptionalText("id");
            if (id.Length == 0)
            {
                LogUtil.LogError(this, "Missing id field, skipping");
                continue;
            }
            Nodes.TryAdd(id, new TutorialNodeConfig());
            var nodes = Nodes[id].Data;
            if (!int.TryParse(row.OptionalText("node_id"), NumberStyles.Integer, CultureInfo.InvariantCulture, out var nodeId))
            {
                LogUtil.LogError(this, "Invalid node_id field, skipping");
            }
            else if (nodes.Exists(node => node.NodeId == nodeId))
            {
                LogUtil.LogError(this, FormattableString.Invariant($"Duplicate node id {nodeId} in tutorial {id}, skipping"));
            }
            else
            {
                nodes.Add(new(nodeId, row.OptionalText("actions"), row.OptionalText("next_nodes"), row.OptionalText("editor_data")));
            }
        }
    }
}

public sealed class TutorialNodeConfig
{
    /// <summary>In the order of the sheet; the tutorial starts at the first.</summary>
    public List<TutorialNodeConfigData> Data = [];
}

public sealed record TutorialNodeConfigData(int NodeId, string ActionsJson, string NextNodesJson, string EditorData);
