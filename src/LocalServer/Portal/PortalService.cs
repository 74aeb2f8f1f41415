using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;
using Velmorin.LocalServer.Portal.Pages;

namespace Velmorin.LocalServer.Portal;

/// <summary>A portal of our own: accounts, payments and age checks on one machine.</summary>
public static class PortalService
{
    public static void Map(WebApplication app, PortalStore store)
    {
        BrowserGuard.Use(app);
        MapAccounts(app, store);
        MapPayments(app, store);
        LoginPages.Map(app, store);
        PaymentPage.Map(app, store);
        AgePage.Map(app, store);
        AboutPages.Map(app);
        PageStyle.Map(app);

        // Only the name is logged: an event also carries the launch link, which can hold a login code.
        app.MapPost("/ingame/{project}/event", (string project, EventRequest body) =>
            app.Logger.LogInformation("Event of {Project}: {Event}", project, body.@event));
    }

    static void MapAccounts(WebApplication app, PortalStore store)
    {
        app.MapGet("/api/v2/auth/{project}/guest_login", (string? device_id) =>
        {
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

        app.MapPost("/api/v2/auth/{project}/token", (TokenRequest body) =>
            string.IsNullOrEmpty(body.auth_code) ? Missing("body", "auth_code")
            : string.IsNullOrEmpty(body.code_verify) ? Missing("body", "code_verify")
            : Pair(store.Redeem(body.auth_code, body.code_verify)));

        app.MapPost("/api/v2/auth/refresh", (RefreshRequest body) =>
            string.IsNullOrEmpty(body.refresh_token)
                ? Missing("body", "refresh_token")
                : Pair(store.Refresh(body.refresh_token)));

        app.MapGet("/api/v1/users/me", (HttpRequest request) => ForPlayer(store, request, player =>
            Results.Json(new { id = player.Id, is_guest = player.IsGuest, age_verified = player.AgeVerified })));

        app.MapGet("/api/v1/age_verification/{project}/check_needed", (HttpRequest request) =>
            ForPlayer(store, request, player => Results.Json(new { age_verification_needed = !player.AgeVerified })));
    }

    static void MapPayments(WebApplication app, PortalStore store)
    {
        app.MapPost("/api/v1/purchase/create", (CreateRequest body, HttpRequest request) =>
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

        app.MapPost("/api/v1/purchase/complete", (CompleteRequest body, HttpRequest request) =>
            ForPayment(store, request, body.payment_id, payment =>
                store.MovePayment(payment.Id, PaymentStatus.Paid, PaymentStatus.Completed)
                || payment.Status == PaymentStatus.Completed
                    ? Results.Text("completed")
                    : Results.Json(new { detail = "This payment is not paid." }, statusCode: 409)));

        app.MapGet("/api/v1/purchase/status", (string? payment_id, HttpRequest request) =>
            ForPayment(store, request, payment_id, payment => Results.Json(new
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
