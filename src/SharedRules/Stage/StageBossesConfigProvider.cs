namespace Velmorin.SharedRules;

/// <summary>The bosses and sceneries of the first stages.</summary>
public sealed class StageBossesConfigProvider : StageBossesTable
{
    public override string SheetName => "StageBosses";

    public ulong LastStageNumber => stageBosses.Keys.Max();
}

/// <summary>Those that repeat after the first stages.</summary>
public sealed class StageBossesLoopConfigProvider : StageBossesTable
{
    public override string SheetName => "StageBossesLoop";
}

public abstract class StageBossesTable : IConfigDataProvider
{
    /// <summary>By their number, in the order of the sheet.</summary>
    public OrderedDictionary<ulong, StageBossesConfigData> stageBosses = [];

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data) => stageBosses = data.ByUInt64(row => new StageBossesConfigData
    {
        StageNumber = row.UInt64("stage_number"),
        Name = row.Text("name"),
        SkeletonName = row.Text("skeleton_name"),
        BG = row.Text("bg"),
        Action = row.Text("action"),
        stage_map = row.Text("stage_map"),
        stage_skeleton = row.Read("stage_skeleton", cell => CollectionUtils.StringToStringList(cell, ',').ConvertAll(StageBossesSkeletonConfigData.Parse)),
        stage_bg = row.Text("stage_bg"),
    }, "stage_number");
}

public sealed class StageBossesConfigData
{
    public ulong StageNumber;

    /// <summary>The key of the boss's name.</summary>
    public string Name = "";

    /// <summary>The boss's figure.</summary>
    public string SkeletonName = "";

    /// <summary>The background of the negotiation.</summary>
    public string BG = "";

    /// <summary>The key of the negotiate button's caption.</summary>
    public string Action = "";

    public string stage_map = "";

    /// <summary>Who stands on deck along the way.</summary>
    public List<StageBossesSkeletonConfigData> stage_skeleton = [];

    public string stage_bg = "";

    public string GetStageSkeletonName(StageServerData stage) =>
        (stage_skeleton.Find(figure => figure.stage_step >= stage.MovesMade) ?? stage_skeleton[^1]).skeleton_name;
}

/// <summary>"7:figure" shows until seven moves are made; a figure without a number, to the end.</summary>
public sealed record StageBossesSkeletonConfigData(ulong stage_step, string skeleton_name)
{
    public static StageBossesSkeletonConfigData Parse(string text) => text.Split(':') is [var step, var name, ..]
        ? new(ulong.Parse(step, CultureInfo.InvariantCulture), name)
        : new(StageCommandProcessor.StepsPerStage + 1, text);
}
