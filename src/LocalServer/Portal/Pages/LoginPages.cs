namespace Velmorin.LocalServer.Portal.Pages;

/// <summary>
/// The login of a full account, and the page that makes a guest one. A name is all it takes: the portal serves the
/// players of one machine. Forms come back to the address of their page, with all that the game sent along.
/// </summary>
static class LoginPages
{
    const string LoginPath = "/login";
    const string LinkPath = "/link-guest";
    const int LongestName = 30;

    public static void Map(Routes routes, PortalStore store)
    {
        routes.Page(LoginPath, request => CanReturn(request) ? Login() : Page.Expired());

        routes.Form(LoginPath, (request, form) =>
        {
            if (!CanReturn(request)) return Page.Expired();
            var name = ReadName(form);
            return name == ""
                ? Login("Please enter your name.")
                : Finish(request, store.LogIn(name, Challenge(request)));
        });

        routes.Page(LinkPath, request =>
            !CanReturn(request) || Player(request, store) is not { } player ? Page.Expired()
            : player.IsGuest ? Link(request)
            : AlreadyLinked(player));

        routes.Form(LinkPath, (request, form) =>
        {
            if (!CanReturn(request) || Player(request, store) is not { } player) return Page.Expired();
            if (!player.IsGuest) return Finish(request, store.LogInAgain(player.Id, Challenge(request)));
            var name = ReadName(form);
            if (name == "") return Link(request, "Please choose a name.");
            return store.LinkGuest(player.Id, name, Challenge(request)) is { } code
                ? Finish(request, code)
                : Link(request, "This name is taken. Please choose another.", name);
        });
    }

    static string Challenge(HttpRequest request) => request.Query["code_challenge"].ToString();

    static bool CanReturn(HttpRequest request) => GameReturn.IsKnown(request) && Challenge(request) != "";

    static PortalAccount? Player(HttpRequest request, PortalStore store) =>
        store.FindAccount(request.Query["token"].ToString());

    static string ReadName(IFormCollection form)
    {
        var name = form["name"].ToString().Trim();
        return name.Length > LongestName ? name[..LongestName] : name;
    }

    static IResult Finish(HttpRequest request, string code) =>
        GameReturn.To(request, ("type", "auth_result"), ("auth_code", code));

    static IResult Login(string error = "") => Page.Show("Welcome aboard", Html.Of($"""
        <p class="lead">Who is playing?</p>
        {NameForm("Log in", error)}
        <p class="note">New here? Pick a name and the account is yours.</p>
        """));

    static IResult Link(HttpRequest request, string error = "", string name = "") =>
        Page.Show("Keep your progress", Html.Of($"""
            <p class="lead">Give your account a name.</p>
            <p>Everything you have reached stays yours.</p>
            {NameForm("Save my progress", error, name)}
            <p class="note">You have an account? <a href="{LoginPath + request.QueryString}">Log in</a></p>
            """));

    static IResult AlreadyLinked(PortalAccount player) => Page.Show("All set", Html.Of($"""
        <p class="lead">You are playing as {player.Name}.</p>
        <p>Your progress is saved to this account.</p>
        <form method="post"><button class="main">Continue</button></form>
        """));

    static Html NameForm(string action, string error, string name = "") => Html.Of($"""
        <form method="post">
        <label for="name">Name</label>
        <input id="name" name="name" value="{name}" maxlength="{LongestName}" autocomplete="username" required autofocus>
        {(error == "" ? Html.Empty : Html.Of($"""<p class="error" role="alert">{error}</p>"""))}
        <button class="main">{action}</button>
        </form>
        """);
}
