namespace Velmorin.LocalServer;

/// <summary>One game, or one server alone, at a time in a data folder. The system gives the lock back however the program ends.</summary>
public static class DataFolderLock
{
    const string FileName = "running.lock";

    /// <exception cref="DataFolderException">Another game has the folder, or nothing can be saved in it.</exception>
    public static IDisposable Take(string folder)
    {
        var file = Path.Combine(folder, FileName);
        try
        {
            Directory.CreateDirectory(folder);
            File.Create(Path.Combine(folder, Path.GetRandomFileName()), 0, FileOptions.DeleteOnClose).Dispose();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new DataFolderException($"The game can't save in the folder {folder}: {error.Message}");
        }
        try
        {
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new DataFolderException($"Velmorin is already running with the folder {folder}.");
        }
    }
}

/// <summary>Its message is meant for the player.</summary>
public sealed class DataFolderException(string message) : Exception(message);
