using Microsoft.Extensions.DependencyInjection;
using Velmorin.Client.Shell;
using Velmorin.LocalServer;

namespace Velmorin;

/// <summary>What the arguments for developers do before and at the start.</summary>
public static class DeveloperStart
{
    /// <summary>A sample player never comes into the player's own folder: without a folder, they get a new one.</summary>
    public static Arguments WithSampleFolder(this Arguments arguments)
    {
        if (arguments is not { Sample: not null, Data: null }) return arguments;
        var folder = Directory.CreateTempSubdirectory("velmorin-").FullName;
        Console.WriteLine($"To come back to this player: --data {folder}");
        return arguments with { Data = folder };
    }

    public static void Prepare(Arguments arguments, PlayerPrefsWrapper prefs)
    {
        if (arguments.Forget == "all") new AccountTestUtils(prefs).DeleteAllPrefs();
        if (arguments.Forget == "account") new AccountTestUtils(prefs).DeleteAccount();
        if (arguments.Sample is null) return;

        prefs.SetString(StoredIdentity.LoginIdKey, SamplePlayers.LoginId);
        LocalServerInfoStorage.Remember(SamplePlayers.ServerName, prefs);
    }

    public static void Register(Arguments arguments, IServiceCollection services)
    {
        if (arguments.Stage is { } stage) services.OnLoading<Player>(LoadingStep.Preload, player => new StageInGameTestUtils(player).GoToStage(stage));
    }
}
