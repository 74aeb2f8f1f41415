using System.Collections.Concurrent;

namespace Velmorin.SharedRules;

/// <summary>
/// Base of config records whose condition serves many characters: its modulation holds a place such as
/// "%family_id%", and whoever asks says what stands there.
/// </summary>
public class UnlockableConfigEntity
{
    /// <summary>Stands for the id of the family member that is asked about.</summary>
    public const string FamilyIdPlace = "%family_id%";

    readonly ConcurrentDictionary<string, BinaryQuest> unlocksByModulation = new();

    public readonly BinaryUnlockData? Unlock;

    /// <summary>The condition as it is written, places and all.</summary>
    public readonly BinaryQuest UnlockNoModulationReplacements;

    /// <summary>A text that explains the lock in place of the condition's own.</summary>
    public readonly string? CustomUnlockLocalization;

    public UnlockableConfigEntity(BinaryUnlockData? unlock, string? customUnlockLocalization = null)
    {
        Unlock = unlock;
        UnlockNoModulationReplacements = unlock?.ToQuest() ?? new BinaryQuest();
        CustomUnlockLocalization = customUnlockLocalization;
    }

    public BinaryQuest GetUnlock(IReadOnlyList<(string Old, string New)>? modulationReplacements)
    {
        if (modulationReplacements is null) return UnlockNoModulationReplacements;
        var modulation = Unlock?.Modulation ?? "";
        foreach (var (old, @new) in modulationReplacements) modulation = modulation.Replace(old, @new);
        return unlocksByModulation.GetOrAdd(modulation,
            static (modulation, unlock) => new BinaryQuest(unlock?.Type, unlock?.Value, modulation), Unlock);
    }

    public virtual bool IsUnlocked(VelmorinGameProfile profile, QuestProgressController questProgressController,
        IReadOnlyList<(string Old, string New)>? modulationReplacements = null) =>
        GetUnlock(modulationReplacements).IsUnlocked(profile, questProgressController);

    /// <summary>What the player still has to do; empty when it is unlocked.</summary>
    public string LockDescription(bool isUnlocked, VelmorinGameProfile profile, QuestProgressController questProgressController,
        ILocalization? localization, IReadOnlyList<(string Old, string New)>? modulationReplacements = null)
    {
        if (isUnlocked) return "";
        return string.IsNullOrEmpty(CustomUnlockLocalization)
            ? GetUnlock(modulationReplacements).GetLockDescription(profile, questProgressController, localization)
            : localization?.GetTranslation(CustomUnlockLocalization) ?? CustomUnlockLocalization;
    }

    public bool IsUnlocked(VelmorinGameProfile profile, QuestProgressController questProgressController,
        ILocalization? localization, out string lockDescription,
        IReadOnlyList<(string Old, string New)>? modulationReplacements = null)
    {
        var isUnlocked = IsUnlocked(profile, questProgressController, modulationReplacements);
        lockDescription = LockDescription(isUnlocked, profile, questProgressController, localization, modulationReplacements);
        return isUnlocked;
    }

    public string GetLockDescription(VelmorinGameProfile profile, QuestProgressController questProgressController,
        ILocalization? localization, IReadOnlyList<(string Old, string New)>? modulationReplacements = null)
    {
        IsUnlocked(profile, questProgressController, localization, out var lockDescription, modulationReplacements);
        return lockDescription;
    }
}

/// <summary>The three texts of a condition, as cells with JSON hold them.</summary>
public sealed record BinaryUnlockData(string? Type = null, string? Value = null, string? Modulation = null)
{
    public static BinaryUnlockData FromJson(string? json) =>
        string.IsNullOrEmpty(json) ? new BinaryUnlockData() : RulesJson.Read<BinaryUnlockData>(json) ?? new BinaryUnlockData();

    public string ToJson(bool indented) => RulesJson.Write(this, indented);

    public BinaryQuest ToQuest() => new(Type, Value, Modulation);
}
