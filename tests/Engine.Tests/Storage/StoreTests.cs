using Microsoft.Extensions.Logging.Abstractions;

namespace Velmorin.Engine.Tests;

public sealed class StoreTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    string File => Path.Combine(folder, "deeper", "store.json");

    FileStore Open() => new(File, NullLogger.Instance);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Values_come_back_in_their_kind()
    {
        var store = Open();
        store.SetFloat("volume", 0.1f);
        store.SetInt("step", int.MinValue);
        store.SetString("name", "Ćma 日\n\"");
        store.SetInt("changed", 1);
        store.SetString("changed", "one");
        store.SetInt("gone", 1);
        store.Delete("gone");
        store.Flush();

        var again = Open();
        Assert.Equal((0.1f, int.MinValue, "Ćma 日\n\"", "one"), (again.GetFloat("volume"), again.GetInt("step"), again.GetString("name"), again.GetString("changed")));
        Assert.Null(again.GetInt("changed"));
        Assert.Null(again.GetInt("name"));
        Assert.Null(again.GetFloat("step"));
        Assert.False(again.Has("gone"));
        again.DeleteAll();
        Assert.True(Open().Has("name"));
        again.Dispose();
        Assert.False(Open().Has("name"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{}")]
    [InlineData("{ \"Floats\": { \"a\": 1")]
    [InlineData("{ \"Floats\": {}, \"Ints\": { \"a\": \"x\" }, \"Texts\": {} }")]
    [InlineData("{ \"Floats\": {}, \"Ints\": null, \"Texts\": {} }")]
    public void Damaged_file_is_set_aside(string content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(File)!);
        System.IO.File.WriteAllText(File, content);
        using (var store = Open())
        {
            Assert.False(store.Has("a"));
            store.SetInt("b", 2);
        }
        Assert.Equal(2, Open().GetInt("b"));
        var aside = Assert.Single(Directory.GetFiles(Path.GetDirectoryName(File)!, "*damaged*"));
        Assert.Equal(content, System.IO.File.ReadAllText(aside));
    }
}
