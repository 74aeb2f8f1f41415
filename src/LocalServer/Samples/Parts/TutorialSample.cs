namespace Velmorin.LocalServer;

/// <summary>
/// The veteran has seen everything. After the first hour it is the first steps, the scenes that were reached and the lessons of what was tried.
/// </summary>
sealed class TutorialSample(SampleLife life) : SamplePart(life)
{
    const string Scenes = "scenes", SeenMark = "seen_";

    /// <summary>Whoever has done this has been in the lesson's window.</summary>
    static readonly (string Lesson, string Deed, string Amount)[] lessons =
    [
        ("t_boss", "complete_stage_total", "2-1"),
        ("t_roaming", "roaming_sum_total", "1"),
        ("t_embassy", "embassy_train_ambassadors_total", "1"),
        ("t_pvp", "pvp_complete_fight_total", "1"),
        ("t_fountain", "gacha_count_total", "1"),
    ];

    /// <summary>What was reached depends on all other parts.</summary>
    public override int Order => int.MaxValue;

    public override void Today()
    {
        var tutorials = Config<TutorialConfigDataProvider>().Tutorials;
        Complete("intro");
        foreach (var id in tutorials.Keys.Where(id => Life.IsVeteran || (id.StartsWith(SeenMark, StringComparison.Ordinal) && IsDue(id)))) Complete(id);
        foreach (var lesson in lessons.Where(lesson => !Life.IsVeteran && IsOpen(new BinaryQuest(lesson.Deed, lesson.Amount, "")))) Complete(lesson.Lesson);
        var last = Config<Constants>().main_tutorial_final_id;
        if (!IsOpen(tutorials[last].BinaryUnlock)) return;
        Complete(last);
        Life.Do(new TutorialSetMainTutorCompletedCommand { Completed = true });
    }

    /// <summary>The first node of the scenes has an exit for each, open while it is reached and not seen.</summary>
    bool IsDue(string mark) => RulesJson.Read<List<Exit>>(Config<TutorialNodeConfigDataProvider>().Nodes[Scenes].Data[0].NextNodesJson)!
        .Any(exit => exit.Condition?.Unlock is { Modulation: { } names } unlock && names.Split(',')[0] == mark && IsOpen(unlock.ToQuest()));

    bool IsOpen(BinaryQuest condition) => condition.IsUnlocked(Profile, Rules.QuestProgressController);

    void Complete(string id) => Life.Do(new TutorialSaveProgressCommand { Id = id, Progress = new(IsCompleted: true, NodeId: 0) });

    sealed record Exit(Condition? Condition);

    sealed record Condition(BinaryUnlockData? Unlock);
}
