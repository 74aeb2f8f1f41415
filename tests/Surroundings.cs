using System.Runtime.CompilerServices;

namespace Velmorin.Tests;

/// <summary>Keeps away from the tests what differs from machine to machine.</summary>
static class Surroundings
{
    [ModuleInitializer]
    internal static void Clear()
    {
        // As the game does.
        Environment.SetEnvironmentVariable("DOTNET_SYSTEM_GLOBALIZATION_INVARIANT", null);
        // All that the tests ask is on this machine, where a proxy for the way out finds nothing.
        HttpClient.DefaultProxy = new System.Net.WebProxy();
        // With telemetry the test platform first writes into the home folder, and ends where it may not, as in many containers.
        Environment.SetEnvironmentVariable("TESTINGPLATFORM_TELEMETRY_OPTOUT", "1");
    }
}
