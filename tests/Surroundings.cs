using System.Runtime.CompilerServices;

namespace Velmorin.Tests;

/// <summary>Takes away what a user has set for other programs.</summary>
static class Surroundings
{
    [ModuleInitializer]
    internal static void Clear()
    {
        // As the game does.
        Environment.SetEnvironmentVariable("DOTNET_SYSTEM_GLOBALIZATION_INVARIANT", null);
        // All that the tests ask is on this machine, where a proxy for the way out finds nothing.
        HttpClient.DefaultProxy = new System.Net.WebProxy();
    }
}
