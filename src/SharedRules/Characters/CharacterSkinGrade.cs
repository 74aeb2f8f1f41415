namespace Velmorin.SharedRules;

public enum CharacterSkinGrade
{
    Base = 0,
    Nude = 1,
    UR = 2,
    NudeUR = 3,
    star1 = 10,
    star2 = 20,
    star3 = 30,
    star4 = 40,
    star5 = 50,
}
