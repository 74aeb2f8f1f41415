/*
 * Tests of music and sound effects: two music channels that fade into each other, a limited number
 * of effect voices, and volumes kept in the player's settings. Start puts a manager into the tree
 * and runs one frame. Hold, Arrive and Break on the slow assets decide when and how each load
 * ends, so requests can overtake one another. The results are read from the sound host: what is
 * playing now, and the list of everything started so far.
 */
namespace Velmorin.Client.Tests;

public sealed class SoundManagerTests : UiTest
{
    sealed class CountingStore : MemoryStore
    {
        public int Writes { get; private set; }

        /// <summary>
        /// Counts the moments at which settings would reach the disk.
        /// </summary>
        public override void Flush() => Writes++;
    }

    readonly CountingStore store = new();
    readonly PlayerPrefsWrapper prefs;
    readonly SlowAssets assets;

    public SoundManagerTests() => (prefs, assets) = (new(store), new(Game));

    SoundManager Start(string music = "", SfxLibrary? library = null)
    {
        var sound = new SoundManager(prefs, library) { MainMusicKey = music };
        Game.Root.Add(sound);
        Host.Step();
        return sound;
    }

    /// <summary>What the two music channels play, with their volumes.</summary>
    string Music => string.Join(' ', Host.Sound.Sources.Where(s => s.Group == SoundGroup.Music && s.IsPlaying).Select(s => $"{s.Clip!.Name}:{s.Volume:0.00}"));

    /// <summary>
    /// Single also demands that just one channel plays this piece.
    /// </summary>
    double Position(string music) => Host.Sound.Sources.Single(s => s.IsPlaying && s.Clip!.Name == music).Position;

    string[] Effects => [.. Host.Sound.Played.Where(name => !name.StartsWith("bgm"))];

    [Fact]
    public void However_the_loads_end_the_music_asked_for_last_plays()
    {
        var sound = Start("bgm_main");
        assets.Hold("bgm_home", "bgm_arena", "bgm_village", "bgm_tense");
        _ = sound.PlayMusic("bgm_home", 0);
        _ = sound.PlayMusic("bgm_arena", 0);
        // The older request arrives last and must not push out the newer one.
        assets.Arrive("bgm_arena", "bgm_home");
        Assert.Equal("bgm_arena:1.00", Music);

        _ = sound.PlayMusic("bgm_tense", 0);
        assets.Break("bgm_tense");
        // After a failed load the name goes back to the piece that is still playing.
        Assert.Equal(("bgm_arena:1.00", "bgm_arena"), (Music, sound.CurrentMusicName));

        _ = sound.PlayMusic("bgm_village", 0);
        // Stopping also calls off the request under way, so the clip that arrives later stays
        // silent.
        sound.StopMusic(0);
        assets.Arrive("bgm_village");
        Assert.Equal(("", "", false), (Music, sound.CurrentMusicName, sound.IsMusicPlaying()));

        // A clip that arrives after the end of everything.
        assets.Hold("bgm_sailing");
        _ = sound.PlayMusic("bgm_sailing");
        sound.DestroyNow();
        assets.Arrive("bgm_sailing");
        // The clip that came too late is released as well, so no handle is left open.
        Assert.Equal((0, 0), (assets.OpenHandles, Host.Sound.Sources.Count));
    }

    [Fact]
    public async Task Whoever_outlives_the_sound_can_still_ask_for_it()
    {
        var sound = Start("bgm_main");
        var effect = await sound.PlayLoopedSFX("slot_loop");
        sound.DestroyNow();
        // The handle and the manager still answer after the end. Later calls do nothing, and the
        // effect requests below give an empty handle and load nothing that stays.
        Assert.Equal((false, false), (effect.IsActive, sound.IsMusicPlaying()));
        effect.Stop();
        sound.StopMusic();
        await sound.PlayMusic("bgm_home");
        await sound.PreloadAsync(["coin_1"]);
        Assert.Equal(SfxHandle.None, await sound.PlaySFX("coin_1"));
        Assert.Equal(0, assets.OpenHandles);
    }

