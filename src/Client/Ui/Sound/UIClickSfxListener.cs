namespace Velmorin.Client.Ui;

/// <summary>Each tap clicks, on a control or beside it; several fingers in one frame click once.</summary>
sealed class UIClickSfxListener(SoundManager sound) : Node, IUpdates
{
    void IUpdates.Update()
    {
        if (Game.Input.Touches.Any(t => t.BeganThisFrame)) Life.Start(() => sound.PlaySFXByName(Sounds.Click));
    }
}
