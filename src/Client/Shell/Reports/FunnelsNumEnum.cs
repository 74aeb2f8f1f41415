namespace Velmorin.Client.Shell;

/// <summary>The steps from the start of the program to the first screen.</summary>
public enum FunnelsNumEnum
{
    Entry = 10,
    MainSceneLoaded = 13,
    ServersInfoLoaded = 15,
    ConfigsLoaded = 30,
    LoadingScreenLoaded = 33,
    ProfileLoaded = 40,
    ServerActivitiesLoaded = 42,
    AssetsLoaded = 45,
    LoadingFinished = 99,
}