    [Fact]
    public void Music_fades_over_and_comes_back_without_starting_again()
    {
        var sound = Start("bgm_main");
        Host.StepSeconds(1);
        _ = sound.PlayMusic("bgm_home", fade: 1);
        // Asking again for the piece that is already fading in does not cut the fade short.
        _ = sound.PlayMusic("bgm_home", fade: 0);
        Host.StepSeconds(0.5);
        // Halfway both stand at 0.71, the root of one half, which keeps the loudness even.
        Assert.Equal("bgm_main:0.71 bgm_home:0.71", Music);
        // Turning back halfway leaves only half the fade, so 0.5 seconds are enough. The main
        // piece was never stopped and therefore appears once in the list.
        _ = sound.PlayMusic("bgm_main", fade: 1);
        Host.StepSeconds(0.5);
        Assert.Equal("bgm_main:1.00", Music);
        Assert.Equal(["bgm_main", "bgm_home"], Host.Sound.Played);

        // Afterwards each piece goes on where it stopped, for some minutes.
        Assert.Equal(2, Position("bgm_main"), 0.1);
        _ = sound.PlayMusic("bgm_home", fade: 0);
        Host.Step();
        Assert.Equal(1, Position("bgm_home"), 0.1);
        // 400 seconds are too long for a place to be remembered, so the main piece starts from 0.
        Host.StepSeconds(400);
        _ = sound.PlayMusic("bgm_main", fade: 0);
        Host.Step();
        Assert.Equal(0, Position("bgm_main"), 0.1);

        // With two on the air, the quieter one gives way to a third.
        _ = sound.PlayMusic("bgm_home", fade: 1);
        Host.StepSeconds(0.25);
        // After a quarter of the fade home is at about 0.38 and main at 0.92, so home gives up its
        // channel. A tenth of a second later arena has reached 0.16.
        _ = sound.PlayMusic("bgm_arena", fade: 1);
        Host.StepSeconds(0.1);
        Assert.StartsWith("bgm_main:0.", Music);
        Assert.EndsWith("bgm_arena:0.16", Music);
        sound.StopMusic();
        Host.StepSeconds(0.3);
        Assert.Equal("", Music);
    }

    [Fact]
    public async Task The_oldest_effect_gives_way_one_that_repeats_last()
    {
        var sound = Start();
        var loop = await sound.PlayLoopedSFX("slot_loop");
        var effects = new List<SfxHandle>();
        string[] longOnes = ["applause", "victory", "defeat", "rank_up", "reward_ur", "reward_ssr", "slot_fever", "gulls_1"];
        foreach (var clip in longOnes.Concat(longOnes))
        {
            effects.Add(await sound.PlaySFX(clip));
            Host.Step();
        }
        // There are 16 voices. The loop and 15 effects fill them, so the sixteenth effect takes
        // the voice of the oldest one that does not repeat, although the loop is older.
        Assert.Equal([false, true, true], new[] { effects[0], effects[1], loop }.Select(e => e.IsActive));
        // This handle has lost its voice, and stopping it must not silence the effect that now
        // uses it.
        effects[0].Stop();
        Assert.Equal(16, effects.Count(e => e.IsActive) + 1);

        // Sixteen new loops first take the 15 voices of the effects, and the last one takes that
        // of the oldest loop.
        for (var i = 0; i < 16; i++) await sound.PlayLoopedSFX("ambience_sea", loopDelay: 1);
        Assert.False(loop.IsActive);
        Assert.All(effects, e => Assert.False(e.IsActive));
    }

    [Fact]
    public async Task Many_of_one_kind_are_heard_as_two()
    {
        var sound = Start();
        var first = await sound.PlaySFX("level_up");
        // A second request in the same frame is dropped. After 0.1 seconds the clip may sound
        // again, and a third one ends the first.
        Assert.Equal(SfxHandle.None, await sound.PlaySFX("level_up"));
        Host.StepSeconds(0.1);
        var second = await sound.PlaySFX("level_up");
        Host.StepSeconds(0.1);
        var third = await sound.PlaySFX("level_up");
        Host.StepSeconds(0.1);
        Assert.Equal([false, true, true], new[] { first, second, third }.Select(e => e.IsActive));
        Assert.Equal(3, Effects.Length);

        // What repeats is a place's own, and others may have the same.
        var (sea, again) = (await sound.PlayLoopedSFX("ambience_sea"), await sound.PlayLoopedSFX("ambience_sea"));
        Assert.True(sea.IsActive && again.IsActive);
    }

    [Fact]
    public async Task A_repeated_effect_pauses_until_it_is_stopped()
    {
        var sound = Start();
        var handle = await sound.PlayLoopedSFX("door_bell", loopDelay: 2);
        Host.StepSeconds(2);
        Assert.True(handle.IsActive);
        Host.StepSeconds(4.5);
        // The pause is counted from the end of the clip: starts two seconds apart would make four
        // in these 6.5 seconds.
        Assert.Equal(3, Effects.Length);
        handle.Stop();
        Host.StepSeconds(4);
        Assert.Equal((3, false), (Effects.Length, handle.IsActive));
    }

