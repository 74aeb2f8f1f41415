using System.Runtime.ExceptionServices;

namespace Velmorin.Engine;

/// <summary>One asset in the cache, with the number of handles that hold it.</summary>
abstract class LoadedAsset
{
    protected LoadedAsset(Type type, string address)
    {
        (Type, Address) = (type, address);
        Unused = new(this);
    }

    public Type Type { get; }

    public string Address { get; }

    /// <summary>Its place in the list of those that nobody holds; in no list while it is held.</summary>
    public LinkedListNode<LoadedAsset> Unused { get; }

    /// <summary>Nobody has held it since before the last sweep.</summary>
    public bool IsStale { get; set; }

    public int References { get; set; }

    public bool IsDone { get; protected set; }

    public Exception? Error { get; protected set; }

    /// <summary>Memory that it takes, roughly.</summary>
    public long Bytes { get; protected set; }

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

    /// <summary>It may have grown while it was used.</summary>
    public abstract void Weigh();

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

    public override void Weigh() => Bytes = weigh!(Result!);

    public override void Drop()
    {
        (Result as IDisposable)?.Dispose();
        Result = null;
    }
}
