namespace Velmorin.Client.Features;

/// <summary>The kinds of pop-up that open over the home screen, in the order in which they come.</summary>
public enum HomePopup
{
    ThreeDaysBundle,

    /// <summary>Once while the game runs.</summary>
    MtEvents,
    GameEvents,
    OneButtonEvents,

    /// <summary>Once while the game runs.</summary>
    SevenDays,
    LoginBonus,
    Bundles,
}

public sealed record HomePopupStep(HomePopup Kind, Func<PushRun, Task<int>> Push)
{
    /// <summary>While this holds, those before it leave it a place.</summary>
    public Func<bool> KeepsPlace { get; init; } = () => false;
}

/// <summary>A row of an event's sheet, as the queue needs it.</summary>
/// <param name="Button">Name of its circle button, which must be unlocked.</param>
public sealed record AnnouncedEvent(string Button, string ActivityName, string ActivityGroup);
