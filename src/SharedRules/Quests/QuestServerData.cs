namespace Velmorin.SharedRules;

/// <summary>One tracked quest of the player.</summary>
public sealed class QuestServerData
{
    /// <summary>The activity or quest list that owns it.</summary>
    public string ActivityName = "";
    public int Id;
    public string Type = "";
    public string Modulation = "";
    public ulong Progress;
    public bool IsClaimed;
    public int RepeatCount;

    public override string ToString() => FormattableString.Invariant($"Id:{Id},Activity:{ActivityName},type:{Type}");
}
