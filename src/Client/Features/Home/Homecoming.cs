namespace Velmorin.Client.Features;

/// <summary>What a feature does whenever the player comes home.</summary>
public sealed record Homecoming(Func<CancellationToken, Task> Work);
