namespace Velmorin.SharedRules;

/// <summary>What a gift raises.</summary>
public enum GiftType
{
    Intimacy = 0,
    BlessingPower = 1,
}
