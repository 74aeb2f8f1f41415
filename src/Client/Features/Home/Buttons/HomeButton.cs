namespace Velmorin.Client.Features;

/// <summary>What a feature says of its circle button at this moment.</summary>
/// <param name="Open">What a tap does; ends when the window is shown.</param>
public sealed record HomeButton(bool HasDot, Func<Task> Open)
{
    /// <summary>For a dot that may have to ask the server: its answer takes the place of <see cref="HasDot"/>.</summary>
    public Func<CancellationToken, Task<bool>>? LateDot { get; init; }

    /// <summary>Whether that resource can be earned behind it just now. Without it, always.</summary>
    public Func<string, bool>? Gives { get; init; }

    /// <summary>Loads the window while a quest points at the button.</summary>
    public Func<Task>? Prepare { get; init; }
}

/// <summary>Which rows of the sheet a feature answers for, and its answer; both by the row's name.</summary>
public sealed record HomeButtonRule(Func<string, bool> Covers, Func<string, HomeButton?> Ask);
