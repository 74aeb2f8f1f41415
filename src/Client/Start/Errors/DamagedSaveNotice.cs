namespace Velmorin.Client.Start;

/// <summary>Tells the player, once, that the saved game was damaged, where the damaged file lies and from when the game is that is played on.</summary>
/// <param name="rescued">That file, and the time of the copy if one was needed. Asked when the server has started.</param>
public sealed class DamagedSaveNotice(Func<(string Damaged, DateTime? BackTo)?> rescued)
{
    bool isTold;

    public void Register(IServiceCollection services) => services.OnLoading<IServiceProvider>(LoadingStep.TitleShown, async scope =>
    {
        if (isTold || rescued() is not var (file, backTo)) return;
        isTold = true;
        var texts = scope.GetRequiredService<LocalizationManager>();
        var text = backTo is { } time
            ? texts.GetTranslation("#restored_save_notice", time.ToLocalTime().ToString("f", CultureInfo.GetCultureInfo(texts.CurrentLanguage.Tag)), Path.GetFileName(file))
            : texts.GetTranslation("#damaged_save_notice", Path.GetFileName(file));
        await scope.GetRequiredService<WindowManager>().Show(new InfoWindow.ShowData(text));
    });
}
