namespace Velmorin.Engine;

/// <summary>Something that the player can mean, such as "UI/Close", whatever key stands for it.</summary>
public sealed class InputAction(string name)
{
    int disabled;

    public string Name => name;

    /// <summary>Brings the value (1 for keys, 120 a notch for the wheel) and the name of the key or control: "escape", "1", "q", "scroll".</summary>
    public event Action<float, string>? Performed;

    public bool Enabled => disabled == 0;

    /// <summary>Switched off twice, it must be switched on twice.</summary>
    public void Disable() => disabled++;

    public void Enable() => disabled = Math.Max(0, disabled - 1);

    internal void Perform(float value, string control)
    {
        if (Enabled) Performed?.Invoke(value, control);
    }
}
