using System.Security.Cryptography;
using System.Text;

namespace Velmorin.SharedRules;

public static class ConfigDataProcessor
{
    /// <summary>One hash for a list of texts, whatever their order. Sorts the given list.</summary>
    public static string ComputeJsonHash(List<string?> texts)
    {
        texts.Sort(string.CompareOrdinal);
        return ComputeJsonHash(string.Join(',', texts));
    }

    public static string ComputeJsonHash(string text) => new Guid(MD5.HashData(Encoding.UTF8.GetBytes(text))).ToString();
}
