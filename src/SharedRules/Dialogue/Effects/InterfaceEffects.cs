using System.Numerics;

namespace Velmorin.SharedRules;

/// <summary>Switches the part of the window that its type names.</summary>
public sealed class DSEUiToggleData() : DialogueSceneEffectData(DialogueSceneEffectType.ToggleHideUiButton)
{
    public bool Value;
}

/// <summary>Asks for the player's name.</summary>
public sealed class DSEChangeNameData() : DialogueSceneEffectData(DialogueSceneEffectType.ChangeName)
{
    public bool FromTutorial = true;
}

/// <summary>Shows a title over the scene, or takes the one of that name away.</summary>
public sealed class DSETextPopupData() : DialogueSceneEffectData(DialogueSceneEffectType.ShowTextPopup)
{
    public string Name = "";

    /// <summary>A key or a ready text.</summary>
    public string? Text;

    /// <summary>0 is the usual size.</summary>
    public int FontSize;

    /// <summary>The most that the text may take.</summary>
    public float Width;

    /// <summary>From the middle of the screen, upwards.</summary>
    public Vector2 Position;
}

/// <summary>A ring that has to be tapped in time.</summary>
public sealed class DSEQteCircleData() : DialogueSceneEffectData(DialogueSceneEffectType.QteCircle, blocksDialogue: true)
{
    public bool RepeatOnMiss = true;

    /// <summary>Name of the ring's movement.</summary>
    public string? Preset;

    /// <summary>Shares of the screen, from the lower left.</summary>
    public Vector2 Position = new(0.5f);

    /// <summary>The step that follows each grade, counted from 2: one more than a jump to the same step would say.</summary>
    public int? MissStep, GoodStep, PerfectStep;
}
