using System.Globalization;
using Velmorin;
using Velmorin.Engine;
using Velmorin.LocalServer;

const int BadArguments = 2;
const int NoDisplay = 3;
const int NoContent = 4;
const int NoDataFolder = 5;
const int OldSystem = 6;

// Whoever has set this for other programs would have no culture data, and the rules refuse to do without. .NET reads it at the first use of a culture.
Environment.SetEnvironmentVariable("DOTNET_SYSTEM_GLOBALIZATION_INVARIANT", null);

StartingConsole.Join();

// One culture for everything that is written and compared; texts for the player come from the game's own languages.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

if (args.Contains("--help"))
{
    Console.WriteLine(Arguments.Help);
    return 0;
}
try
{
    DesktopGame.Play(Arguments.Read(args).WithSampleFolder());
    return 0;
}
catch (FormatException e)
{
    return Fail($"{e.Message} --help explains what there is.", BadArguments);
}
catch (NoDisplayException e)
{
    return Fail(e.Message, NoDisplay);
}
catch (DllNotFoundException e) when (e.Message.Contains("GLIBC_"))
{
    // No message box either: it would need the same library.
    return Fail("This Linux is too old for the game. It needs one with glibc 2.34 or later, such as Debian 12 or Ubuntu 22.04.", OldSystem);
}
catch (DirectoryNotFoundException e)
{
    return FailVisibly(e.Message, NoContent);
}
catch (Exception e) when (e is DataFolderException or ServerStartException)
{
    return FailVisibly(e.Message, NoDataFolder);
}

static int Fail(string why, int code)
{
    Console.Error.WriteLine(why);
    return code;
}

// Who started the game by its icon has no console.
static int FailVisibly(string why, int code)
{
    Fail(why, code);
    DesktopHost.Tell("Velmorin", why);
    return code;
}
