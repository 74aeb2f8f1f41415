using Microsoft.Extensions.DependencyInjection;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Ui.Windows;

/// <summary>Makes a window and waits for what it shows.</summary>
public interface IWindowLoader
{
    /// <summary>The window, inactive in the container, or null when it can't be made.</summary>
    Task<UIWindowBase?> Load(Type window, Node container, Action<UIWindowBase> prepare);

    void Release(UIWindowBase window);
}

/// <summary>Windows get their services through their constructors.</summary>
public sealed class WindowLoader(IServiceProvider services) : IWindowLoader
{
    public Task<UIWindowBase?> Load(Type window, Node container, Action<UIWindowBase> prepare)
    {
        var made = (UIWindowBase)ActivatorUtilities.CreateInstance(services, window);
        made.Construct(services.GetRequiredService<ILocalization>());
        made.Name = window.Name;
        made.Active = false;
        prepare(made);
        made.Fill();
        container.Add(made);
        return Task.FromResult<UIWindowBase?>(made);
    }

    public void Release(UIWindowBase window) => window.Destroy();
}
