namespace Velmorin.SharedRules;

/// <summary>What the next education of a slot's group costs and brings.</summary>
/// <param name="Price">Gold.</param>
/// <param name="Energy">Of the slot: one for each ambassador.</param>
/// <param name="Experience">For the fellows.</param>
/// <param name="Step">Which lesson it is, from 1 to <paramref name="Target"/>.</param>
/// <param name="Grade">The slot's education grade after it.</param>
public sealed record EmbassyLesson(ulong Price, int Energy, ulong Experience, int Step, int Target, int Grade)
{
    public bool IsGraduation => Step >= Target;

    /// <summary>For this lesson and all that follow.</summary>
    public int EnergyToGraduate => (Target - Step + 1) * Energy;
}
