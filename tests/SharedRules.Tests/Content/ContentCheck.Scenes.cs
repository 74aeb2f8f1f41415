using System.Text.Json.Nodes;

namespace Velmorin.SharedRules.Tests;

/// <summary>What the steps of a scene name beside texts and pictures: sounds, expressions, presets, people and other steps.</summary>
public sealed partial class ContentCheck
{
    readonly HashSet<string> expressions;

    static HashSet<string> ReadExpressions(string folder)
    {
        var kit = JsonNode.Parse(File.ReadAllBytes(Path.Combine(folder, "figures", "kit.json")))!;
        return [.. kit["expressions"]!.AsObject().Concat(kit["animations"]!.AsObject()).Select(entry => CutAt(entry.Key, '@').Before)];
    }

    void Scenes(Sheet sheet)
    {
        foreach (var rows in sheet.Rows.GroupBy(row => row.Text(DialogueDataProvider.IdKey)))
        {
            var scene = new Scene(rows.Count(), []);
            foreach (var row in rows)
            {
                Read(row, DialogueDataProvider.SceneDataKey, cell =>
                {
                    var step = DialogueSceneStepData.FromJson(cell);
                    step.Effects.ForEach(effect => Effect(effect, scene));
                    Need(step.AutoContinue || !scene.IsCovered, "the step waits for the player behind a fade");
                    BubblePresets(cell);
                });
            }
        }
    }

    void Effect(DialogueSceneEffectData effect, Scene scene)
    {
        switch (effect)
        {
            case DSECharacterDirectorData { Type: DialogueSceneEffectType.CharacterUpdate } character:
                Need(!string.IsNullOrEmpty(character.Name), "a character has no name");
                if (character.VisualName is { Length: > 0 } visual)
                    scene.Cast[character.Name!] = visual;
                scene.NeedOnStage(character.Name);
                Expression(character.Expression);
                Preset(character.TransitionPreset);
                break;
            case DSECharacterDirectorData exit:
                scene.NeedOnStage(exit.Name);
                Preset(exit.TransitionPreset);
                break;
            case DSETextBubbleData { SelectedCharacter.Length: > 0 } line:
                scene.NeedOnStage(line.SelectedCharacter);
                break;
            case DSEPointCameraData camera:
                Need(camera.PresetData.Zoom >= 1, "the camera looks beyond the stage");
                if (camera is { CharacterName.Length: > 0, InterestPoint.Length: > 0 })
                    Point(scene.NeedOnStage(camera.CharacterName), camera.InterestPoint);
                break;
            case DSEChoiceData choice:
                scene.NeedOptions(choice.Choices);
                choice.Choices.ForEach(option => Text(option.MessageKey ?? ""));
                break;
            case DSEVisualChoicesData pick:
                scene.NeedOptions(pick.Choices);
                Need(pick.Choices.DistinctBy(option => option.Id).Count() == pick.Choices.Count, "two options have one id");
                pick.Choices.ForEach(option => Expression(option.Expression));
                pick.Choices.ForEach(option => scene.Cast[option.Id] = option.VisualName ?? "");
                break;
            case DSEGoToData jump:
                scene.NeedStep(jump.StepId);
                break;
            case DSEQteCircleData ring:
                Array.ForEach([ring.MissStep, ring.GoodStep, ring.PerfectStep], step => scene.NeedStep(step - 1));
                Preset(ring.Preset);
                break;
            case DSEAddNextDialogueData next:
                next.DialogueList.ForEach(id => In("Dialogue")(id.Trim()));
                break;
            case DSEAudioPlayerData { Name.Length: > 0 } sound:
                Need(addresses.Contains(sound.Name), $"there is no sound {sound.Name}");
                break;
            case DSEFullscreenImageData { VideoName.Length: > 0, ForceVideoByUrl: false } clip:
                Address(clip.VideoName);
                break;
            case DSEFadeData fade:
                Preset(fade.FadePreset);
                scene.IsCovered = fade.Sequence is [.., { Color: { Length: 4 or 7 } }];
                break;
        }
    }

    void Expression(string? name) =>
        Need(string.IsNullOrEmpty(name) || name.Contains('%') || expressions.Contains(name), $"there is no expression {name}");

    void Point(string visual, string point) => Need(
        sheets["DialogueInterestPoint"].Rows.Any(row => row.Text("visual_name") == visual && row.Text("interest_point") == point),
        $"{visual} has no point {point}");

    /// <summary>The game has no named presets: its scenes carry their own values.</summary>
    static void Preset(string? name) => Need(name is null or "" or "Empty", $"there is no preset {name}");

    /// <summary>The game passes over a misspelt one, so it is looked for in the text.</summary>
    static void BubblePresets(string step)
    {
        foreach (var name in JsonNode.Parse(step)?["Effects"]?.AsArray().Select(effect => (string?)effect!["BubblePreset"]) ?? [])
            Need(name is null || Enum.GetNames<DSETextBubblePreset>().Contains(name), $"there is no bubble preset {name}");
    }

    /// <param name="Cast">The visual of everybody who has entered in the steps so far.</param>
    sealed record Scene(int Steps, Dictionary<string, string> Cast)
    {
        /// <summary>The last fade has ended in a colour that nothing shows through.</summary>
        public bool IsCovered { get; set; }

        public string NeedOnStage(string? key)
        {
            Need(Cast.TryGetValue(key ?? "", out var visual), $"{key} has not entered");
            return visual!;
        }

        public void NeedStep(int? number) => Need(number is null || (number >= 1 && number <= Steps), $"there is no step {number}");

        public void NeedOptions(IReadOnlyList<DSEChoiceOutcome> options)
        {
            Need(options.Count is > 0 and <= DSEChoiceData.MostChoices, $"a choice can't show {options.Count} options");
            foreach (var option in options)
                NeedStep(option.GoToStep);
        }
    }
}
