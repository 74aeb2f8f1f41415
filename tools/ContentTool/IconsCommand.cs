using System.Text.Json;
using Velmorin.Engine;

namespace Velmorin.ContentTool;

/// <summary>Takes the icons that the catalogue names out of the two icon sets, one drawing each.</summary>
static class IconsCommand
{
    public static void Run(ContentFolder content, string packages)
    {
        foreach (var (kind, package) in new[] { ("fluent", "fluent-emoji-flat"), ("phosphor", "ph") })
        {
            using var set = JsonDocument.Parse(File.ReadAllText(Path.Combine(packages, "@iconify-json", package, "icons.json")));
            var size = set.RootElement.TryGetProperty("width", out var width) ? width.GetInt32() : 16;
            var icons = set.RootElement.GetProperty("icons");
            var folder = Directory.CreateDirectory(content.PathOf($"drawings/icons/{kind}")).FullName;
            var names = File.ReadLines(content.PathOf("addresses.csv")).Skip(1).Select(line => line.Split(','))
                .Where(cells => cells[1] == kind).Select(cells => cells[2].Split(' ')[0]).Distinct();
            foreach (var name in names)
            {
                // Signs have one colour: white, so that the tint of the view that shows them gives it.
                var body = icons.GetProperty(name).GetProperty("body").GetString()!.Replace("currentColor", "#fff");
                File.WriteAllText(Path.Combine(folder, name + ".svg"),
                    $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {size} {size}">{body}</svg>""" + "\n");
            }
        }
    }
}
