/*
 * Plays the scenes of the dialogue database one after another in the same host and checks them at
 * every turn. The test first looks a scene's pictures up in the address sheet, then hands the
 * scene to Run up to three times: played on, played on with last: true if it branches, and
 * skipped. Run acts until the sequence completes, then checks the triggers, the music, the window
 * and the sounds. The runs share that window and sound, so what one scene leaves behind can show
 * up in the next.
 */
namespace Velmorin.Playthrough;

public sealed class AllScenesTests : PlayedScenes
{
    [Fact]
    public void Every_scene_plays_to_its_end_and_leaves_nothing_behind()
    {
        Host.FrameTime = 0.1;
        var sound = Get<SoundManager>();
        var catalogue = Sheet.Load(SharedContent.Folder.Root, "addresses").Rows.ToDictionary(row => row.Text("address"));
        // Read before the first scene, so that all runs are held to the same music.
        var music = sound.CurrentMusicName;

        // Scenes of one place follow each other, so that its picture is read once.
        foreach (var scene in Get<DialogueDataProvider>().DialogueDatabase.Values.OrderBy(scene => PicturesOf(scene).FirstOrDefault()))
        {
            Assert.All(PicturesOf(scene), picture => Assert.True(IsDrawn(picture), picture));
            var branches = EffectsOf(scene).Any(effect => effect is DSEChoiceData or DSEVisualChoicesData or DSEQteCircleData);
            Run(scene, () => PlayOn());
            if (branches) Run(scene, () => PlayOn(last: true));
            // Skipped, the question for the name would only be asked again.
            if (scene.Id != "ask_name") Run(scene, () => Window.OnSkip());
        }

        // "street.webp under crowd" is a file and the address of what lies over it.
        bool IsDrawn(string address) => catalogue[address].Text("source").Split(" under ") is [var file, .. var over] &&
            File.Exists(SharedContent.Folder.PathOf(file)) && over.All(IsDrawn);

        void Run(DialogueConfigData scene, Action act)
        {
            var sequence = Begun(Dialogues.ShowDialogueSequence(scene.Id, variables: RepeatedDate));
            for (var frames = 0; !sequence.IsCompleted; frames++)
            {
                // The count is of calls to act: a scene may take 600 of them, and if it is still
                // open after that, this fails with its step instead of looping for ever.
                Assert.True(frames < 600, $"{scene.Id} hangs at step {StepNumber}");
                Assert.DoesNotMatch(@"#\w|%\w+%", Line + Bubble.Speaker);
                Assert.All(All<Label>(), label => Assert.True(label.PreferredHeight <= label.Size.Y + 1, $"{scene.Id}: too long: {label.Text}"));
                Assert.All(Director.CurrentCharacters.Values, character => Assert.NotNull(character.Find<Figure>()?.Data));
                // Sorted from left to right and paired with their right neighbours: 0.2, 0.5, 0.8
                // gives gaps of 0.3 and 0.3. Nobody or one person gives no pair and passes.
                var columns = Director.CurrentCharacters.Values.Where(character => character.DataId is null).Select(character => character.AnchorMin.X).Order();
                Assert.True(columns.Zip(columns.Skip(1)).All(pair => pair.Second - pair.First > 0.2f), $"{scene.Id}, step {StepNumber}: one stands in another");
                act();
            }
            Until(() => !IsShown<DialogueWindow>());
            Assert.Equal(["Started_" + scene.Id, "Finished_" + scene.Id], Triggers.TakeLast(2));
            Assert.Equal(music, sound.CurrentMusicName);
            Assert.DoesNotContain(Window.Tree(), node => node is DSECharacter or DSETextPopupView or Picture { Sprite: not null });
            // Only the town's own sea is left.
            Assert.Single(Host.Sound.Sources, source => source is { IsPlaying: true, Clip.Name: "ambience_sea" });
        }
    }

    [Fact]
    public void The_question_for_the_name_offers_no_skip()
    {
        var sequence = Begun(Dialogues.ShowDialogueSequence("ask_name"));
        Wait(0.5);
        Host.Press(Key.S);
        Wait(0.5);

        Assert.False(sequence.IsCompleted);
        Assert.DoesNotContain(All<UIButton>(), button => button.Name == "SkipButton");
    }

    static IEnumerable<DialogueSceneEffectData> EffectsOf(DialogueConfigData scene) => scene.DialogSteps.SelectMany(step => step.SceneStepData.Effects);

    /// <summary>
    /// Effects without a sprite give null, which OfType drops. An address with a % is no fixed
    /// name, so the catalogue could not be asked for it.
    /// </summary>
    static IEnumerable<string> PicturesOf(DialogueConfigData scene) => EffectsOf(scene)
        .Select(effect => (effect as DSEBackgroundLoaderData)?.SpriteName ?? (effect as DSEFullscreenImageData)?.SpriteName)
        .OfType<string>().Where(address => !address.Contains('%'));
}
