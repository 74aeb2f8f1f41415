using System.Text;

namespace Velmorin.Engine;

/// <summary>A file as it is: config texts, pose data and whatever another part of the game reads by itself.</summary>
public sealed record FileAsset(string Name, byte[] Bytes)
{
    public string Text => Encoding.UTF8.GetString(Bytes);
}
