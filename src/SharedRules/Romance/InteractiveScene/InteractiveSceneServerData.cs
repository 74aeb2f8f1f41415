/*
 * Keeps what the player has seen in interactive scenes, nested by scene id, pose id, then action
 * or dress id; InteractiveSceneCommandProcessor adds records when they are first needed.
 */
namespace Velmorin.SharedRules;

public sealed class InteractiveSceneServerData
{
    public SortedTextMap<InteractiveSceneSceneServerData> Scenes = new();
}

public sealed class InteractiveSceneSceneServerData
{
    public SortedTextMap<InteractiveScenePoseServerData> Poses = new();
}

public sealed class InteractiveScenePoseServerData
{
    /// <summary>
    /// Can be false in an existing record, since marking an action or dress creates the pose's
    /// record too.
    /// </summary>
    public bool Seen;
    public SortedTextMap<InteractiveSceneActionServerData> Actions = new();
    public SortedTextMap<InteractiveSceneDressServerData> Dresses = new();
}

public sealed class InteractiveSceneActionServerData
{
    public bool Owned;
    public bool Seen;
}

public sealed class InteractiveSceneDressServerData
{
    public bool Seen;
}
