namespace Velmorin.Client.Ui;

/// <summary>Hears what happens on the screen, so that tutorials can begin and go on.</summary>
public interface ITutorialModule
{
    void Trigger(string trigger);
}
