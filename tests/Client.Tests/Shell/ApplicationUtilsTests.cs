/*
 * Checks how ApplicationUtils reads the query of its start address, and how it finds and opens the
 * portal's pages, with a silent browser that lists what was opened.
 */
namespace Velmorin.Client.Tests;

public sealed class ApplicationUtilsTests
{
    [Theory]
    [InlineData("", "")]
    [InlineData("https://play.example/", "")]
    [InlineData("https://play.example/?a=1&b&c=2=3&a=4", "a:4")]
    [InlineData("https://play.example/?from=a%26b&word=two+words", "from:a&b word:two words")]
    public void What_the_start_address_says(string address, string expected)
    {
        // In the third case "b" has no value and "c=2=3" has two equals signs, so both are
        // dropped, and the later "a" wins. Asking twice must give the same object.
        var application = new ApplicationUtils(new PortalPages(), new SilentBrowser(), address);

        Assert.Equal(expected, string.Join(' ', application.GetQueryParams().Select(pair => pair.Key + ":" + pair.Value)));
        Assert.Same(application.GetQueryParams(), application.GetQueryParams());
    }

    [Fact]
    public void The_portals_pages()
    {
        var browser = new SilentBrowser();
        // "/game" is joined to the portal's address, a full address stays, and a page that isn't
        // named gives an empty text.
        var pages = PortalPages.Read("""{"Game":"/game","PrivacyPolicy":"https://law.example/privacy"}""", "https://portal.example/");
        var application = new ApplicationUtils(pages, browser);

        application.UpdateGame();

        Assert.Equal("https://portal.example/game", Assert.Single(browser.Opened));
        Assert.Equal(("https://law.example/privacy", ""), (application.PrivacyPolicyUrl, application.TermsOfServiceUrl));
        Assert.Equal("ANDROID_Quillora", ApplicationUtils.PlatformName);
    }
}
