using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Ui;

/// <summary>Windows get their services through their constructors. A window is there when the pictures of its layout are.</summary>
public sealed class WindowLoader(IServiceProvider services) : IWindowLoader
{
    public async Task<UIWindowBase?> Load(Type window, Node container, Action<UIWindowBase> prepare)
    {
        // Building it, laying it out and filling it are each enough for one frame.
        if (!container.Game.HasTimeLeft) await container.Game.Frame.Next(container.Life);
        var made = Make(window);
        made.Name = window.Name;
        made.Active = false;
        prepare(made);
        try
        {
            container.Add(made.Fill());
            var built = made.Game.Clocks.FrameNumber;
            await Pictures(made);
            // Building it and filling it are too much for one frame.
            if (!made.Game.Host.WorksInline && made.Game.Clocks.FrameNumber == built) await made.Game.Frame.Next(made.Life);
        }
        catch
        {
            Release(made);
            throw;
        }
        return made;
    }

    public void Release(UIWindowBase window) => window.Destroy();

    UIWindowBase Make(Type window)
    {
        try
        {
            var made = (UIWindowBase)ActivatorUtilities.CreateInstance(services, window);
            made.Construct(services.GetRequiredService<LocalizationManager>());
            return made;
        }
        catch (Exception e)
        {
            LogUtil.LogLine(LogLevel.Error, $"[WindowManager] Inject FAILED for window [{window.Name}]: {e.Message}");
            throw;
        }
    }

    /// <summary>Once loaded they stay in memory, so that the window's first frame shows them all.</summary>
    static async Task Pictures(UIWindowBase window)
    {
        var assets = window.Game.Assets;
        AssetHandle<Sprite>[] loading = [.. window.Tree().OfType<Picture>().Where(p => p.Address.Length > 0).Select(p => p.SizedAddress)
            .Where(assets.Knows).Distinct().Select(assets.Load<Sprite>)];
        try
        {
            foreach (var picture in loading) await picture.Wait(window.Life);
        }
        finally
        {
            foreach (var picture in loading) picture.Release();
        }
    }
}
