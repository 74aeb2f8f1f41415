namespace Velmorin.SharedRules;

/// <summary>What is written in each conversation, step by step.</summary>
public sealed class LoveDirectStepsDataProvider : ForgivingSheetProvider
{
    /// <summary>By the id of the conversation.</summary>
    public Dictionary<string, LoveDirectStepsData> Directs = [];

    public override string SheetName => "LoveDirectSteps";

    /// <summary>None for a conversation that the sheet doesn't know.</summary>
    public IReadOnlyList<LoveDirectStepData> StepsOf(string directId) => Directs.GetValueOrDefault(directId)?.Steps ?? [];

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        Directs = [];
        foreach (var (index, row) in data.Index())
        {
            if (!Enum.TryParse<LoveDirectStepType>(row.Text("step_type").ToLowerInvariant(), out var type))
                LogMissing(index, "step_type");
            else if (GetTrimmed(row, "direct_id") is not { } directId)
                LogMissing(index, "direct_id");
            else if (!int.TryParse(row.Text("step_id"), CultureInfo.InvariantCulture, out var stepId) || stepId == 0)
                LogUtil.LogError(this, $"Row {index} wrong stepId '{row.Text("step_id")}'");
            else
                Add(new LoveDirectStepData { DirectId = directId, StepId = stepId, StepType = type }, row);
        }
    }

    void Add(LoveDirectStepData step, SheetRow row)
    {
        step.Content = GetTrimmed(row, "content") ?? "";
        step.Reactions = [.. GetTrimmed(row, "reactions")?.Split(',') ?? []];
        if (GetTrimmed(row, "price")?.Split(',') is [var resource, .., var amount])
        {
            step.PriceResource = resource.Trim();
            step.PriceAmount = ulong.TryParse(amount, CultureInfo.InvariantCulture, out var price) ? price : 0;
        }
        Directs.TryAdd(step.DirectId, new LoveDirectStepsData());
        Directs[step.DirectId].Steps.Add(step);
    }
}

public sealed class LoveDirectStepsData
{
    /// <summary>Step n stands at place n - 1.</summary>
    public List<LoveDirectStepData> Steps = [];
}

public sealed class LoveDirectStepData
{
    public string DirectId = "";
    public int StepId;
    public LoveDirectStepType StepType;

    /// <summary>The text of a message, the texts of the answers separated by ";", or the id of a picture.</summary>
    public string Content = "";

    /// <summary>What the step costs; null when it is free.</summary>
    public string? PriceResource;
    public ulong PriceAmount;
    public List<string> Reactions = [];

    /// <summary>Null when the step is free.</summary>
    public PriceConfig? Price => PriceAmount > 0 && !string.IsNullOrEmpty(PriceResource) ? new(PriceResource, PriceAmount) : null;
}

public enum LoveDirectStepType
{
    /// <summary>A message of the character.</summary>
    npc = 0,

    /// <summary>The player chooses an answer.</summary>
    player = 1,

    /// <summary>A picture that the player unlocks.</summary>
    gallery = 2,
}
