namespace Velmorin.SharedRules;

/// <summary>A running login calendar, with the profile's own record of it.</summary>
public sealed record ActivityLoginBonusWrapper(LoginBonusConfigData ConfigData, LoginBonusServerData ServerData, DateTime ActivityEndDateTime);
