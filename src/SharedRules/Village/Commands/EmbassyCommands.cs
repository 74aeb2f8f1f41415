namespace Velmorin.SharedRules;

/// <summary>Brings the ambassadors of one date to the embassy.</summary>
public sealed class AddAmbassadorsCommand : CommandDataBase
{
    /// <summary>The language in which they get their names and occupations.</summary>
    public string PlayerLanguage = "";
    public List<AddAmbassadorCommandData> Data = [];
}

public sealed class AddAmbassadorCommandData
{
    public Rarity Rarity;
    public string FamilyId = "";

    /// <summary>Empty to have one drawn.</summary>
    public string Name = "";
    public string Portrait = "";
}

public sealed class EducateAmbassadorsCommand : CommandDataBase
{
    public int SlotId;
}

public sealed class RestoreEnergyCommand : CommandDataBase
{
    public int SlotId;
}

public sealed class RemoveAllAmbassadorsCommand : CommandDataBase;

public sealed class ChangeAmbassadorNameCommand : CommandDataBase
{
    public int Id;
    public string NewName = "";
}

/// <summary>Settles an accepted offer of the union hall.</summary>
public sealed class MakeAmbassadorsPairCommand : CommandDataBase
{
    public int MyAmbassadorId;
    public Guid UnionOfferGuid;
    public string PairInfo = "";
    public string NameUnion = "";
    public string PortraitUnion = "";
}

public sealed class MakeAmbassadorsNoPairCommand : CommandDataBase
{
    public List<int> MyAmbassadorsIds = [];
}
