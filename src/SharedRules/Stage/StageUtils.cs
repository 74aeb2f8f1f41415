namespace Velmorin.SharedRules;

public static class StageUtils
{
    /// <summary>The ids of scenes, from the stage, the section and a running number.</summary>
    public const string MoveDialogs = "stage_{0}_{1}_{2}";
    public const string BeforeNegotiateDialogs = MoveDialogs + "_before_negotiate";
    public const string AfterNegotiateDialogs = MoveDialogs + "_after_negotiate";

    const int MostDialogsOfStep = 99;

    /// <summary>A place among all stages as players know it: "2-1" is the first section of the second stage.</summary>
    public static string GetStepForUI(ulong value) => value == 0
        ? "0-0"
        : FormattableString.Invariant($"{(value - 1) / 21 + 1}-{(value - 1) % 21 / 4 + 1}");

    /// <summary>The scenes of a place, up to the first number that has none.</summary>
    public static List<DialogueConfigData> GetDialogsForStep(DialogueDataProvider dialogues, string pattern, ulong stageNum, ulong innerId) =>
    [
        .. Enumerable.Range(1, MostDialogsOfStep)
            .Select(number => string.Format(CultureInfo.InvariantCulture, pattern, stageNum, innerId, number))
            .TakeWhile(dialogues.DialogueDatabase.ContainsKey)
            .Select(id => dialogues.DialogueDatabase[id]),
    ];

    /// <summary>The boss and the scenery of the stage where the player stands.</summary>
    public static StageBossesConfigData GetStageConfigData(VelmorinGameProfile profile, RulesHost rules) =>
        GetStageConfigData(profile.Stage.stage_num, profile.Stage.stage_num_loop,
            rules.Config<StageBossesConfigProvider>(profile), rules.Config<StageBossesLoopConfigProvider>(profile));

    /// <summary>The first boss stands in for one that the sheets leave out.</summary>
    public static StageBossesConfigData GetStageConfigData(ulong stageNum, ulong stageNumLoop, StageBossesConfigProvider main,
        StageBossesLoopConfigProvider loop)
    {
        var first = main.stageBosses.GetAt(0).Value;
        if (stageNumLoop > 0) return loop.stageBosses.GetValueOrDefault(GetStageNumberInLoop(stageNumLoop, loop), first);

        return stageNum > main.LastStageNumber ? loop.stageBosses[1] : main.stageBosses.GetValueOrDefault(stageNum, first);
    }

    /// <summary>A round is one shorter than the sheet.</summary>
    public static ulong GetStageNumberInLoop(ulong stageNumLoop, StageBossesLoopConfigProvider loop) =>
        loop.stageBosses.Count > 1 ? stageNumLoop % (ulong)(loop.stageBosses.Count - 1) : loop.stageBosses.Keys.FirstOrDefault();
}
