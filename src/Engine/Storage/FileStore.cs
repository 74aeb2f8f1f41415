using System.Text.Json;
using System.Text.Json.Serialization;
using Microsoft.Extensions.Logging;

namespace Velmorin.Engine;

/// <summary>A store in one JSON file. Whoever made it disposes it, which brings the last changes to the disk.</summary>
public sealed class FileStore : MemoryStore, IDisposable
{
    static readonly JsonSerializerOptions Json = new()
    {
        WriteIndented = true,
        RespectNullableAnnotations = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    readonly string file;
    readonly ILogger logger;

    public FileStore(string file, ILogger logger)
    {
        this.file = file;
        this.logger = logger;
        if (!File.Exists(file)) return;
        try
        {
            var content = JsonSerializer.Deserialize<Content>(File.ReadAllBytes(file), Json) ?? throw new JsonException("The file is empty.");
            foreach (var (key, value) in content.Floats) Values[key] = value;
            foreach (var (key, value) in content.Ints) Values[key] = value;
            foreach (var (key, value) in content.Texts) Values[key] = value ?? throw new JsonException($"'{key}' has no text.");
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Values.Clear();
            logger.LogError("The settings in {File} cannot be read ({Reason}). The game starts without them; the file is kept as {Aside}.", file, error.Message, SetAside());
        }
    }

    public override void Flush()
    {
        if (!HasChanged) return;
        AtomicFile.Write(file, JsonSerializer.SerializeToUtf8Bytes(new Content(Of<float>(), Of<int>(), Of<string>()), Json));
        base.Flush();
    }

    public void Dispose()
    {
        try
        {
            Flush();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            logger.LogError("The last settings could not be saved: {Reason}", error.Message);
        }
    }

    string SetAside()
    {
        var aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
        try
        {
            File.Move(file, aside, overwrite: true);
            return aside;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Where it can't be moved, no later save replaces it either.
            return file;
        }
    }

    SortedDictionary<string, T> Of<T>()
    {
        var result = new SortedDictionary<string, T>(StringComparer.Ordinal);
        foreach (var (key, value) in Values)
            if (value is T own) result[key] = own;
        return result;
    }

    sealed record Content(
        [property: JsonRequired] SortedDictionary<string, float> Floats,
        [property: JsonRequired] SortedDictionary<string, int> Ints,
        [property: JsonRequired] SortedDictionary<string, string> Texts);
}
