/*
 * Reports logins, registrations, finished tutorials and purchases to the portal's attribution
 * address. Each Track method wraps its data in a common record with the time, the player's ids and
 * the launch link's partner, then posts it as JSON without waiting. The context and the pairs
 * parsed from its link are shared state that UpdateContext changes, so ids must be set before the
 * event that should carry them.
 */
using Microsoft.Extensions.Logging;
using Velmorin.PortalSdk.Browser;
using Velmorin.PortalSdk.Net;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.Attribution;

public sealed class AttributionService : IAttributionService
{
    readonly UrlBuilder urls;
    /// <summary>
    /// The caller's own object, not a copy: UpdateContext writes into it.
    /// </summary>
    readonly AttributionContext context;
    readonly string platform;
    readonly PortalPlatform machine;
    readonly DeepLinkQueryParser queries;

    /// <summary>
    /// Parsed from the context's link. Setting RawDeeplinkUrl on the context directly does not
    /// refresh it; UpdateContext does.
    /// </summary>
    OrderedDictionary<string, string> launchQuery;

    public AttributionService(UrlBuilder urls, AttributionContext context, string platform, PortalPlatform machine)
    {
        this.urls = urls;
        this.context = context;
        this.platform = platform;
        this.machine = machine;
        queries = new DeepLinkQueryParser(machine.Log);
        launchQuery = ReadLaunchQuery();
        machine.Log.LogInformation(
            "[QuilloraAttributionService] Initialized with query params: {Query}", SimpleJson.DictToJson(launchQuery));
    }

    public void UpdateContext(AttributionContext? ctx)
    {
        if (ctx is null) return;
        context.PlayerId = Newer(ctx.PlayerId, context.PlayerId);
        context.AuthId = Newer(ctx.AuthId, context.AuthId);
        context.CountryCode = Newer(ctx.CountryCode, context.CountryCode);
        context.ClientIp = Newer(ctx.ClientIp, context.ClientIp);
        context.PlatformId = Newer(ctx.PlatformId, context.PlatformId);
        // A new link replaces the old pairs and is not merged with them: if it has no partner,
        // later events send an empty one.
        if (string.IsNullOrEmpty(ctx.RawDeeplinkUrl) || ctx.RawDeeplinkUrl == context.RawDeeplinkUrl) return;
        context.RawDeeplinkUrl = ctx.RawDeeplinkUrl;
        launchQuery = ReadLaunchQuery();

        // With "DE" stored, an update of "" or null keeps "DE", so a value can be replaced but not
        // cleared.
        static string? Newer(string? update, string? stored) => string.IsNullOrEmpty(update) ? stored : update;
    }

    public void TrackLogin() => Send("login", CreateLoginRegistrationData());

    public void TrackRegistration() => Send("registration", CreateLoginRegistrationData());

    public void TrackTutorialComplete() => Send("tutorial:complete", new TutorialEventData(true));

    public void TrackPurchase(
        string eventType,
        string source,
        string checkoutId,
        string transactionId,
        float amount,
        string currencyCode,
        bool isQaPurchase) =>
        Send(eventType, new PurchaseEventData(
            source, checkoutId, transactionId, amount, currencyCode, isQaPurchase));

    OrderedDictionary<string, string> ReadLaunchQuery() =>
        string.IsNullOrEmpty(context.RawDeeplinkUrl) ? [] : queries.Parse(context.RawDeeplinkUrl);

    /// <summary>
    /// The fallbacks stand in for null only; an empty string in the initial context is sent as it
    /// is.
    /// </summary>
    LoginRegistrationEventData CreateLoginRegistrationData() => new(
        context.CountryCode ?? "XX",
        context.PlatformId ?? platform,
        context.ClientIp ?? "127.0.0.1",
        SimpleJson.DictToJson(launchQuery));

    /// <summary>
    /// The payload is complete before sending starts, so a later UpdateContext cannot alter an
    /// event under way.
    /// </summary>
    void Send<T>(string eventName, T eventData) => _ = SendEventAsync(CreateBasePayload(eventName, eventData));

    /// <summary>
    /// The platform here is the constructor's, whereas the login data's platform_id prefers the
    /// context's.
    /// </summary>
    AttributionEventBase CreateBasePayload<T>(string eventName, T eventData) => new(
        machine.Clock.GetUtcNow().ToUnixTimeSeconds(),
        context.PlayerId ?? "",
        context.AuthId ?? "",
        launchQuery.GetValueOrDefault("partner", ""),
        platform,
        eventName,
        PortalJson.Write(eventData));

    /// <summary>
    /// The event's data is already JSON and goes in unquoted, so that it arrives as an object such
    /// as {"is_completed":true} and not as a string.
    /// </summary>
    static string BuildFinalJson(AttributionEventBase p) =>
        $"{{\"timestamp\":{p.timestamp},"
        + SimpleJson.Pair("player_id", p.player_id) + ","
        + SimpleJson.Pair("auth_id", p.auth_id) + ","
        + SimpleJson.Pair("partner", p.partner) + ","
        + SimpleJson.Pair("platform", p.platform) + ","
        + SimpleJson.Pair("event", p.@event) + ","
        + $"\"event_data\":{p.event_data_json}}}";

    // Nobody waits for this: a failure is logged and the event is lost.
    async Task SendEventAsync(AttributionEventBase payload)
    {
        // Send discards the task, so an exception that escaped from here would go unnoticed.
        try
        {
            var request = new PortalRequest(urls.BuildAttributionUrl(), BuildFinalJson(payload));
            var answer = await machine.Http.SendWebRequestAsTask(request, CancellationToken.None);
            if (answer.IsSuccess) return;
            machine.Log.LogError(
                "[AttributionService] Error sending event '{Event}': {Error}\nResponse: {Text}",
                payload.@event, answer.Error, answer.Text);
        }
        catch (Exception e)
        {
            machine.Log.LogError(
                "[AttributionService] Exception sending event '{Event}': {Error}", payload.@event, e.Message);
        }
    }
}
