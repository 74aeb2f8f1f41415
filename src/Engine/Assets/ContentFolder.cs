namespace Velmorin.Engine;

/// <summary>The folder with everything that is shipped beside the code. Names inside it use "/" on every system.</summary>
public sealed class ContentFolder(string root)
{
    const string Mark = "addresses.csv";

    public string Root { get; } = Path.GetFullPath(root);

    /// <summary>The folder "content" beside the program or, in a working copy, in one of the folders above it.</summary>
    public static ContentFolder Find()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
        {
            var folder = Path.Combine(at.FullName, "content");
            if (File.Exists(Path.Combine(folder, Mark))) return new ContentFolder(folder);
        }
        throw new DirectoryNotFoundException("The game's content is missing: there is no folder \"content\" beside the program.");
    }

    public string PathOf(string name) => Path.Combine(Root, name.Replace('/', Path.DirectorySeparatorChar));

    public bool Has(string name) => File.Exists(PathOf(name));

    public string ReadText(string name) => File.ReadAllText(PathOf(name));

    public byte[] ReadBytes(string name) => File.ReadAllBytes(PathOf(name));
}
