namespace Velmorin.Client.Shell;

/// <summary>What lies over what, from the back to the front.</summary>
public enum SceneLayer
{
    /// <summary>For nodes that show nothing and only need the frames.</summary>
    Unseen,
    Ground,
    Windows,
    OverWindows,
    Tooltips,
    InputGate,
    Tutorial,
    Top,
}

/// <summary>A service that stands in the scene.</summary>
public sealed record SceneService(SceneLayer Layer, Type Type);
