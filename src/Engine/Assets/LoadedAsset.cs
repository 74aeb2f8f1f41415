using System.Runtime.ExceptionServices;

namespace Velmorin.Engine;

/// <summary>One asset in the cache, with the number of handles that hold it.</summary>
abstract class LoadedAsset(Type type, string address)
{
    public Type Type { get; } = type;

    public string Address { get; } = address;

    public int References { get; set; }

    public bool IsDone { get; protected set; }

    public Exception? Error { get; protected set; }

    /// <summary>Raised once, when the load has ended.</summary>
    public event Action? Arrived;

    public void Fail(Exception error)
    {
        (Error, IsDone) = (error, true);
        Arrived?.Invoke();
    }

    public void ThrowIfFailed()
    {
        if (Error is not null) ExceptionDispatchInfo.Throw(Error);
    }

    protected void RaiseArrived() => Arrived?.Invoke();

    /// <summary>The memory that it takes now, roughly.</summary>
    public abstract long Weigh();

    public abstract void Drop();
}

sealed class LoadedAsset<T>(string address) : LoadedAsset(typeof(T), address) where T : class
{
    Func<T, long>? weigh;

    public T? Result { get; private set; }

    public void Succeed(T result, Func<T, long> bytes)
    {
        (Result, weigh, IsDone) = (result, bytes, true);
        RaiseArrived();
    }

    public override long Weigh() => weigh!(Result!);

    public override void Drop()
    {
        (Result as IDisposable)?.Dispose();
        Result = null;
    }
}
