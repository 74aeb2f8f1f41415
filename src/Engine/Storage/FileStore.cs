/*
 * Loads float, integer and text values from three sections of a JSON file into the dictionary
 * inherited from MemoryStore, which then answers all reads and writes in memory. Flush writes the
 * whole dictionary back through AtomicFile, but only after a change, and Dispose calls it a last
 * time. A file that cannot be read is moved aside and the store starts empty.
 */
using System.Buffers;
using System.Globalization;
using System.Text.Json;
using Microsoft.Extensions.Logging;

namespace Velmorin.Engine;

/// <summary>
/// A store in one JSON file. Whoever made it disposes it, which brings the last changes to the disk.
/// The first frame needs it, and so it does without the serializer, whose first use takes a fifth of a second.
/// </summary>
public sealed class FileStore : MemoryStore, IDisposable
{
    const string Floats = "Floats", Ints = "Ints", Texts = "Texts";

    readonly string file;
    readonly ILogger logger;

    public FileStore(string file, ILogger logger)
    {
        this.file = file;
        this.logger = logger;
        if (!File.Exists(file)) return;
        try
        {
            using var content = JsonDocument.Parse(File.ReadAllBytes(file));
            // Takes back both forms that Flush writes: a number, or a text such as "NaN" for what
            // JSON cannot hold as a number.
            Read(content, Floats, value => value.ValueKind == JsonValueKind.String
                ? float.Parse(value.GetString()!, CultureInfo.InvariantCulture)
                : value.GetSingle());
            Read(content, Ints, value => value.GetInt32());
            Read(content, Texts, value => value.GetString() ?? throw new JsonException("A text is missing."));
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException or KeyNotFoundException
            or IOException or UnauthorizedAccessException)
        {
            // Sections read before the error are already in the dictionary. Dropping them keeps a
            // half-read file from passing for the whole.
            Values.Clear();
            logger.LogError("The settings in {File} cannot be read ({Reason}). The game starts without them; the file is kept as {Aside}.", file, error.Message, SetAside());
        }
    }

    public override void Flush()
    {
        if (!HasChanged) return;
        var bytes = new ArrayBufferWriter<byte>();
        // The writer must be disposed before the bytes are used, since only then has it handed
        // over all it buffered.
        using (var json = new Utf8JsonWriter(bytes, new JsonWriterOptions { Indented = true }))
        {
            json.WriteStartObject();
            Write<float>(json, Floats, (key, value) =>
            {
                // JSON has no number for infinity.
                if (float.IsFinite(value)) json.WriteNumber(key, value);
                else json.WriteString(key, value.ToString(CultureInfo.InvariantCulture));
            });
            Write<int>(json, Ints, json.WriteNumber);
            Write<string>(json, Texts, json.WriteString);
            json.WriteEndObject();
        }
        AtomicFile.Write(file, bytes.WrittenSpan);
        // Clears the change mark only after the write succeeded; if that throws, the next Flush
        // tries again.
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

    void Read(JsonDocument content, string kind, Func<JsonElement, object> read)
    {
        // Fills the dictionary directly, so loading does not count as a change. A missing section
        // throws, and the constructor then gives up the entire file.
        foreach (var entry in content.RootElement.GetProperty(kind).EnumerateObject()) Values[entry.Name] = read(entry.Value);
    }

    void Write<T>(Utf8JsonWriter json, string kind, Action<string, T> write)
    {
        json.WriteStartObject(kind);
        // Sorted by key, so equal values give the same text whatever order they were set in. The
        // type test leaves each section only its own kind.
        foreach (var key in Values.Keys.Order(StringComparer.Ordinal))
            if (Values[key] is T value) write(key, value);
        json.WriteEndObject();
    }
}
