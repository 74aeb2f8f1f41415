namespace Velmorin.SharedRules.Quests;

/// <summary>Base of config records that are locked until a condition is met.</summary>
public class BinaryUnlockable
{
    public BinaryQuest? BinaryUnlock;

    public virtual bool IsUnlocked(VelmorinGameProfile profile, QuestProgressController questProgressController) =>
        BinaryUnlock?.IsUnlocked(profile, questProgressController) ?? true;
}

/// <summary>Adds a second condition: whether the record is shown at all.</summary>
public class BinaryUnlockableWithShowUnlock : BinaryUnlockable
{
    public BinaryQuest? ShowBinaryUnlock;

    public virtual bool IsShowUnlocked(VelmorinGameProfile profile, QuestProgressController questProgressController) =>
        ShowBinaryUnlock?.IsUnlocked(profile, questProgressController) ?? true;
}
