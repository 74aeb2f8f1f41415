namespace Velmorin.Benchmarks;

/// <summary>A scene with three people: a frame should take 6 ms while they speak, and none more than 16.</summary>
static class DialogueBenchmark
{
    const string Line = """{"Type":"TextBubble","SelectedCharacter":"WHO","Name":"#speaker_WHO","Message":"#story_2_2_58849"}""";

    const string Entrance = """
        {"Type":"CharacterUpdate","Name":"WHO","VisualName":"WHO_SkeletonData","BubblePreset":"Left","Transition":{"PosAnchor":{"X":COLUMN},
        "PosStart":{"X":-180},"PosTarget":{},"PosTime":0.35,"PosEase":"OutCubic","FadeStart":0,"FadeTarget":1,"FadeTime":0.3}}
        """;

    static readonly (string What, string Effects)[] steps =
    [
        ("a scene opens", """{"Type":"SetBackground","SpriteName":"scene-bar"},""" +
            """{"Type":"Fade","Sequence":[{"Color":"#000"},{"Color":"#0000","Duration":0.6}]},""" +
            $"{Enter("tamsin", "0.22")},{Enter("ilvar", "0.78")},{Say("tamsin")}"),
        ("a third one enters", $"{Enter("kofi", "0.5")},{Say("kofi")}"),
        ("three people, a line is typed", Say("ilvar")),
        ("the camera moves", """{"Type":"PointCamera","CharacterName":"kofi","InterestPoint":"face","Zoom":1.25,"Time":0.9}"""),
        ("and back", """{"Type":"PointCamera","X":0.5,"Y":0.5,"Zoom":1,"Time":0.9}"""),
        ("the stage shakes", """{"Type":"CameraShake","Time":0.9,"Translation":1,"Rotation":0.5,"Frequency":12}"""),
        ("a postcard comes", """{"Type":"FullscreenImage","SpriteName":"card-lake","TweenTime":0.5}"""),
    ];

    public static void Run() => FrameTimes.Report(Play);

    static IEnumerable<(string, double[])> Play(ConfigService sheets)
    {
        using var game = new HeadlessGame(sheets);
        var scene = new DialogueConfigData("benchmark", [.. steps.Select(step => DialogueDataParser.ParseDialogueStep("", $$"""{"Effects":[{{step.Effects}}]}"""))]);
        yield return (steps[0].What, game.Frames(60, () => game.Get<DialogueModule>().ShowDialogueSequence([scene])));

        var window = game.Host.Game.Root.Find<DialogueWindow>()!;
        foreach (var (what, _) in steps[1..])
        {
            window.SceneEffects.ForceFinishCurrentStep();
            yield return (what, game.Frames(60, window.OnNextClick));
        }
    }

    static string Say(string who) => Line.Replace("WHO", who);

    static string Enter(string who, string column) => Entrance.Replace("WHO", who).Replace("COLUMN", column);
}
