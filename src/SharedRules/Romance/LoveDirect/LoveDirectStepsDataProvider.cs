namespace Velmorin.SharedRules;

/// <summary>What is written in each conversation, step by step.</summary>
public sealed class LoveDirectStepsDataProvider : IConfigDataProvider
{
    /// <summary>By the id of the conversation.</summary>
    public Dictionary<string, LoveDirectStepsData> Directs = [];

    public override string SheetName => "LoveDirectSteps";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        Directs = [];
        foreach (var row in data)
        {
            var step = new LoveDirectStepData
            {
                DirectId = row.Read("direct_id", NotEmpty),
                StepId = row.Int("step_id"),
                StepType = row.Enum<LoveDirectStepType>("step_type"),
                Content = row.OptionalText("content").Trim(),
                Reactions = row.OptionalTextList("reactions"),
            };
            if (row.OptionalTextList("price") is [var resource, .., var amount])
            {
                step.PriceResource = resource.Trim();
                step.PriceAmount = row.Read("price", _ => ulong.Parse(amount, NumberStyles.Integer, CultureInfo.InvariantCulture));
            }
            Directs.TryAdd(step.DirectId, new LoveDirectStepsData());
            var steps = Directs[step.DirectId].Steps;
            steps.Add(step);
            if (step.StepId != steps.Count)
            {
                throw row.Error("step_id", $"the next step of {step.DirectId} is {steps.Count}, not {step.StepId}");
            }
        }

        static string NotEmpty(string text) => text.Trim() is { Length: > 0 } id ? id : throw new FormatException("the id is missing");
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
