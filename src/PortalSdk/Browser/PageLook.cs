using System.Reflection;

namespace Velmorin.PortalSdk.Browser;

/// <summary>
/// The look of every page that the browser shows for the game. The fonts are part of it: a page that is the only answer
/// of a listener can't send the browser to fetch them.
/// </summary>
static class PageLook
{
    public static string Css() => Face("Nunito") + Face("Bitter") + ReadText("Page.css");

    public static string ReadText(string resource)
    {
        using var reader = new StreamReader(Open(resource));
        return reader.ReadToEnd();
    }

    static string Face(string name)
    {
        using var font = new MemoryStream();
        using (var source = Open(name + ".ttf")) source.CopyTo(font);
        var data = Convert.ToBase64String(font.ToArray());
        return $"@font-face {{ font-family: {name}; font-weight: 1 999; src: url(data:font/ttf;base64,{data}); }}\n";
    }

    static Stream Open(string resource) => Assembly.GetExecutingAssembly().GetManifestResourceStream(resource)!;
}