    [Fact]
    public async Task A_named_effect_varies_and_rests()
    {
        var sound = Start(library: new() { ["coin"] = new("coin_1", "coin_2", "coin_3") { Cooldown = 1 } });
        assets.Hold("coin_1", "coin_2", "coin_3");
        var (first, second) = (sound.PlaySFXByName("coin"), sound.PlaySFXByName("coin"));
        assets.Arrive("coin_1", "coin_2", "coin_3");
        // Both requests wait for their clips, yet the cooldown lets only one of them sound.
        Assert.Single([await first, await second], e => e.IsActive);
        for (var i = 0; i < 20; i++)
        {
            // 1.1 seconds outlast the cooldown of 1, so one request per round is heard: 20, and
            // the one before the loop.
            Host.StepSeconds(1.1);
            await sound.PlaySFXByName("coin");
            Assert.Equal(SfxHandle.None, await sound.PlaySFXByName("coin"));
        }
        Assert.Equal(21, Effects.Length);
        // The second request chose a clip too, so only what follows is compared.
        Assert.All(Effects.Skip(1).Zip(Effects.Skip(2)), pair => Assert.NotEqual(pair.First, pair.Second));
        Assert.Equal(SfxHandle.None, await sound.PlaySFXByName("no such sound"));
    }

    [Fact]
    public void Volumes_are_kept_and_come_back_after_silence()
    {
        // Must be stored before Start, which reads it. 1.7 is cut to 1, and effects without a
        // stored value get 0.8.
        prefs.SetFloat("audio.music.v01", 1.7f);
        var sound = Start();
        Assert.Equal((1f, 0.8f), (sound.GetMusicVolume01(), sound.GetSFXVolume01()));
        sound.SetMusicVolume(0);
        sound.SetSFXVolume(0.5f);
        // Volumes turn into decibels: 0.5 gives 20 * log10(0.5) = -6.02, and 0 gives the floor of
        // -80.
        Assert.Equal((-80, -6.02f), (Host.Sound.GetVolume(SoundGroup.Music), MathF.Round(Host.Sound.GetVolume(SoundGroup.Effects), 2)));
        sound.MuteOrUnmuteAll();
        Host.StepSeconds(1);
        Assert.Equal((0f, 0f), (prefs.GetFloat("audio.music.v01", 1), prefs.GetFloat("audio.sfx.v01", 1)));
        sound.MuteOrUnmuteAll();
        // Unmuting restores each volume as it was before, also the music that was already at 0.
        Assert.Equal((0f, 0.5f), (sound.GetMusicVolume01(), sound.GetSFXVolume01()));

        // Silence that was made by hand has nothing to come back to.
        sound.SetSFXVolume(0);
        prefs.SetFloat("audio.sfx.premute.v01", 0);
        sound.MuteOrUnmuteAll();
        // Both volumes are 0, so the call unmutes, and with no earlier level above 0 both take the
        // default of 0.8.
        Assert.Equal((0.8f, 0.8f), (sound.GetMusicVolume01(), sound.GetSFXVolume01()));
    }

    [Fact]
    public async Task A_node_has_its_own_sound_wherever_the_manager_is()
    {
        using var log = RecordingLog.Start();
        var player = new SfxPlayer(Game.Root, "heart");
        Assert.Equal(SfxHandle.None, await player.Play());
        Assert.Equal("[SfxPlayer] Play: SoundManager is not initialized", Assert.Single(log.Lines));
        // The player looks for the manager on each Play, so one that is added later is found.
        Start();
        Assert.True((await player.Play()).IsActive);
        player.SfxName = "";
        Assert.Equal(SfxHandle.None, await player.Play());
        Assert.Equal(["heart"], Effects);
    }

    [Fact]
    public void A_dragged_slider_is_stored_once_and_its_last_value_never_lost()
    {
        var sound = Start();
        for (var i = 1; i <= 60; i++)
        {
            sound.SetMusicVolume(i / 100f);
            Host.Step();
        }
        // Each change puts the write off, so a drag costs a single one after it rests.
        Assert.Equal(0, store.Writes);
        Host.StepSeconds(0.5);
        Assert.Equal((1, 0.6f), (store.Writes, store.GetFloat("audio.music.v01")));
        sound.SetSFXVolume(0.3f);
        // Destroying the manager writes at once what was still waiting.
        sound.DestroyNow();
        Assert.Equal((2, 0.3f), (store.Writes, store.GetFloat("audio.sfx.v01")));
    }

    [Fact]
    public void Every_tap_clicks_once_in_a_frame_and_a_control_adds_its_own_sound()
    {
        Start();
        var tab = new UIButton { ClickSound = "ui_tab" }.AtCenter(0, 0, 100, 100);
        tab.SetOnClickAction(() => { });
        Game.Root.Add(tab);
        Host.Step();
        Game.Input.PointerPressed(new(10, 10), finger: 1);
        // Two fingers in the same frame make one click.
        Game.Input.PointerPressed(new(50, 10), finger: 2);
        Host.Step(5);
        Assert.Equal(["UI/Click"], Effects);
        Host.Tap(tab);
        // The tap adds two sounds, the button's own first and the general click after it.
        Assert.Equal(["UI/Click", "ui_tab", "UI/Click"], Effects);
    }
}
