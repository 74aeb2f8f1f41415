namespace Velmorin.Playthrough;

public sealed class SceneEffectsTests : PlayedScenes
{
    string Music => Get<SoundManager>().CurrentMusicName;

    [Fact]
    public void The_music_from_before_comes_back_after_every_sequence()
    {
        var before = Music;
        for (var i = 0; i < 2; i++)
        {
            Begun(Dialogues.ShowDialogueSequence(
            [
                Scene("a", "{'Type':'StopMusic'}", "{'Type':'PlayMusic','Name':'bgm_tense'}"),
                Scene("b", "", "{'Type':'PlayMusic','Name':'bgm_tender','StopMusicOnSceneEnd':false}"),
                Scene("c", ""),
            ]));
            foreach (var expected in new[] { before, "bgm_tense", before, "bgm_tender", "bgm_tender" })
            {
                Assert.Equal(expected, Music);
                Next();
            }
            Settle();
            Assert.Equal(before, Music);
        }
    }

    [Fact]
    public void Sounds_that_wait_are_dropped_with_their_step_and_loops_go_on()
    {
        const string loop = "{'Type':'PlayLoopedSound','Name':'ambience_sea'}";
        Play(loop + ",{'Type':'PlaySound','Name':'heart','Delay':1},{'Type':'PlaySound','Name':'door_bell','Delay':1,'StopSoundOnNextStep':false}",
            loop, "{'Type':'StopLoopedSound','Name':'ambience_sea'}");

        Next();
        Wait(1.1);
        Assert.Equal((0, 1, 1), (Playing("heart"), Playing("door_bell"), Playing("ambience_sea")));
        Next();
        Assert.Equal(0, Playing("ambience_sea"));

        int Playing(string name) => Host.Sound.Sources.Count(source => source.IsPlaying && source.Clip?.Name == name);
    }

    [Fact]
    public void Fade_blur_and_eyelids_run_through_their_steps()
    {
        ExpectError("Play: Failed to parse color #12");
        Play("{'Type':'Fade','Sequence':[{'Color':'black','Duration':1,'Ease':'Linear'},{'Color':'#f00'},{'Color':'#00000080','Duration':1}]}," +
            "{'Type':'DynamicBlur','Sequence':[{'Strength':2,'Duration':1,'Ease':'Linear'},{'Duration':1}]}," +
            "{'Type':'EyeBlink','Sequence':[{'Value':0,'Duration':1,'Ease':'Linear'}]},{'Type':'EyeBlink','Color':'#12','Sequence':[{'Value':1}]}");

        Host.Step(29);
        Assert.Equal((new SKColor(128, 0, 0), 5f, 0.5f), Values());
        Wait(0.6);
        Assert.Equal(0, Part<LiveBlur>().Amount);
        Window.SceneEffects.ForceFinishCurrentStep();
        Assert.Equal((new SKColor(0, 0, 0, 128), 0f, 0f), Values());

        (SKColor, float, float) Values() => (Part<DSEFade>().FadeColor, Part<LiveBlur>().Amount, Part<DSEEyeBlink>().Openness);
    }

    [Fact]
    public void A_shake_dies_down_and_a_lasting_one_ends_with_the_dialogue()
    {
        const string strength = "'Translation':1,'Rotation':1,'Frequency':7";
        Play($"{{'Type':'CameraShake','Time':1,{strength}}}", $"{{'Type':'CameraShakePersistent',{strength}}}");

        Assert.Equal([true, false], new[] { MovesAfter(0.3), MovesAfter(1) });
        Next();
        Assert.True(MovesAfter(3));
        Next();
        Assert.False(MovesAfter(0.5));

        bool MovesAfter(double seconds)
        {
            Wait(seconds);
            return !Part<DSECameraShake>().World.IsIdentity;
        }
    }

