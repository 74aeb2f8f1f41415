namespace Velmorin.Engine.Tests;

static class Garbage
{
    /// <summary>
    /// The bytes that each call leaves behind. The least of several counts: the runtime's own work and other tests'
    /// collections get into a single one.
    /// </summary>
    public static long Of(Action call) => Enumerable.Range(0, 10).Min(_ =>
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        call();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
