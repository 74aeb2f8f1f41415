namespace Velmorin.SharedRules;

public enum FellowBuffType
{
    Aptitude = 0,
    Power = 1,
    Negotiation = 2,
}

public enum FamilyBuffType
{
    BlessingPower = 0,
    DateBlessingPoints = 1,
}

public enum BuildingBuffType
{
    Earning = 0,
    HireCost = 1,
    LevelLimit = 2,
}

public enum EmbassyBuffType
{
    GraduationEarning = 0,
    EducationEarning = 1,
    Experience = 2,
}

public enum ArtifactBuffType
{
    LevelLimit = 0,
    AwakeningLevelCap = 1,
}
