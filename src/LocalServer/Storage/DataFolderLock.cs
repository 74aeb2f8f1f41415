namespace Velmorin.LocalServer;

/// <summary>One game, or one server alone, at a time in a data folder. The system gives the lock back however the program ends.</summary>
public static class DataFolderLock
{
    const string FileName = "running.lock";

    /// <summary>Whoever may open the file can lock it.</summary>
    const UnixFileMode UsersAlone = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <exception cref="DataFolderException">Another game has the folder, or nothing can be saved in it.</exception>
    public static IDisposable Take(string folder)
    {
        var file = Path.Combine(folder, FileName);
        try
        {
            Directory.CreateDirectory(folder);
            File.Create(Path.Combine(folder, Path.GetRandomFileName()), 0, FileOptions.DeleteOnClose).Dispose();
            // Earlier versions let all users open it.
            if (!OperatingSystem.IsWindows() && File.Exists(file)) File.SetUnixFileMode(file, UsersAlone);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new DataFolderException($"The game can't save in the folder {folder}: {error.Message}");
        }
        try
        {
            var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.ReadWrite, Share = FileShare.None };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UsersAlone;
            return new FileStream(file, options);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new DataFolderException($"Velmorin is already running with the folder {folder}.");
        }
    }
}

/// <summary>Its message is meant for the player.</summary>
public sealed class DataFolderException(string message) : Exception(message);
