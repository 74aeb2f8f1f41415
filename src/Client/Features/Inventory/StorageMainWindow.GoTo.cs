namespace Velmorin.Client.Features;

partial class StorageMainWindow
{
    const string EarningCardQuest = "earning_card_minutes", PowerQuest = "spend_resources_for_power_only_go_to";
    const double NotFoundDelay = 0.5;

    public static readonly string[] QuestTypes = [EarningCardQuest, PowerQuest, "use_resource_in_storage_only_go_to", .. QuestRouteRegistration.Spending];

    public override GoToPath GetGoToPath() => new GoToPath().For(QuestTypes, PointAtItem, prepare: _ => ShowItems());

    void ShowItems()
    {
        tabs.Select((int)TypePage.Items);
        if (Windows.LastOpenedWindow != this) Life.Start(() => Windows.Show<StorageMainWindow>(hideOtherWindows: true));
    }

    Node? PointAtItem(QuestProgressConfigData quest)
    {
        if (Elements.FirstOrDefault(element => Serves(quest, element.Item)) is not { } found)
        {
            Life.Start(TellNotFound);
            return null;
        }
        Open(found);
        LayoutNow();
        resourcesContainer.View.Reveal(found);
        return Pages.First(page => page.Active).MainButton ?? found;
    }

    bool Serves(QuestProgressConfigData quest, ResourceConfigData item) => quest.quest_type switch
    {
        EarningCardQuest => item.Use is EarningCard,
        PowerQuest => ui.Player.Constants.resources_go_to_storage.Contains(item.id),
        _ => item.id == quest.quest_string_value || item.id == quest.modulation,
    };

    async Task TellNotFound()
    {
        await Life.Delay(NotFoundDelay);
        flyText.Answer("#not_found_resource_flytext");
    }
}
