namespace Velmorin.SharedRules.Tests;

/// <summary>What something costs can be found, and is where the game says.</summary>
public sealed partial class ContentCheck
{
    /// <summary>Money comes from outside, and its thanks with it.</summary>
    static readonly string[] neverFound = ["free", ResourcesUtils.Real, ResourcesUtils.Vip];

    /// <summary>What the places that are sheets give. The other places pay by a rule.</summary>
    Dictionary<string, HashSet<string>> Places => field ??= new()
    {
        ["main_window_shop_buy_item_only_go_to"] = Given("Shops", "reward_id", row => row.Text("visual_group") == "main_home_hard_shop"),
        ["complete_daily_tasks_only_go_to"] = Given("Quests", "reward_id", row => row.Text("activity_name") == "daily"),
        ["complete_main_quest_only_go_to"] = [.. Given("VillageQuestsRoadmap", "reward_id"), .. Given("VillageQuestsRoadmapCircle", "reward_id"), "gold"],
        ["reach_rank_total"] = Given("Profile", "instant_rank_up_reward_id"),
        ["daily_rank_reward"] = Given("Profile", "reward_id"),
        ["roaming_sum"] = [.. Given("Roaming", "random_rewards"), "fame"],
        ["bundles_only_go_to"] = Given("Bundles", "reward_id"),
    };

    void Price(string id)
    {
        if (neverFound.Contains(id))
            return;
        Resource(id);
        id = FillIn(id);
        id = sheets["Resources"].Rows.FirstOrDefault(row => row.Text("alias") == id)?.Text("id") ?? id;
        Need(ItemsFor(id).Append(id).Any(Column("ResourcesGoTo", "resource_id").Contains), $"nothing leads to {id}");
    }

    /// <summary>What turns into it when it is used.</summary>
    IEnumerable<string> ItemsFor(string id) => sheets["Resources"].Rows
        .Where(row => row.Text("exchange_id").Split(';', ',').Any(part => CutAt(part, ':').Before == id)).Select(row => row.Text("id"));

    /// <param name="page">Of an event's bundles; empty for those in the bank.</param>
    void Place(string place, string page, string resource)
    {
        if (place == "bundles_only_go_to" && page.Length > 0)
            Need(SoldOn(page).Contains(resource), $"{page} doesn't sell {resource}");
        else
            Need(!Places.TryGetValue(place, out var given) || ItemsFor(resource).Append(resource).Any(given.Contains), $"{place} doesn't give {resource}");
    }

    HashSet<string> SoldOn(string page)
    {
        var groups = sheets["BundleGroups"].Rows.Where(row => row.Text("page_to_show") == page).Select(row => row.Text("group")).ToHashSet();
        return Given("Bundles", "reward_id", row => groups.Contains(row.Text("group")));
    }

    HashSet<string> Given(string sheet, string column, Func<SheetRow, bool>? where = null) =>
        sheets[sheet].Rows.Where(row => where?.Invoke(row) ?? true).SelectMany(row => row.Text(column).Split(',')).ToHashSet();
}
