namespace Velmorin.Engine.Tests;

/// <summary>Finds the files of this repository from wherever the tests run.</summary>
static class Repository
{
    static readonly string Root = FindRoot();

    public static string Path(string relative) => System.IO.Path.Combine(Root, relative);

    static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(System.IO.Path.Combine(folder, "Velmorin.slnx"))) folder = System.IO.Path.GetDirectoryName(folder)!;
        return folder;
    }
}
