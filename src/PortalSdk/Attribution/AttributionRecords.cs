namespace Velmorin.PortalSdk.Attribution;

// The members carry the portal's own key names, in the order in which they are sent.

/// <param name="timestamp">Unix seconds.</param>
/// <param name="event_data_json">The event's own record, already written.</param>
sealed record AttributionEventBase(
    long timestamp,
    string player_id,
    string auth_id,
    string partner,
    string platform,
    string @event,
    string event_data_json);

/// <param name="query_params_json">The launch link's pairs: a JSON object written as text.</param>
sealed record LoginRegistrationEventData(
    string player_country,
    string platform_id,
    string client_ip,
    string query_params_json,
    string user_agent = "",
    string forwarded_for = "",
    string referer = "");

sealed record PurchaseEventData(
    string source, string checkout_id, string transaction_id, float amount, string currency_code, bool is_qa_purchase);

sealed record TutorialEventData(bool is_completed);
