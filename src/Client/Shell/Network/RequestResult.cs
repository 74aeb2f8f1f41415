namespace Velmorin.Client.Shell;

/// <summary>How a request ended.</summary>
/// <param name="data">The reply; nothing when it was empty or the request failed.</param>
/// <param name="LastErrorText">What its last failed attempt said, the server's markers included.</param>
/// <param name="ClockLead">What a load's answer says of <see cref="RulesClock.LeadOver"/>.</param>
public sealed record RequestResult<T>(bool isSuccess, T? data, string LastErrorText = "", TimeSpan ClockLead = default);
