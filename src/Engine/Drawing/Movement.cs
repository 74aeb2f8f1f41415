namespace Velmorin.Engine;

/// <summary>
/// How a node has moved since the last frame. What moves may be drawn roughly without a GPU: the <see cref="DrawList"/> has it drawn
/// once more as soon as it rests.
/// </summary>
public enum Movement
{
    AtRest,

    /// <summary>By less than a pixel: on whole ones it would be seen to jump.</summary>
    Drifting,

    /// <summary>Its size or its scale changes, or it has just come and is scaled, as a window that pops up.</summary>
    Growing,

    Turning,
}
