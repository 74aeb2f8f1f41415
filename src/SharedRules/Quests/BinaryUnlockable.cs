namespace Velmorin.SharedRules;

/// <summary>Base of config records that are locked until a condition is met.</summary>
public class BinaryUnlockable
{
    public BinaryQuest? BinaryUnlock;

    public virtual bool IsUnlocked(VelmorinGameProfile profile, QuestProgressController questProgressController) =>
        BinaryUnlock?.IsUnlocked(profile, questProgressController) ?? true;

    /// <summary>What the player still has to do; empty when it is unlocked.</summary>
    public virtual string LockDescription(bool isUnlocked, VelmorinGameProfile profile,
        QuestProgressController questProgressController, ILocalization? localization) =>
        isUnlocked ? "" : BinaryUnlock?.GetLockDescription(profile, questProgressController, localization) ?? "";

    /// <param name="lockDescription">Empty without a language.</param>
    public bool IsUnlocked(VelmorinGameProfile profile, QuestProgressController questProgressController,
        ILocalization? localization, out string lockDescription)
    {
        var isUnlocked = IsUnlocked(profile, questProgressController);
        lockDescription = localization is null ? "" : LockDescription(isUnlocked, profile, questProgressController, localization);
        return isUnlocked;
    }

    public string GetLockDescription(VelmorinGameProfile profile, QuestProgressController questProgressController,
        ILocalization? localization) =>
        LockDescription(IsUnlocked(profile, questProgressController), profile, questProgressController, localization);
}

/// <summary>Adds a second condition: whether the record is shown at all.</summary>
public class BinaryUnlockableWithShowUnlock : BinaryUnlockable
{
    public BinaryQuest? ShowBinaryUnlock;

    public virtual bool IsShowUnlocked(VelmorinGameProfile profile, QuestProgressController questProgressController) =>
        ShowBinaryUnlock?.IsUnlocked(profile, questProgressController) ?? true;
}
