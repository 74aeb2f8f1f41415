namespace Velmorin.SharedRules;

/// <summary>
/// What the moves of a stage cost and teach, and what its boss asks for. Each section of four moves is a ramp, whose
/// height grows with the number of moves made. Do not reorder the sums and products: decimal rounding depends on their order.
/// </summary>
public static class StageBalanceCalculator
{
    const int MovesOfStage = StageCommandProcessor.StepsPerStage, MovesOfSection = StageCommandProcessor.StepsPerInnerId;

    /// <summary>Up to which move, what is added to the amplitude, and which of its coefficients count.</summary>
    static readonly (ulong LastMove, decimal Offset, int Coefficient)[] goldBands =
    [
        (60, 1, 0), (250, 3, 1), (1020, 7, 2), (5000, 7, 3), (10_000, 3, 4), (30_000, 12, 5), (45_000, 7.5m, 5), (ulong.MaxValue, 5.2m, 6),
    ];

    /// <summary>Each band has coefficients of its own, and counts the moves from its beginning.</summary>
    static readonly (ulong MovesBefore, decimal Offset)[] experienceBands =
    [
        (0, 0.8m), (100, 0.003m), (1000, 0.0015m), (5000, 0.0008m), (10_000, 0.06m), (30_000, 7.5m), (60_000, 14),
    ];

    /// <summary>The first moves have fixed prices.</summary>
    public static ulong GetMovementGoldPriceForStep(VelmorinGameProfile profile, Constants constants)
    {
        var (move, ordinal) = NextMove(profile.Stage);
        var fixedPrices = constants.stage_gold_price_const_values;
        if (move <= (ulong)fixedPrices.Count) return fixedPrices[(int)move - 1];

        var (_, offset, k) = Array.Find(goldBands, band => move <= band.LastMove);
        var amplitude = Amplitude(offset, constants.stage_gold_formula_coeff_1[k], move, constants.stage_gold_formula_coeff_2[k]);
        var ramps = new Ramps(717, 1000, (move - 1 - (ulong)fixedPrices.Count) / MovesOfStage, amplitude);
        var (starts, peaks) = (constants.stage_gold_formula_relACEGI_coeffs, constants.stage_gold_formula_peak148121620_coeffs);

        // The first section has a peak at each of its ends.
        if (ordinal > MovesOfSection) return Truncate(ramps.At(ordinal, starts, peaks[1..]));

        var first = ramps.Start(starts[0]) + ramps.Rise(peaks[0]);
        var last = ramps.Low + ramps.Rise(peaks[1]);
        return Truncate(first - (first - last) * (ordinal - 1) / (MovesOfSection - 1));
    }

    /// <summary>Of the next move, without a bonus.</summary>
    public static ulong GetFellowExpForStep(VelmorinGameProfile profile, Constants constants)
    {
        var (move, ordinal) = NextMove(profile.Stage);
        return GetFellowExpForStep(constants, move, ordinal);
    }

    /// <param name="globalStep">The number of the move among all, from 1.</param>
    /// <param name="pos">Its number in its stage, 1 to 20.</param>
    public static ulong GetFellowExpForStep(Constants constants, ulong globalStep, int pos)
    {
        var k = Array.FindLastIndex(experienceBands, band => globalStep > band.MovesBefore);
        var (movesBefore, offset) = experienceBands[k];
        var amplitude = Amplitude(offset, constants.stage_fellow_xp_formula_coeff_1[k], globalStep - movesBefore,
            constants.stage_fellow_xp_formula_coeff_2[k]);
        return Truncate(new Ramps(11, 34, (globalStep - 1) / MovesOfStage, amplitude)
            .At(pos, constants.stage_fellow_xp_formula_relACEGI_coeffs, constants.stage_fellow_xp_formula_peak48121620_coeffs));
    }

    /// <summary>The power of this stage's boss.</summary>
    public static ulong GetNegotiatePowerForStep(VelmorinGameProfile profile, Constants constants)
    {
        var stage = (int)profile.Stage.stage_num;
        return stage <= constants.stage_negotiate_power_constant_values.Count
            ? constants.stage_negotiate_power_constant_values[stage - 1]
            : RulesMath.ToUInt64(constants.stage_negotiate_power_formula_a * RulesMath.Pow(stage + 1.0, constants.stage_negotiate_power_formula_b));
    }

    /// <summary>The gold for the next boost, or for one that comes after some more.</summary>
    public static ulong CalculateBoostPrice(VelmorinGameProfile profile, MathFunctions mathFunctions, int boostsBefore = 0) =>
        RulesMath.ToUInt64(mathFunctions.Evaluate("stage_gold_buff_price", profile.Stage.stage_num) *
            mathFunctions.Evaluate("stage_gold_buff_price_up", profile.Stage.goldBoostCount + boostsBefore + 1));

    static (ulong Move, int Ordinal) NextMove(StageServerData stage) =>
        (StageCommandProcessor.GetStageGlobalStepNoNegotiate(stage.stage_num, stage.inner_id, stage.step) + 1, (int)stage.MovesMade + 1);

    static decimal Amplitude(decimal offset, float factor, ulong x, float exponent) =>
        offset + factor.ToDecimal() * RulesMath.Pow(x, exponent).ToDecimal();

    static ulong Truncate(decimal value) => (ulong)Math.Min(value, ulong.MaxValue);

    /// <summary>The ramps of one stage. Their low and high mark rise from stage to stage.</summary>
    readonly struct Ramps(decimal firstLow, decimal firstHigh, ulong stage, decimal amplitude)
    {
        public decimal Low { get; } = firstLow + 13.5m * stage;

        decimal Range => firstHigh + 23m * stage - Low;

        public decimal Start(float coefficient) => Low + Range * coefficient.ToDecimal() * amplitude;

        public decimal Rise(float peak) => Range * (peak.ToDecimal() + amplitude);

        public decimal At(int ordinal, List<float> starts, List<float> peaks)
        {
            if (ordinal > MovesOfStage) return Start(starts[MovesOfStage / MovesOfSection - 1]);

            var (section, move) = Math.DivRem(ordinal - 1, MovesOfSection);
            var start = Start(starts[section]);
            var end = start + Rise(peaks[section]);
            return start + (end - start) * move / (MovesOfSection - 1);
        }
    }
}
