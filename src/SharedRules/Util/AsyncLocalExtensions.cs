/*
 * Lends an AsyncLocal a value for a limited scope; nested scopes must be disposed innermost first.
 */
namespace Velmorin.SharedRules;

static class AsyncLocalExtensions
{
    /// <summary>Disposing the result brings back the value from before.</summary>
    public static IDisposable SetUntilDisposed<T>(this AsyncLocal<T> local, T value)
    {
        // Captured before the assignment, or Dispose would restore the new value.
        var restore = new Restore<T>(local, local.Value!);
        local.Value = value;
        return restore;
    }

    sealed class Restore<T>(AsyncLocal<T> local, T before) : IDisposable
    {
        public void Dispose() => local.Value = before;
    }
}
