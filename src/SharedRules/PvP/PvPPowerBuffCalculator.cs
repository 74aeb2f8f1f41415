namespace Velmorin.SharedRules;

/// <summary>Power of a fellow inside a deck: only the negotiation skills of those who stand in the same deck help.</summary>
public sealed class PvPPowerBuffCalculator : StatBuffCalculator<PvPDeckAndFellowWrapper>
{
    public const string BuffType = "Negotiation";

    readonly FellowModule fellowModule;

    public PvPPowerBuffCalculator(FellowModule fellowModule)
    {
        this.fellowModule = fellowModule;
        RegisterBuffs("Fellow", Buff(StatBuffCalculationType.BaseMultiplier), Buff(StatBuffCalculationType.Addition),
            Buff(StatBuffCalculationType.FinalMultiplier));
    }

    /// <summary>Whether a fellow's skills count for the target.</summary>
    public static bool Filter(PvPDeckAndFellowWrapper target, FellowOwnedData fellowToFilter) =>
        target.Deck.Fellows.Contains(fellowToFilter.Id);

    /// <summary>The share by which the deck's skills raise the target: 0.1 is a tenth.</summary>
    public decimal GetSkillsBonus(VelmorinGameProfile profile, PvPDeckAndFellowWrapper target) =>
        Buff(StatBuffCalculationType.BaseMultiplier)(profile, target) + Buff(StatBuffCalculationType.FinalMultiplier)(profile, target);

    Func<VelmorinGameProfile, PvPDeckAndFellowWrapper, decimal> Buff(StatBuffCalculationType kind) => (profile, target) =>
        Filter(target, target.Fellow)
            ? fellowModule.SkillsBuff(profile, target.Fellow, kind, BuffType, fellow => Filter(target, fellow))
            : 0;
}
