using System.Runtime.InteropServices;
using static System.FormattableString;

namespace Velmorin.ContentTool;

/// <summary>
/// Measures what the game sounded like, from a file that SDL's disk driver has written: 32-bit floats, two channels, 48 kHz.
/// Loudness is weighted as the ear does (ITU-R BS.1770), over whole seconds.
/// </summary>
static class RecordingCommand
{
    const int Rate = 48000, Channels = 2;

    /// <summary>Decibels that a second of effects may stand over the music.</summary>
    const double MostOverMusic = 4;

    /// <summary>Softer than this, nothing is heard.</summary>
    const double Silence = -50;

    /// <summary>The two filters of the norm: a head's shadow, and what is too deep to be heard. b0, b1, b2, a1, a2.</summary>
    static readonly double[][] ear =
    [
        [1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585],
        [1, -2, 1, -1.99004745483398, 0.99007225036621],
    ];

    /// <returns>The program's exit code: 1 when something is too loud.</returns>
    public static int Run(string recording, string? music)
    {
        var samples = Read(recording);
        var seconds = Loudness(samples);
        var clipped = samples.Count(sample => Math.Abs(sample) >= 0.999f);
        Console.WriteLine(Invariant($"{seconds.Length} s, peak {Decibels(samples.Max(Math.Abs)):0.0} dB, {clipped} samples at full scale, ") +
            Invariant($"loudest second {seconds.Max():0.0} LUFS, a typical one {Typical(seconds):0.0}"));
        if (music is null) return clipped > 0 ? 1 : 0;

        var level = Typical(Loudness(Read(music)));
        var loud = seconds.Index().Where(second => second.Item > level + MostOverMusic).ToList();
        Console.WriteLine(Invariant($"the music: {level:0.0} LUFS; {loud.Count} seconds stand more than {MostOverMusic} dB over it, the loudest {seconds.Max() - level:0.0}"));
        foreach (var (second, loudness) in loud) Console.WriteLine(Invariant($"  {second / 60}:{second % 60:00}  {loudness - level:0.0} dB over it"));
        return clipped + loud.Count > 0 ? 1 : 0;
    }

    static float[] Read(string file) => MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(file)).ToArray();

    static double[] Loudness(float[] samples)
    {
        var power = new double[samples.Length / (Rate * Channels)];
        for (var channel = 0; channel < Channels; channel++)
        {
            var memory = new double[ear.Length, 2];
            for (var i = 0; i < power.Length * Rate; i++)
            {
                double value = samples[i * Channels + channel];
                for (var filter = 0; filter < ear.Length; filter++)
                {
                    var f = ear[filter];
                    var (input, output) = (value, f[0] * value + memory[filter, 0]);
                    memory[filter, 0] = f[1] * input - f[3] * output + memory[filter, 1];
                    memory[filter, 1] = f[2] * input - f[4] * output;
                    value = output;
                }
                power[i / Rate] += value * value / Rate;
            }
        }
        return Array.ConvertAll(power, p => -0.691 + 10 * Math.Log10(p + 1e-12));
    }

    /// <summary>The median of the seconds in which anything is heard.</summary>
    static double Typical(double[] seconds)
    {
        var heard = seconds.Where(second => second > Silence).Order().ToList();
        return heard.Count == 0 ? Silence : heard[heard.Count / 2];
    }

    static double Decibels(double volume) => 20 * Math.Log10(volume + 1e-12);
}
