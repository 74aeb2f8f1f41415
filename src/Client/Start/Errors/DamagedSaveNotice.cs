namespace Velmorin.Client.Start;

/// <summary>Tells the player, once, that the saved game was damaged and where the damaged file lies.</summary>
/// <param name="setAside">That file, or null. Asked when the server has started.</param>
public sealed class DamagedSaveNotice(Func<string?> setAside)
{
    bool isTold;

    public void Register(IServiceCollection services) => services.OnLoading<IServiceProvider>(LoadingStep.TitleShown, async scope =>
    {
        if (isTold || setAside() is not { } file) return;
        isTold = true;
        var text = scope.GetRequiredService<LocalizationManager>().GetTranslation("#damaged_save_notice", Path.GetFileName(file));
        await scope.GetRequiredService<WindowManager>().Show(new InfoWindow.ShowData(text));
    });
}
