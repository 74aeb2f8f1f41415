namespace Velmorin.Client.Start;

/// <summary>
/// A driver that ends the program as it starts does so every time. So each try is noted in the settings, and the note goes when the game
/// has drawn for a second. Where it is found, the processor draws.
/// </summary>
/// <param name="settings">Read aside: only who has a GPU waits for them.</param>
/// <param name="isWish">The player asks for the GPU: then the start after tries it again.</param>
public sealed class GpuTrial(Func<IStore> settings, bool isWish = false) : IDisposable
{
    const string Key = "GpuTriedOn";

    /// <summary>Until then the driver may have been mended.</summary>
    const int DaysOfCaution = 30;

    readonly Lazy<PlayerPrefsWrapper> prefs = new(() => new PlayerPrefsWrapper(settings()));
    bool isUnderWay;

    /// <returns>False when the GPU had better not be tried.</returns>
    public bool Begin()
    {
        var today = DateTime.UtcNow.Date;
        if (DateTime.TryParse(prefs.Value.GetString(Key), CultureInfo.InvariantCulture, out var tried) && (today - tried).Duration().TotalDays < DaysOfCaution)
        {
            LogUtil.LogWarning(this, "An earlier start ended while the GPU was tried, so the processor draws.");
            if (isWish) DropNote();
            return false;
        }
        prefs.Value.SetString(Key, today.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
        return isUnderWay = true;
    }

    /// <summary>The driver has stood its test.</summary>
    public void End()
    {
        if (isUnderWay) DropNote();
        isUnderWay = false;
    }

    /// <summary>A start that ends in an orderly way, even at once, says nothing against the driver.</summary>
    public void Dispose() => End();

    void DropNote()
    {
        prefs.Value.DeleteKey(Key);
        prefs.Value.Save();
    }
}
