namespace Velmorin.LocalServer.Portal.Pages;

static class AgePage
{
    const string Path = "/age-verification";
    const int AdultAge = 18;

    public static void Map(Routes routes, PortalStore store, TimeProvider clock)
    {
        routes.Page(Path, request => Player(request, store) is null ? Page.Expired() : Ask());

        routes.Form(Path, (request, form) =>
        {
            if (Player(request, store) is not { } player) return Page.Expired();
            if (form["decision"] == "cancel") return Finish(request, false);
            if (!DateOnly.TryParseExact(form["birthday"], "yyyy-MM-dd", CultureInfo.InvariantCulture, default, out var birthday))
                return Ask("Please enter your date of birth.");
            var isAdult = birthday <= DateOnly.FromDateTime(clock.GetLocalNow().Date).AddYears(-AdultAge);
            if (isAdult) store.SetAgeVerified(player.Id);
            return Finish(request, isAdult);
        });
    }

    static PortalAccount? Player(HttpRequest request, PortalStore store) =>
        GameReturn.IsKnown(request) ? store.FindAccount(request.Query["access_token"].ToString()) : null;

    static IResult Finish(HttpRequest request, bool success) =>
        GameReturn.To(request, ("type", "age_verification_result"), ("success", success ? "1" : "0"));

    static IResult Ask(string error = "") => Page.Show("A quick question", Html.Of($"""
        <p class="lead">When were you born?</p>
        <p>Some stories are for players of {AdultAge} and older.</p>
        <form method="post">
        <label for="birthday">Date of birth</label>
        <input id="birthday" name="birthday" type="date" min="1900-01-01" autocomplete="bday" required autofocus>
        {(error == "" ? Html.Empty : Html.Of($"""<p class="error" role="alert">{error}</p>"""))}
        <div class="choice">
        <button class="main">Confirm</button>
        <button class="quiet" name="decision" value="cancel" formnovalidate>Not now</button>
        </div>
        </form>
        """));
}
