namespace Velmorin.Client.Ui;

/// <summary>Makes a window and waits for what it shows.</summary>
public interface IWindowLoader
{
    /// <summary>The window, inactive in the container, or null when it can't be made.</summary>
    Task<UIWindowBase?> Load(Type window, Node container, Action<UIWindowBase> prepare);

    void Release(UIWindowBase window);
}
