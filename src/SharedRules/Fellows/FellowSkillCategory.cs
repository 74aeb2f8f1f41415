namespace Velmorin.SharedRules;

public enum FellowSkillCategory
{
    Aptitude = 0,
    AwakenEffect = 1,
    Stella = 2,
    Operation = 3,
    Skin = 4,
}
