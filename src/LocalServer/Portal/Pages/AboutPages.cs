namespace Velmorin.LocalServer.Portal.Pages;

/// <summary>What the game links to: its own page, and what the portal promises and asks.</summary>
static class AboutPages
{
    public static void Map(Routes routes)
    {
        routes.Page("/games/{project}", _ => Page.Show("New versions", Html.Of($"""
            <p class="lead">A new version comes from where you got this one.</p>
            <p>Your harbour stays as it is: the game keeps it apart from its program.</p>
            """)));

        routes.Page("/hc/requests/new", _ => Page.Show("Support", Html.Of($"""
            <p class="lead">This harbour runs on your own computer, so nobody sits at this desk.</p>
            <p>What went wrong stands in log.txt in the game's data folder. Send it to whoever gave you the game.</p>
            """)));

        routes.Page("/goodbye", _ => Page.Show("Goodbye", Html.Of($"""
            <p class="lead">This harbour is for grown-ups. Fair winds!</p>
            <p>You can close the game now.</p>
            """)));

        routes.Page("/privacy-policy", _ => Page.Show("Privacy policy", Html.Of($"""
            <p class="lead">What the game knows of you stays on your own computer.</p>
            <p>Your account, your harbour and your purchases lie in the game's data folder. Nobody else receives them.</p>
            """)));

        routes.Page("/terms-of-service", _ => Page.Show("Terms of service", Html.Of($"""
            <p class="lead">This portal runs on your own computer, for you alone.</p>
            <p>Purchases are part of the game: no real money is taken. Some stories are for players of 18 and older.</p>
            """)));
    }
}
