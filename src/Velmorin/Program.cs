using System.Globalization;
using Microsoft.Extensions.Logging;
using Velmorin;
using Velmorin.Client.Shell;
using Velmorin.Client.Start;
using Velmorin.Engine;
using Velmorin.PortalSdk.Platform;
using Velmorin.SharedRules;

const int BadArguments = 2;
const int NoDisplay = 3;
const int NoContent = 4;

// One culture for everything that is written and compared; texts for the player come from the game's own languages.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

Output output;
switch (args)
{
    case []: output = Output.Auto; break;
    case ["--output", "auto"]: output = Output.Auto; break;
    case ["--output", "gpu"]: output = Output.Gpu; break;
    case ["--output", "cpu"]: output = Output.Processor; break;
    default: return Fail("Usage: Velmorin [--output auto|gpu|cpu]", BadArguments);
}

var logs = new ConsoleLog();
using var log = LogUtil.WriteTo(new SecretBlankingLogger(logs));
try
{
    using var settings = new FileStore(Path.Combine(Device.Current("Velmorin").DataFolder, "settings.json"), logs);
    using var host = new DesktopHost(new DesktopOptions("Velmorin") { Output = output, Logs = logs });
    FirstScreen.Show(host.Game, new PlayerPrefsWrapper(settings));
    host.Run();
    return 0;
}
catch (NoDisplayException e)
{
    return Fail(e.Message, NoDisplay);
}
catch (DirectoryNotFoundException e)
{
    return Fail(e.Message, NoContent);
}

static int Fail(string why, int code)
{
    Console.Error.WriteLine(why);
    return code;
}
