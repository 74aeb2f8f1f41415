using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Microsoft.Extensions.Logging;
using SDL;
using static SDL.SDL3;

namespace Velmorin.Engine;

/// <summary>
/// Sound through the machine's default device. Samples are read and mixed on the device's own thread, so a long frame
/// never interrupts the music.
/// </summary>
public sealed unsafe class DesktopSound : ISound
{
    /// <summary>Music and a great moment together stay below full scale, also at the highest volumes.</summary>
    const float Headroom = 0.7f;

    /// <summary>Seconds in which everything fades when the window goes out of sight.</summary>
    const float SightFade = 0.4f;

    /// <summary>Seconds that a stopped sound still has: cut off in the middle of a wave it would crack.</summary>
    const double StopFade = 0.01;

    /// <summary>The device needs so long for what it has been given.</summary>
    const uint LastWordsMilliseconds = 40;

    readonly SDL_AudioDeviceID device;
    readonly float[] factors = [1, 1];
    readonly float[] volumes = new float[2];
    readonly List<Source> sources = [];
    /// <summary>Streams without a source, in which the end of the last sound may still be on its way out.</summary>
    readonly Queue<IntPtr> lastWords = [];
    volatile bool isHeard = true;

    DesktopSound(SDL_AudioDeviceID device)
    {
        this.device = device;
        SDL_SetAudioDeviceGain(device, Headroom);
    }

    public bool IsHeard
    {
        get => isHeard;
        set => isHeard = value;
    }

    /// <summary>Opens the default device. Without one everything runs as usual, only unheard.</summary>
    /// <param name="realTime">Real seconds, for the machine that lacks even the pretended device.</param>
    public static ISound Open(ILogger logger, Func<double> realTime)
    {
        if (TryOpen(out var reason) is { } sound) return sound;
        logger.LogInformation("No sound device, the game stays silent: {Reason}", reason);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy");
        return TryOpen(out _) ?? (ISound)new SilentSound(realTime);
    }

    public ISoundSource CreateSource(SoundGroup group)
    {
        var source = new Source(this, group);
        sources.Add(source);
        return source;
    }

    public float GetVolume(SoundGroup group) => volumes[(int)group];

    public void SetVolume(SoundGroup group, float decibels)
    {
        volumes[(int)group] = decibels;
        Volatile.Write(ref factors[(int)group], Decibels.ToVolume(decibels));
    }

