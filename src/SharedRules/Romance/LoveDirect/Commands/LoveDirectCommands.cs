/*
 * Carries the player's moves in a conversation: reaching a step, choosing an answer, unlocking a
 * picture, buying energy. LoveDirectCommandProcessor handles them.
 */
using static System.FormattableString;

namespace Velmorin.SharedRules;

public sealed class LoveDirectSetCurrentStepCommand : CommandDataBase
{
    public string DirectId = "";
    /// <summary>
    /// Counts from 1; the processor compares it with the number of steps in the config.
    /// </summary>
    public int StepId;

    public override string ToString() => Invariant($"DirectId:\"{DirectId}\", StepId:\"{StepId}\"");
}

public sealed class LoveDirectSetChoiceCommand : CommandDataBase
{
    public string DirectId = "";
    public int StepId;

    /// <summary>The number of the option, from 1.</summary>
    public int Choice;

    public override string ToString() =>
        Invariant($"DirectId:\"{DirectId}\", StepId:\"{StepId}\", Choice:\"{Choice}\"");
}

public sealed class LoveDirectUnlockGalleryCommand : CommandDataBase
{
    public string DirectId = "";
    public int StepId;

    public override string ToString() => Invariant($"DirectId:\"{DirectId}\", StepId:\"{StepId}\"");
}

public sealed class LoveDirectBuyEnergyCommand : CommandDataBase
{
    /// <summary>
    /// Must equal the configured fixed amount unless that is 0. The price is worked out from it.
    /// </summary>
    public ulong Amount;

    public override string ToString() => Invariant($"Amount:\"{Amount}\"");
}
