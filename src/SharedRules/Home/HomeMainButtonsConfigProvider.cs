namespace Velmorin.SharedRules;

/// <summary>The circle buttons that may stand at home, in their order.</summary>
public sealed class HomeMainButtonsConfigProvider : IConfigDataProvider
{
    public OrderedDictionary<string, HomeMainButtonsConfigData> homeMainButtons = [];

    public override string SheetName => "HomeMainButtons";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        homeMainButtons = [];
        foreach (var row in data)
        {
            var button = new HomeMainButtonsConfigData(row.Text("name"), row.Text("icon"), row.Unlock());
            if (!homeMainButtons.TryAdd(button.name, button)) throw row.Error("name", $"\"{button.name}\" stands here for the second time");
        }
    }
}

/// <param name="name">Selects the feature's rule for the button; with "#" before it, its label.</param>
public sealed record HomeMainButtonsConfigData(string name, string icon, BinaryQuest binaryUnlockData);
