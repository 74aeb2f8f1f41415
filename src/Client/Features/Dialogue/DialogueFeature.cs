namespace Velmorin.Client.Features;

public sealed class DialogueFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<DialogueModule>();
        services.AddSingleton<KeptScenes>().OnLoading<KeptScenes>(LoadingStep.AfterLoading, kept => kept.Start());
        services.AddDoor<Doors.Dialogues, DialogueModule>((dialogues, request) => dialogues.ShowDialogueSequence(request.Ids));
        services.AddSingleton<DialogueStepInfoProvider>();
        services.AddSingleton<DSECharacterDirectorSettings>();
        services.AddSingleton<DialogueWindow.Dependencies>();
        // Built behind the loading screen: the first scene would stumble over that.
        services.OnLoading<WindowManager>(LoadingStep.Preload, windows => windows.GetWindow<DialogueWindow>());
    }
}
