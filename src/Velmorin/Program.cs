using Microsoft.Extensions.Logging;
using Velmorin.Client.Shell;
using Velmorin.Client.Start;
using Velmorin.Engine.Hosts;
using Velmorin.Engine.Net;
using Velmorin.Engine.Storage;
using Velmorin.SharedRules.Util;

// One culture for everything that is written and compared; texts for the player come from the game's own languages.
System.Globalization.CultureInfo.DefaultThreadCurrentCulture = System.Globalization.CultureInfo.InvariantCulture;
System.Globalization.CultureInfo.CurrentCulture = System.Globalization.CultureInfo.InvariantCulture;

const int NoDisplay = 3;
const int BadArguments = 2;

Output output;
switch (args)
{
    case []: output = Output.Auto; break;
    case ["--output", "auto"]: output = Output.Auto; break;
    case ["--output", "gpu"]: output = Output.Gpu; break;
    case ["--output", "cpu"]: output = Output.Processor; break;
    default:
        Console.Error.WriteLine("Usage: Velmorin [--output auto|gpu|cpu]");
        return BadArguments;
}

using var logs = LoggerFactory.Create(static log => log.AddSimpleConsole(static line => line.SingleLine = true));
using var log = LogUtil.WriteTo(logs.CreateLogger("Velmorin"));
try
{
    using var settings = new FileStore(Path.Combine(Device.Current("Velmorin").DataFolder, "settings.json"), logs.CreateLogger<FileStore>());
    using var host = new DesktopHost(new DesktopOptions("Velmorin") { Output = output, Logs = logs });
    FirstScreen.Show(host.Game, new PlayerPrefsWrapper(settings));
    host.Run();
    return 0;
}
catch (NoDisplayException e)
{
    Console.Error.WriteLine(e.Message);
    return NoDisplay;
}
