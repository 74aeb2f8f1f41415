using System.Diagnostics;
using System.Runtime.InteropServices;
using Microsoft.Extensions.Logging.Abstractions;
using SDL;

namespace Velmorin.Engine.Tests;

[Collection("SDL")] // which has one state for the whole process
public class SoundTests
{
    const string Effects = "sounds/sfx/", Music = "sounds/music/";

    static SoundClip Load(string file) => SoundClip.Load(file, TestContent.PathOf(file));

    [Fact]
    public void Silent_sound_keeps_the_time()
    {
        var now = 10.0;
        using var sound = new SilentSound(() => now);
        var source = sound.CreateSource(SoundGroup.Effects);
        source.Play();
        Assert.False(source.IsPlaying);

        source.Clip = Load(Effects + "applause.ogg");
        source.Pitch = 2;
        source.Play();
        now += source.Clip.Length / 2 - 0.01;
        Assert.True(source.IsPlaying);
        now += 0.01;
        Assert.False(source.IsPlaying);

        source.Loop = true;
        source.Play();
        now += 100;
        Assert.True(source.IsPlaying);
        source.Clip = Load(Effects + "applause.ogg"); // the same sound, loaded again
        Assert.True(source.IsPlaying);
        source.Clip = null;
        Assert.False(source.IsPlaying);
        Assert.Equal([Effects + "applause.ogg", Effects + "applause.ogg"], sound.Played);
    }

    [Fact]
    public void Long_clips_are_streamed_and_loop_to_the_same_samples()
    {
        using var reader = Load(Music + "bgm_sailing.ogg").Read();
        var first = new float[5000];
        var again = new float[5000];
        Fill(reader, first);
        var rest = new float[1 << 20];
        while (reader.Read(rest, 0, rest.Length) > 0) { }
        reader.Rewind();
        Fill(reader, again);
        Assert.Equal(first, again);
        Assert.Contains(first, sample => sample != 0);
    }

    [Theory]
    [InlineData(Music + "bgm_sailing.ogg", 3.5)]
    [InlineData(Effects + "applause.ogg", 0.5)]
    public void A_clip_goes_on_from_any_place(string file, double from)
    {
        var clip = Load(file);
        var (all, rest) = (new float[(int)((from + 0.1) * clip.SampleRate) * clip.Channels], new float[2000]);
        using var whole = clip.Read();
        Fill(whole, all);
        using var later = clip.Read(from);
        Fill(later, rest);
        Assert.Equal(all[((int)(from * clip.SampleRate) * clip.Channels)..][..rest.Length], rest);
    }

    [Fact]
    public void Music_goes_on_where_it_was_left_and_finds_every_other_place()
    {
        var clip = Load(Music + "bgm_village.ogg");
        var (all, part) = (new float[(int)(28 * clip.SampleRate) * clip.Channels], new float[9000]);
        using (var whole = clip.Read()) Fill(whole, all);
        // Forwards, back, to the start, and to where the decoder's own search has lost its way.
        foreach (var frame in (int[])[44_100, 48_600, 20_000, 0, 1_223_979])
        {
            using var reader = clip.Read((frame + 0.5) / clip.SampleRate);
            Fill(reader, part);
            Assert.Equal(all[(frame * clip.Channels)..][..part.Length], part);
        }
    }

    [Fact]
    public void Short_clips_keep_their_samples_to_16_bits()
    {
        using var file = new NVorbis.VorbisReader(TestContent.PathOf(Effects + "applause.ogg"));
        using var reader = Load(Effects + "applause.ogg").Read();
        var (original, kept) = (new float[40_000], new float[40_000]);
        Assert.Equal(original.Length, file.ReadSamples(original, 0, original.Length));
        Fill(reader, kept);
        Assert.Equal(original, kept, (a, b) => Math.Abs(a - b) < 1f / short.MaxValue);
    }

    static void Fill(ISampleReader reader, float[] samples)
    {
        for (var filled = 0; filled < samples.Length;) filled += reader.Read(samples, filled, samples.Length - filled);
    }

    [Fact]
    public void Unreadable_sound_says_which() =>
        Assert.Contains("'broken'", Assert.Throws<InvalidDataException>(() => SoundClip.Load("broken", TestContent.PathOf("addresses.csv"))).Message);

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0.5, -6.0206)]
    [InlineData(0.0001, -80)]
    [InlineData(0, -80)]
    public void Volumes_in_decibels(float volume, float decibels)
    {
        Assert.Equal(decibels, Decibels.FromVolume(volume), 1e-3);
        Assert.Equal(decibels == -80 ? 0 : volume, Decibels.ToVolume(decibels), 1e-4);
    }

    [Fact]
    public void Device_plays_mixes_and_ends()
    {
        // SDL's disk driver writes down what would be heard, ten times as fast. Without any pause it would hardly let go of its locks.
        var file = Path.GetTempFileName();
        // A plain hint would lose against SDL_AUDIO_DRIVER in the environment.
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_AUDIO_DRIVER, "disk", SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL3.SDL_SetHint("SDL_AUDIO_DISK_OUTPUT_FILE", file);
        SDL3.SDL_SetHint("SDL_AUDIO_DISK_TIMESCALE", "0.1");
        try
        {
            using (var sound = DesktopSound.Open(NullLogger.Instance, () => 0))
            {
                Assert.IsType<DesktopSound>(sound);
                var effect = sound.CreateSource(SoundGroup.Effects);
                var music = sound.CreateSource(SoundGroup.Music);
                effect.Clip = Load(Effects + "door_bell.ogg");
                music.Clip = Load(Music + "bgm_main.ogg");
                music.Loop = true;
                sound.SetVolume(SoundGroup.Music, Decibels.Silence);
                effect.Play();
                music.Play();
                var limit = Stopwatch.StartNew();
                while (effect.IsPlaying && limit.Elapsed.TotalSeconds < 20) Thread.Sleep(1);
                Assert.False(effect.IsPlaying);
                Assert.True(music.IsPlaying);
                music.Stop();
                Assert.False(music.IsPlaying);
                music.Dispose();
                music.Play(); // a late call is none
            }
            var heard = MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(file)).ToArray();
            var sounding = heard.SkipWhile(sample => sample == 0).Reverse().SkipWhile(sample => sample == 0).Count() / 2 / 48000.0;
            Assert.InRange(sounding, 0.8, 1.1); // the bell alone: the music's group is silent
        }
        finally
        {
            SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DRIVER);
            File.Delete(file);
        }
    }
}
