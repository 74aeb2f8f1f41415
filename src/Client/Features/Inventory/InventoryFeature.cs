namespace Velmorin.Client.Features;

public sealed class InventoryFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<StorageStock>().AddMainScreen<StorageMainWindow>(MainChangeController.MainType.storage);
        services.AddGoTo<StorageMainWindow>(StorageMainWindow.QuestTypes);
    }
}
