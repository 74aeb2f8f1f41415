namespace Velmorin.Client.Ui;

/// <summary>What a window's layout stands in: it knows how the window comes ("on") and goes ("off").</summary>
public interface IWindowFrame
{
    UIStateChanger StateChanger { get; }
}
