using System.Runtime.InteropServices;

namespace Velmorin;

/// <summary>
/// On Windows the game brings no console, which would stand beside it as a black window. Its messages go to the one that it was started from.
/// </summary>
static class StartingConsole
{
    const int ErrorOutput = -12;
    const int ParentProcess = -1;

    /// <summary>To be called before anything is written. Output that was redirected stays so.</summary>
    public static void Join()
    {
        if (OperatingSystem.IsWindows() && GetStdHandle(ErrorOutput) is 0 or -1) AttachConsole(ParentProcess);
    }

    [DllImport("kernel32")]
    static extern nint GetStdHandle(int handle);

    [DllImport("kernel32")]
    static extern bool AttachConsole(int process);
}
