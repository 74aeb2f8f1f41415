namespace Velmorin.Client.Shell;

/// <summary>Hears what happens on the screen, so that tutorials can begin and go on.</summary>
public interface ITutorialModule
{
    void Trigger(string trigger);

    bool IsAnyTutorialRunning => false;

    /// <summary>Not while all that run only wait for something, and neither say nor show anything.</summary>
    bool IsAnyLessonGiven => false;

    /// <summary>Where the tutorials stand, for whoever looks into why commands are held back.</summary>
    string DebugInfo => "";
}
