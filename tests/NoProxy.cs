using System.Runtime.CompilerServices;

namespace Velmorin.Tests;

/// <summary>All that the tests ask is on this machine, where a proxy for the way out finds nothing.</summary>
static class NoProxy
{
    [ModuleInitializer]
    internal static void Set() => HttpClient.DefaultProxy = new System.Net.WebProxy();
}
