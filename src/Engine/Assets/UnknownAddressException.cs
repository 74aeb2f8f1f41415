namespace Velmorin.Engine;

/// <summary>Something was asked for that the catalogue doesn't know: a slip in a sheet or in the code, no trouble with a file.</summary>
public sealed class UnknownAddressException(string address) : Exception($"There is nothing at the address \"{address}\".")
{
    public string Address { get; } = address;
}
