/*
 * Maps a skin's grade onto the fellow rarity scale; grades may share a rarity, and one without an
 * arm here becomes N.
 */
namespace Velmorin.SharedRules;

public static class CharacterSkinUtils
{
    public static FellowRarity ToFellowRarity(this CharacterSkinGrade grade) => grade switch
    {
        CharacterSkinGrade.Nude or CharacterSkinGrade.star3 => FellowRarity.R,
        CharacterSkinGrade.star4 => FellowRarity.SR,
        CharacterSkinGrade.star5 => FellowRarity.SSR,
        CharacterSkinGrade.UR or CharacterSkinGrade.NudeUR => FellowRarity.UR,
        _ => FellowRarity.N,
    };
}
