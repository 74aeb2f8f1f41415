namespace Velmorin.SharedRules;

/// <summary>One thing a player does, as it travels to the server.</summary>
public interface ICommandData;
