namespace Velmorin.SharedRules;

/// <summary>Their modulation is "fellow/tamsin/festive" or "family/amara/festive".</summary>
static class SkinConditions
{
    const string Format = "characterType/id/skinId", Example = "fellow/tamsin/festive";

    public static void AddTo(ConditionTypes types)
    {
        types.Count("skin_level_total", condition =>
        {
            if (condition.HasModulation) return FindSkin(condition) is var (kind, skin) ? (ulong)Level(condition, kind, skin) : null;
            var fellows = condition.Profile.Fellows.Collection?.Select(fellow => ("fellow", fellow.Id)) ?? [];
            var members = condition.Profile.Family.Collection?.Select(member => ("family", member.Id)) ?? [];
            return (ulong)fellows.Concat(members)
                .Sum(character => Skins(condition, character.Item1, character.Id).Sum(skin => Level(condition, character.Item1, skin)));
        });
        types.Add("seen_skin_total", condition =>
        {
            if (!condition.HasModulation)
            {
                condition.Fault($"seen_skin_total works only with modulation. Format should be {Format}, e.g. {Example}");
                return condition.State(0, condition.Value);
            }
            if (condition.Modulation.Split('/', 3) is ["fellow" or "family", _, _] and var parts &&
                condition.Profile.Statistic.SeenSkins.Intersect([string.Join('_', parts), $"{parts[0]}skin_{parts[1]}_{parts[2]}"]).Any())
            {
                return condition.State(1, 1);
            }
            return FindSkin(condition) is var (kind, skin)
                ? condition.State(OwnedLevel(condition, kind, skin) is null ? 0UL : 1, condition.Value)
                : ConditionTypes.Never(condition);
        });
    }

    /// <summary>Null when there is no such skin.</summary>
    static (string Kind, CharacterSkinData Skin)? FindSkin(Condition condition)
    {
        if (condition.Parts(Format, Example) is not [var kind, var id, var skinId]) return null;
        if (kind is not ("fellow" or "family"))
        {
            condition.Fault($"invalid character type \"{kind}\" for {condition.Type}: \"{condition.Modulation}\". " +
                "Character type should be \"fellow\" or \"family\"");
            return null;
        }
        return Skins(condition, kind, id).FirstOrDefault(skin => skin.SkinId == skinId) is { } found ? (kind, found) : null;
    }

    static IEnumerable<CharacterSkinData> Skins(Condition condition, string kind, string characterId) => kind == "fellow"
        ? condition.Config<FellowSkinsDataProvider>().GetSkins(characterId)?.Values ?? Enumerable.Empty<CharacterSkinData>()
        : condition.Config<FamilySkinsDataProvider>().GetSkins(characterId)?.Values ?? Enumerable.Empty<CharacterSkinData>();

    /// <summary>A skin that is unlocked by a condition has its first level without being owned.</summary>
    static int Level(Condition condition, string kind, CharacterSkinData skin) => OwnedLevel(condition, kind, skin)
        ?? (skin.IsUnlocked(condition.Profile, condition.Rules.QuestProgressController) ? 1 : 0);

    static int? OwnedLevel(Condition condition, string kind, CharacterSkinData skin) => kind == "fellow"
        ? condition.Profile.Fellows.OwnedSkins?.GetValueOrDefault(skin.CharacterId)?.GetValueOrDefault(skin.SkinId)?.Level
        : condition.Profile.Family.OwnedSkins?.GetValueOrDefault(skin.CharacterId)?.GetValueOrDefault(skin.SkinId)?.Level;
}
