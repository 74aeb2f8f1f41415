namespace Velmorin.Engine;

/// <summary>One reference to a loaded or loading asset. The default value is the empty handle.</summary>
public readonly record struct AssetHandle<T> where T : class
{
    readonly AssetReference<T>? reference;

    internal AssetHandle(AssetReference<T> reference) => this.reference = reference;

    public bool IsEmpty => reference is null;

    /// <summary>True until it is released.</summary>
    public bool IsValid => reference is { Released: false };

    /// <summary>True when the load has ended, well or badly.</summary>
    public bool IsDone => reference is { Asset.IsDone: true };

    public bool Succeeded => Result is not null;

    /// <summary>The asset, once it is there.</summary>
    public T? Result => IsValid ? reference!.Asset.Result : null;

    /// <summary>
    /// Waits for the asset. False when the token was cancelled or the handle released meanwhile: then nothing may be shown.
    /// An address that the catalogue doesn't know ends it with <see cref="UnknownAddressException"/>.
    /// </summary>
    public Task<bool> Wait(CancellationToken token = default) => reference?.Wait(token) ?? Task.FromResult(false);

    /// <summary>Gives the reference back. Doing it again changes nothing.</summary>
    public void Release() => reference?.Release();
}
