namespace Velmorin.Client.Ui;

/// <summary>A picture that is made aside, while frames go on. Only the one that was asked for last comes: any other would come too late.</summary>
public sealed class MadeAside<T> where T : class, IDisposable
{
    Lifetime wanted = Lifetime.Over;

    public bool IsComing => !wanted.IsOver;

    /// <param name="life">In which it is wanted, if not forgotten before.</param>
    /// <returns>Null for one that comes too late, which is gone already.</returns>
    public async Task<T?> Make(Lifetime life, Func<Lifetime, Task<T?>> how)
    {
        Forget();
        var mine = wanted = life.Nested();
        try
        {
            var made = await how(mine);
            if (!mine.IsOver) return made;
            made?.Dispose();
            return null;
        }
        finally
        {
            mine.End();
        }
    }

    public void Forget() => wanted.End();
}
