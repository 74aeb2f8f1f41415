using Velmorin.SharedRules.Framework;

namespace Velmorin.SharedRules.Profile;

/// <summary>Everything that is stored of one player.</summary>
public sealed class VelmorinGameProfile : UserProfile
{
    public const string DateTimeFormat = "yyyy-MM-dd HH:mm:ss";
    public const string DateTimeFormatShort = "yyyy-MM-dd";

    public string PlayerRedeem = "";
    public string ConfigsHash = "";
    public int RandomSeed;
    public string ServerName = "";
}
