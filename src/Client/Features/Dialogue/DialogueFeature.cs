namespace Velmorin.Client.Features;

public sealed class DialogueFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<DialogueModule>();
        services.AddSingleton<DialogueStepInfoProvider>();
        services.AddSingleton<DSECharacterDirectorSettings>();
        services.AddSingleton<DialogueWindow.Dependencies>();
    }
}
