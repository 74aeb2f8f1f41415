namespace Velmorin.Client.Shell;

/// <summary>Starts the game over without ending the program: every service and window is made anew.</summary>
public interface IGameReload
{
    /// <summary>Returns at once; the caller's window goes with everything else.</summary>
    void ReloadGame();
}
