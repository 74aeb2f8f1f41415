namespace Velmorin.SharedRules;

/// <summary>Where the player can find more of a resource.</summary>
public sealed class ResourcesGoToConfigsProvider : IConfigDataProvider
{
    public OrderedDictionary<string, ResourcesGoToConfigData> ResourcesGoTo = [];

    public override string SheetName => "ResourcesGoTo";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        ResourcesGoTo = [];
        data.ReadEach("resource_id", "[ResourcesGoToConfigsProvider] error parse id:[{0}] Exception: {1}", row =>
        {
            var id = row.Text("resource_id");
            var info = new ResourceGoToInfoConfigData(row.Text("go_to_quest"), row.Text("go_to_quest_value"), row.Unlock());
            if (!ResourcesGoTo.TryAdd(id, new ResourcesGoToConfigData(id, info))) ResourcesGoTo[id].go_to_info.Add(info);
        });

        LogUtil.Log(this, $"Loaded {ResourcesGoTo.Count} ResourcesGoTo");
    }
}

/// <summary>All hints for one resource, in the order in which they are listed.</summary>
public sealed class ResourcesGoToConfigData(string resource_id, ResourceGoToInfoConfigData first)
{
    public readonly string resource_id = resource_id;
    public readonly List<ResourceGoToInfoConfigData> go_to_info = [first];
}

/// <summary>One hint: a goal to which the game can lead the player, and when it is offered.</summary>
public sealed class ResourceGoToInfoConfigData(string go_to_quest, string go_to_quest_value, BinaryQuest unlock)
{
    public readonly string go_to_quest = go_to_quest;
    public readonly string go_to_quest_value = go_to_quest_value;
    public readonly BinaryQuest unlock = unlock;
}