    [Fact]
    public void A_title_takes_the_place_of_the_one_of_its_name()
    {
        static string Title(string name, string text) => $"{{'Type':'ShowTextPopup','Name':'{name}','Text':'{text}','BlocksDialogue':true}}";
        Play(Title("a", "First") + "," + Title("b", "Other"), Title("a", "%player_name%"), "{'Type':'HideTextPopup','Name':'b'}");

        Next();
        Assert.Equal(("First", false), (Text("DialogueWindow/DSETextPopup_a"), Window.WaitsForTap));
        Wait(0.5);
        Next();
        Wait(0.5);
        Assert.Equal("Wren", Text("DialogueWindow/DSETextPopup_a"));
        Assert.Single(All<DSETextPopupView>());
    }

    [Fact]
    public void A_clip_shows_its_time_and_stays_switched_off_for_later_ones()
    {
        OwnAssets();
        const string clip = "{'Type':'FullscreenImage','SpriteName':'card-lake','VideoName':'v_loading_screen','BlocksDialogue':true";
        Play(clip + ",'ShowVideoProgressBar':true,'StopAfterPlayed':true,'FadeLoopEnds':true}", clip + "}", "{'Type':'FullscreenImage'}");
        var (video, movie) = (Part<DSEVideoView>(), Part<Movie>());

        movie.Play();
        Until(() => !movie.IsPlaying);
        Host.Step();
        Assert.Equal((DSEVideoView.FormatVideoTime(movie.Length), 1f, 1f),
            (((Label)video.Find("progress/counter")!).Text, Part<UISlider>().GetRatio, video.Find("cover")!.Alpha));

        Tap(video.ToggleButton);
        Next();
        Settle();
        Assert.Equal((false, true, true), (video.IsShown, movie.IsPlaying, movie.Loop));
        Assert.Equal(1, Store.GetInt("DSEShowVideoToggle_" + Get<GameProfileProvider>().UserId));
        Next();
        Settle();
        Assert.False(video.ActiveInTree || movie.Source is not null);
    }

    [Fact]
    public void A_clip_from_the_web_that_never_comes_holds_its_step_only_for_a_while()
    {
        ExpectError("The video http://films/slow.webm doesn't load");
        var film = File.ReadAllBytes(SharedContent.Folder.PathOf("movies/v_loading_screen.webp"));
        Network.Intercept = call => call.Address.StartsWith("http://films/") ? new HttpReply(200, film, "") : null;
        const string clip = "{'Type':'FullscreenImage','ForceVideoByUrl':true,'CustomWebVideoDirectoryUrl':'http://films/','BlocksDialogue':true";
        Play(clip + ",'VideoName':'quick'}", clip + ",'VideoName':'slow'}");

        Until(() => Window.WaitsForTap, 1);
        Assert.True(Part<Movie>().IsPlaying);
        Network.Delay = TimeSpan.FromSeconds(8);
        Next();
        Until(() => Window.WaitsForTap, 6);
    }

    [Fact]
    public void A_background_that_comes_late_stays_out_of_the_next_dialogue()
    {
        var arrives = new TaskCompletionSource();
        OwnAssets().Obstacle = address => address == "scene-bar" ? arrives.Task : Task.CompletedTask;
        Begun(Dialogues.ShowDialogueSequence([Scene("a", "{'Type':'SetBackground','SpriteName':'scene-%place%','AddBlurryFrame':true}"), Scene("b", "")],
            variables: new Dictionary<string, string> { ["place"] = "bar" }));
        Settle();
        Assert.Equal("scene-bar_lowres", Part<DSEBackgroundLoader>().Find<Picture>()!.Sprite!.Name);

        Next();
        arrives.SetResult();
        Settle();
        Host.Picture().Dispose();

        Assert.Null(Part<DSEBackgroundLoader>().Find<Picture>());
        Assert.DoesNotContain(All<BlurredPicture>(), blurred => blurred.IsReady);
    }

    [Theory]
    [InlineData(59.9, "0:59")]
    [InlineData(3600, "60:00")]
    [InlineData(-3, "0:00")]
    [InlineData(double.PositiveInfinity, "0:00")]
    public void The_time_of_a_clip(double seconds, string text) => Assert.Equal(text, DSEVideoView.FormatVideoTime(seconds));
}
