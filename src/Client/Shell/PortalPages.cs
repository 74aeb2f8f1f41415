using System.Text.Json;

namespace Velmorin.Client.Shell;

/// <summary>Addresses of the portal's pages about the game. An empty one means that there is no such page.</summary>
public sealed record PortalPages(string Game = "", string PrivacyPolicy = "", string TermsOfService = "", string HelpDesk = "", string Leave = "")
{
    static readonly JsonSerializerOptions json = new() { ReadCommentHandling = JsonCommentHandling.Skip };

    /// <param name="portal">Where the portal is; the settings may name its pages by their paths alone.</param>
    public static PortalPages Read(string settings, string portal)
    {
        var pages = JsonSerializer.Deserialize<PortalPages>(settings, json) ?? new PortalPages();
        return new(Whole(pages.Game), Whole(pages.PrivacyPolicy), Whole(pages.TermsOfService), Whole(pages.HelpDesk), Whole(pages.Leave));

        string Whole(string page) => page.StartsWith('/') ? portal.TrimEnd('/') + page : page;
    }
}
