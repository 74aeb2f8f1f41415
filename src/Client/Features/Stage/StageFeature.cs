namespace Velmorin.Client.Features;

/// <summary>The voyages: moves, the events on the way, and the negotiation at the end of each stage.</summary>
public sealed class StageFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<StageFullAutoController>();
        services.AddMainScreen<StageWindow>(MainChangeController.MainType.stage);
        services.AddGoTo<StageWindow>(StageWindow.QuestTypes);
    }
}
