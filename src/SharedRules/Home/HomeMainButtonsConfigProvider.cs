namespace Velmorin.SharedRules;

/// <summary>The circle buttons that may stand at home, in their order.</summary>
public sealed class HomeMainButtonsConfigProvider : IConfigDataProvider
{
    public OrderedDictionary<string, HomeMainButtonsConfigData> homeMainButtons = [];

    public override string SheetName => "HomeMainButtons";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data) =>
        homeMainButtons = data.ById(row => new HomeMainButtonsConfigData(row.Text("name"), row.Text("icon"), row.Unlock()), "name");
}

/// <param name="name">Selects the feature's rule for the button; with "#" before it, its label.</param>
public sealed record HomeMainButtonsConfigData(string name, string icon, BinaryQuest binaryUnlockData);
