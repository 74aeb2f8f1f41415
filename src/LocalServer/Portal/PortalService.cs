using Velmorin.LocalServer.Portal.Pages;

namespace Velmorin.LocalServer.Portal;

/// <summary>A portal of our own: accounts, payments and age checks on one machine.</summary>
public sealed class PortalService(GameServer server) : ServerFeature(server)
{
    public PortalStore Store => field ??= new PortalStore(Server.Database, Server.Options.Clock);

    public override IReadOnlyList<string> Schema => [PortalStore.Tables];

    public override void Map(GameApi api)
    {
        var routes = api.Host;
        MapAccounts(routes, Store);
        MapPayments(routes, Store);
        LoginPages.Map(routes, Store);
        PaymentPage.Map(routes, Store, payment => Server.Feature<PurchasesServer>().CanDeliver(payment));
        AgePage.Map(routes, Store, Server.Options.Clock);
        AboutPages.Map(routes);
        PageStyle.Map(routes);

        // Only the name is logged: an event also carries the launch link, which can hold a login code.
        routes.Post<EventRequest>("/ingame/{project}/event", (request, body) =>
        {
            LogUtil.Log(this, $"Event of {request.RouteValues["project"]}: {body.@event}");
            return Results.Ok();
        });
    }

    static void MapAccounts(Routes routes, PortalStore store)
    {
        routes.Get("/api/v2/auth/{project}/guest_login", request =>
        {
            string? device_id = request.Query["device_id"];
            if (string.IsNullOrEmpty(device_id)) return Missing("query", "device_id");
            if (store.LogInGuest(device_id) is not var (account, tokens))
                return Results.Json(new { detail = "This device belongs to a full account." }, statusCode: 409);
            return Results.Json(new
            {
                id = account.Id,
                is_guest = true,
                confirmed = false,
                age_verified = account.AgeVerified,
                access_token = tokens.AccessToken,
                refresh_token = tokens.RefreshToken,
            });
        });

        routes.Post<TokenRequest>("/api/v2/auth/{project}/token", (_, body) =>
            string.IsNullOrEmpty(body.auth_code) ? Missing("body", "auth_code")
            : string.IsNullOrEmpty(body.code_verify) ? Missing("body", "code_verify")
            : Pair(store.Redeem(body.auth_code, body.code_verify)));

        routes.Post<RefreshRequest>("/api/v2/auth/refresh", (_, body) =>
            string.IsNullOrEmpty(body.refresh_token)
                ? Missing("body", "refresh_token")
                : Pair(store.Refresh(body.refresh_token)));

        routes.Get("/api/v1/users/me", request => ForPlayer(store, request, player =>
            Results.Json(new { id = player.Id, is_guest = player.IsGuest, age_verified = player.AgeVerified })));

        routes.Get("/api/v1/age_verification/{project}/check_needed", request =>
            ForPlayer(store, request, player => Results.Json(new { age_verification_needed = !player.AgeVerified })));
    }

    static void MapPayments(Routes routes, PortalStore store)
    {
        routes.Post<CreateRequest>("/api/v1/purchase/create", (request, body) =>
            ForPlayer(store, request, player =>
            {
                if (string.IsNullOrEmpty(body.transaction_id)) return Missing("body", "transaction_id");
                if (body.coin_amount <= 0) return Invalid("body", "coin_amount", "The price must be above 0");
                var payment = store.CreatePayment(
                    player.Id, body.transaction_id, body.game_name ?? "", body.transaction_name ?? "",
                    body.coin_amount);
                var page = $"{request.Scheme}://{request.Host}{PaymentPage.Path}?payment={payment.Id}";
                return Results.Json(new { transaction_url = page });
            }));

        routes.Post<CompleteRequest>("/api/v1/purchase/complete", (request, body) =>
            ForPayment(store, request, body.payment_id, payment =>
                store.MovePayment(payment.Id, PaymentStatus.Paid, PaymentStatus.Completed)
                || payment.Status == PaymentStatus.Completed
                    ? Results.Text("completed")
                    : Results.Json(new { detail = "This payment is not paid." }, statusCode: 409)));

        routes.Get("/api/v1/purchase/status", request =>
            ForPayment(store, request, request.Query["payment_id"], payment => Results.Json(new
            {
                id = payment.Id,
                created_on = payment.CreatedOn,
                status = payment.Status.ToString().ToLowerInvariant(),
            })));
    }

    static IResult ForPlayer(PortalStore store, HttpRequest request, Func<PortalAccount, IResult> answer)
    {
        const string scheme = "Bearer ";
        var header = request.Headers.Authorization.ToString();
        return header.StartsWith(scheme, StringComparison.Ordinal) && store.FindAccount(header[scheme.Length..]) is { } player
            ? answer(player)
            : Results.Json(new { detail = "The access token is not valid." }, statusCode: 401);
    }

    // Players see and move their own payments only.
    static IResult ForPayment(
        PortalStore store, HttpRequest request, string? id, Func<PortalPayment, IResult> answer) =>
        ForPlayer(store, request, player =>
            string.IsNullOrEmpty(id) ? Missing("payment", "payment_id")
            : store.FindPayment(id) is { } payment && payment.AccountId == player.Id ? answer(payment)
            : Results.Json(new { detail = "There is no such payment." }, statusCode: 404));

    static IResult Pair(PortalTokens? tokens) => tokens is null
        ? Results.Json(new { detail = "The code or token is not valid." }, statusCode: 401)
        : Results.Json(new
        {
            access_token = tokens.AccessToken,
            refresh_token = tokens.RefreshToken,
            token_type = "bearer",
        });

    static IResult Missing(string place, string field) => Invalid(place, field, $"{field} is missing", "missing");

    static IResult Invalid(string place, string field, string message, string type = "value_error") => Results.Json(
        new { detail = new[] { new { loc = new[] { place, field }, msg = message, type } } }, statusCode: 422);

    // The members carry the names of the keys that are sent.
    sealed record TokenRequest(string? auth_code, string? code_verify);

    sealed record RefreshRequest(string? refresh_token);

    sealed record CreateRequest(int coin_amount, string? game_name, string? transaction_id, string? transaction_name);

    sealed record CompleteRequest(string? payment_id);

    sealed record EventRequest(string? @event);
}
