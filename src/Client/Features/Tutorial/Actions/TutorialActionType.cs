namespace Velmorin.Client.Features;

public enum TutorialActionType
{
    Empty, Log, StartDialogue, TextBubble, Ping, Delay, AddFade, RemoveFade, AddTemporaryTrigger, AddInputBlock, RemoveInputBlock,
    AddServerCommandsBlock, RemoveServerCommandsBlock, GoToVillage, GoToHome, ScrollToBuilding, ClickToContinue, CharacterCustomization,
    ClaimVillageQuest, AddMainScrollBlock, RemoveMainScrollBlock, HideWindow, ShowWindow, PreloadAddressableDependencies, Statistic,
}

/// <summary>The kind and colour of an action in a drawing of the graph.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TutorialActionAttribute(TutorialActionType actionType, string color = "") : Attribute
{
    public static readonly SKColorF DefaultColor = new(0.27f, 0.27f, 0.27f);

    public TutorialActionType ActionType => actionType;

    public SKColorF Color => SKColor.TryParse(color, out var parsed) ? parsed : DefaultColor;
}
