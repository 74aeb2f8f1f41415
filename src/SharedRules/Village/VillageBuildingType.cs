namespace Velmorin.SharedRules;

public enum VillageBuildingType
{
    /// <summary>Tapped for gold; raises the income of all other buildings.</summary>
    FishFarm = 0,
    RentalStore = 1,
    AdministrationHall = 2,

    /// <summary>Holds the ambassador slots; has no employee income.</summary>
    Embassy = 3,
    PirateRestaurant = 4,
    HostClub = 5,
    Hotel = 6,
    CruisePort = 7,
    Market = 8,
    Arena = 9,
    Museum = 10,
    BlackMarket = 11,
    Casino = 12,
    MermaidPub = 13,
    WrestlingShow = 14,
    AlchemyLab = 15,
    GlassGarden = 16,
    Cabaret = 17,
    HealingSprings = 18,
}
