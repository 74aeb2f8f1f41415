namespace Velmorin.SharedRules;

/// <summary>A fault in a config sheet, told so that its author finds the cell.</summary>
public sealed class SheetException(string message, Exception? cause = null) : Exception(message, cause);
