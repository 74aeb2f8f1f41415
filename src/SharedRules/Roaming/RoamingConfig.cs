namespace Velmorin.SharedRules;

/// <summary>Whom the player can meet on a walk through town.</summary>
public sealed class RoamingConfig : IConfigDataProvider
{
    /// <summary>In the order of the sheet, which is part of every draw.</summary>
    public List<RoamingConfigData> roamings = [];

    public override string SheetName => "Roaming";

    public RoamingConfigData? Find(string id) => roamings.Find(row => row.id == id);

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        roamings = [];
        foreach (var row in data)
        {
            try
            {
                roamings.Add(Read(row));
            }
            catch (SheetException fault)
            {
                LogUtil.LogError(this, $"id {row.OptionalText("id", "-")}: {fault.Message}");
                throw;
            }
        }
    }

    static RoamingConfigData Read(SheetRow row)
    {
        var roaming = new RoamingConfigData
        {
            id = row.Text("id"),
            x1_dialog = row.Has("x1_dialog") ? row.Text("x1_dialog") : null,
            dialogs = row.OptionalRead("dialog", cell => cell.Split(',').Select(RoamingDialogConfigData.Parse).ToList(), []),
            binaryQuest = row.OptionalUnlock(),
            has_in_bar = row.OptionalText("has_in_bar") == "1",
            bounds_weight = Number("bounds_weight"),
            weight = Number("weight"),
            bounds_to_obtain = Number("bounds_to_obtain"),
            random_rewards = row.OptionalTextList("random_rewards"),
            random_rewards_weights = Numbers("random_rewards_weights"),
            random_rewards_value = Numbers("random_rewards_value"),
            random_values_weights = Numbers("random_values_weights"),
        };
        if (roaming.has_in_bar && roaming.bounds_to_obtain < 1)
        {
            throw row.Error("bounds_to_obtain", $"id:{roaming.id} has_in_bar = true, bounds_to_obtain = {roaming.bounds_to_obtain}. Not correct");
        }

        var (values, weights) = (roaming.random_rewards_value.Count, roaming.random_values_weights.Count);
        return weights == 0 || weights == values
            ? roaming
            : throw row.Error("random_values_weights", $"random_rewards_value.Count = {values}, randomValuesWeights.Count = {weights}");

        int Number(string column) => row.OptionalRead(column, SheetRow.NumberOrZero, 0);

        List<int> Numbers(string column) => row.Has(column) ? row.IntList(column) : [];
    }
}

public sealed class RoamingConfigData
{
    /// <summary>The character's id.</summary>
    public string id = "";

    /// <summary>Plays at a single roam when no dialogue of the bond does.</summary>
    public string? x1_dialog;

    public List<RoamingDialogConfigData> dialogs = [];

    /// <summary>The character is met only while it holds.</summary>
    public BinaryQuest binaryQuest = new();

    public bool has_in_bar;

    /// <summary>Counts in place of <see cref="weight"/> while the bond is open.</summary>
    public int bounds_weight;

    public int weight;

    /// <summary>Steps of the bond until the character moves in.</summary>
    public int bounds_to_obtain;

    /// <summary>What the meeting can lead to: a resource, or one of the processor's roaming types.</summary>
    public List<string> random_rewards = [];

    /// <summary>Empty when all are equally likely; so are the weights of the values.</summary>
    public List<int> random_rewards_weights = [];

    public List<int> random_rewards_value = [];
    public List<int> random_values_weights = [];
}

/// <summary>"3:dialogue" plays when the bond reaches its third step.</summary>
public sealed record RoamingDialogConfigData(int bound, string dialog_id)
{
    public static RoamingDialogConfigData Parse(string text) => text.Split(':') is [var bound, var id, ..]
        ? new(int.Parse(bound, CultureInfo.InvariantCulture), id)
        : throw new FormatException($"\"{text}\" has not the form step:dialogue");
}
