using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>All scenes of the game. A row of the sheet is one step; the rows of one id are played in the sheet's order.</summary>
public sealed class DialogueDataProvider : IConfigDataProvider
{
    public const string IdKey = "id", StepKey = "step", SceneDataKey = "scene_data";

    public readonly OrderedDictionary<string, DialogueConfigData> DialogueDatabase = [];

    public override string SheetName => "Dialogue";

    public bool GetDialogById(string id, [NotNullWhen(true)] out DialogueConfigData? data) => DialogueDatabase.TryGetValue(id, out data);

    /// <summary>The dialogues of these ids, in their order. An unknown id is logged in the name of whoever asks, and left out.</summary>
    public List<DialogueConfigData> FindAll(IEnumerable<string> ids, object caller, [CallerMemberName] string operation = "")
    {
        List<DialogueConfigData> found = [];
        foreach (var id in ids.Select(id => id.Trim()))
        {
            if (GetDialogById(id, out var dialogue)) found.Add(dialogue);
            else LogUtil.LogError(caller, $"Dialogue with id {id} not found", memberName: operation);
        }
        return found;
    }

    /// <summary>A row that can't be read is left out, so that one run names all of them; the fill fails at its end.</summary>
    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        DialogueDatabase.Clear();
        SheetException? firstFault = null;
        foreach (var row in data)
        {
            if (!row.Has(IdKey))
            {
                LogUtil.LogWarning(this, $"The row has no field {IdKey}, skipped");
                continue;
            }

            var (id, step) = (row.Text(IdKey), row.OptionalText(StepKey));
            DialogueDatabase.TryAdd(id, new DialogueConfigData(id));
            try
            {
                DialogueDatabase[id].AddStep(DialogueDataParser.ParseDialogueStep(step, row.OptionalText(SceneDataKey)));
            }
            catch (Exception fault)
            {
                LogUtil.LogError(this, $"error in id {id},  step {step}");
                firstFault ??= row.Error(SceneDataKey, fault.Message, fault);
            }
        }

        if (firstFault is not null) throw firstFault;
    }
}

public static class DialogueDataParser
{
    public static DialogueStepStaticData ParseDialogueStep(string? step, string? sceneData) =>
        new(SheetRow.NumberOrZero(step ?? ""), DialogueSceneStepData.FromJson(sceneData));
}
