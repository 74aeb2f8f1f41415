namespace Velmorin.Client.Features;

/// <summary>How a bond is painted. The steps with a plus share the look of the one below them.</summary>
/// <param name="Ribbon">Its lower colour is also that of the bond's name in a text.</param>
public sealed record BondLook(string Heart, Fill Ribbon)
{
    public static BondLook Of(FamilyBond bond) => bond switch
    {
        >= FamilyBond.Forever => Look("bond-forever", 0xF0626A, 0xD30000),
        >= FamilyBond.Loving => Look("bond-loving", 0xFFA04D, 0xCE7100),
        >= FamilyBond.Affectionate => Look("bond-affectionate", 0xC274EA, 0x913DCC),
        >= FamilyBond.Friendly => Look("bond-friendly", 0x6C96EE, 0x3F59BC),
        _ => Look("bond-acquainted", 0x3DBF8A, 0x0C8F5F),
    };

    static BondLook Look(string heart, uint from, uint to) => new(heart, new(Colors.Hex(from), Colors.Hex(to)));
}