    public void Dispose()
    {
        foreach (var source in sources.ToArray()) source.Dispose();
        if (lastWords.Count > 0) SDL_Delay(LastWordsMilliseconds);
        while (lastWords.TryDequeue(out var stream)) SDL_DestroyAudioStream((SDL_AudioStream*)stream);
        SDL_CloseAudioDevice(device);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <param name="reason">Why there is none.</param>
    static DesktopSound? TryOpen(out string? reason)
    {
        if (OperatingSystem.IsLinux()) QuietenAlsa();
        var wanted = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = 48000 };
        var device = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) ? SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &wanted) : 0;
        // Whatever comes next, such as shutting the sound system, forgets it.
        reason = SDL_GetError();
        if (device != 0) return new DesktopSound(device);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return null;
    }

    /// <summary>On a machine without a sound card ALSA would write a page about it to the console.</summary>
    static void QuietenAlsa()
    {
        try
        {
            snd_lib_error_set_handler(&Ignore);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Sound comes another way here.
        }
    }

    [DllImport("libasound.so.2")]
    static extern int snd_lib_error_set_handler(delegate* unmanaged<void> handler);

    [UnmanagedCallersOnly]
    static void Ignore()
    {
    }

    sealed class Source : ISoundSource
    {
        readonly DesktopSound sound;
        SDL_AudioStream* stream;
        readonly GCHandle self;
        readonly float[] buffer = new float[4096];
        SoundClip? clip;
        float volume = 1, pitch = 1;
        bool loop;

        // Shared with the device's thread: touched only while the stream is locked.
        ISampleReader? reader;
        float factor;
        // Its part in the fade of everything: 1 while the window is in sight.
        float sight = 1;
        double start;
        long samplesRead;
        bool ended;
        // Read without the lock: the game asks in every frame, and must never wait for the device.
        volatile bool playing;

        public Source(DesktopSound sound, SoundGroup group)
        {
            this.sound = sound;
            Group = group;
            var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = 44100 };
            stream = SDL_CreateAudioStream(&format, null);
            self = GCHandle.Alloc(this);
            SDL_SetAudioStreamGetCallback(stream, &OnMoreWanted, GCHandle.ToIntPtr(self));
            SDL_BindAudioStream(sound.device, stream);
        }

        public SoundGroup Group { get; }

        public SoundClip? Clip
        {
            get => clip;
            set
            {
                if (clip != value) Stop();
                clip = value;
            }
        }

        public float Volume
        {
            get => volume;
            set => Volatile.Write(ref volume, Math.Clamp(value, 0, 1));
        }

        public float Pitch
        {
            get => pitch;
            set
            {
                pitch = value;
                SDL_SetAudioStreamFrequencyRatio(stream, Math.Clamp(value, 0.01f, 100));
            }
        }

        public bool Loop
        {
            get => loop;
            set => Volatile.Write(ref loop, value);
        }

        public bool IsPlaying => playing;

        public double Position =>
            clip is null ? 0 : (start + (double)Volatile.Read(ref samplesRead) / clip.Channels / clip.SampleRate) % clip.Length;

        float WantedFactor => Volatile.Read(ref volume) * Volatile.Read(ref sound.factors[(int)Group]);

        public void Play(double from = 0)
        {
            if (clip is null || stream is null) return;
            var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = clip.Channels, freq = clip.SampleRate };
            var fresh = clip.Read(from);
            SDL_LockAudioStream(stream);
            Stop();
            SDL_SetAudioStreamFormat(stream, &format, null);
            reader = fresh;
            (start, samplesRead) = (from, 0);
            (factor, sight) = (WantedFactor, sound.isHeard ? 1 : 0);
            ended = false;
            playing = true;
            SDL_UnlockAudioStream(stream);
        }

        public void Stop()
        {
            SDL_LockAudioStream(stream);
            // What has not begun or is at its end leaves nothing to fade.
            if (reader is not null && samplesRead > 0 && !ended) FadeAway(reader);
            reader?.Dispose();
            reader = null;
            playing = false;
            SDL_UnlockAudioStream(stream);
        }

        /// <summary>A last piece of the sound, down to silence. What is played next follows it.</summary>
        void FadeAway(ISampleReader sounding)
        {
            var read = sounding.Read(buffer, 0, (int)(StopFade * clip!.SampleRate) * clip.Channels);
            if (read == 0) return;
            Scale(buffer.AsSpan(0, read), 0);
            Put(read);
            SDL_FlushAudioStream(stream);
        }

        public void Dispose()
        {
            if (!sound.sources.Remove(this)) return;
            Stop();
            SDL_SetAudioStreamGetCallback(stream, null, 0);
            while (sound.lastWords.TryPeek(out var old) && SDL_GetAudioStreamAvailable((SDL_AudioStream*)old) == 0)
                SDL_DestroyAudioStream((SDL_AudioStream*)sound.lastWords.Dequeue());
            sound.lastWords.Enqueue((IntPtr)stream);
            // SDL takes this for no stream, and a late call for nothing.
            stream = null;
            self.Free();
        }

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        static void OnMoreWanted(IntPtr user, SDL_AudioStream* stream, int missingBytes, int totalBytes)
        {
            var source = (Source)GCHandle.FromIntPtr(user).Target!;
            try
            {
                source.Feed(missingBytes / sizeof(float));
            }
            catch
            {
                // An exception must not leave through native code: a sound that cannot be read on ends here.
                source.ended = true;
            }
        }

        void Feed(int missing)
        {
            // All sounds would wait with it, and with them the game.
            if (reader is not { IsReady: true }) return;
            if (ended && SDL_GetAudioStreamAvailable(stream) == 0) playing = false;
            var rewound = false;
            while (missing > 0 && !ended)
            {
                var read = reader.Read(buffer, 0, Math.Min(missing + missing % clip!.Channels, buffer.Length));
                if (read > 0)
                {
                    rewound = false;
                    Volatile.Write(ref samplesRead, samplesRead + read);
                    var fade = read / (SightFade * clip.SampleRate * clip.Channels);
                    sight = Math.Clamp(sight + (sound.isHeard ? fade : -fade), 0, 1);
                    Scale(buffer.AsSpan(0, read), WantedFactor * sight);
                    Put(read);
                    missing -= read;
                }
                else if (Volatile.Read(ref loop) && !rewound)
                {
                    reader.Rewind();
                    rewound = true;
                }
                else
                {
                    ended = true;
                    // Without this the last samples would be held back.
                    SDL_FlushAudioStream(stream);
                }
            }
        }

        void Put(int count)
        {
            fixed (float* data = buffer) SDL_PutAudioStreamData(stream, (IntPtr)data, count * sizeof(float));
        }

        /// <summary>Glides to the wanted volume: a step would be heard as a click.</summary>
        void Scale(Span<float> samples, float wanted)
        {
            var step = (wanted - factor) / samples.Length;
            foreach (ref var sample in samples) sample *= factor += step;
        }
    }
}
