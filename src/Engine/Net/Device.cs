using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Win32;

namespace Velmorin.Engine;

/// <summary>What the game knows of the machine that it runs on.</summary>
/// <param name="Id">The same on every start, unlike that of any other machine; <see cref="NoId"/> where there is none.</param>
/// <param name="Language">The system's language, such as "de-DE" or "zh-Hant-TW".</param>
/// <param name="Version">The game's own version, such as "1.1.0".</param>
/// <param name="DataFolder">Where the game keeps the player's files.</param>
public sealed record Device(string Id, string Language, string Version, string DataFolder)
{
    public const string NoId = "n/a";

    const string SecretFile = "device.key";
    const int SecretBytes = 32;

    /// <summary>Known only to whoever may read the player's files, while every user of the machine can work out the <see cref="Id"/>.</summary>
    public string Secret { get; init; } = "";

    /// <summary>This machine, with the place that its system gives to a program of that name.</summary>
    /// <param name="dataFolder">Another place than that. Each one is a device of its own.</param>
    public static Device Current(string program, string? dataFolder = null)
    {
        var folder = FolderOf(program, dataFolder);
        return new(HashedId(program + folder, MachineId()), CultureInfo.CurrentUICulture.Name, GameVersion, folder);
    }

    public static string GameVersion => typeof(Device).Assembly.GetName().Version!.ToString(3);

    /// <summary>The <see cref="DataFolder"/> alone, which is known much sooner than the id.</summary>
    public static string FolderOf(string program, string? dataFolder = null)
    {
        var usual = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.TrimEndingDirectorySeparator(Path.GetFullPath(dataFolder ?? Path.Combine(usual, program)));
    }

    /// <summary>The <see cref="Secret"/> of this data folder, made at its first use. Empty where the disk doesn't let it.</summary>
    public static string SecretOf(string dataFolder)
    {
        var file = Path.Combine(dataFolder, SecretFile);
        try
        {
            var secret = File.Exists(file) ? File.ReadAllBytes(file) : [];
            if (secret.Length != SecretBytes) AtomicFile.Write(file, secret = RandomNumberGenerator.GetBytes(SecretBytes));
            return Convert.ToHexStringLower(secret);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }

    /// <summary>The system's own id stays on the machine: other programs know the player by it.</summary>
    static string HashedId(string program, string? machine) =>
        string.IsNullOrWhiteSpace(machine) ? NoId : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(program + machine.Trim())))[..32];

    static string? MachineId()
    {
        if (OperatingSystem.IsWindows()) return Registry.GetValue(@"HKEY_LOCAL_MACHINE\SOFTWARE\Microsoft\Cryptography", "MachineGuid", null) as string;
        const string file = "/etc/machine-id";
        return File.Exists(file) ? File.ReadAllText(file) : null;
    }
}
