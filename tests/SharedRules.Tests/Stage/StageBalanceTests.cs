namespace Velmorin.SharedRules.Tests;

public sealed class StageBalanceTests
{
    const string Factors = "1.5,2.5,3.5,4.5,5.5,6.5,7.5", Exponents = "0.1,0.2,0.3,0.4,0.5,0.6,0.7";
    const string Starts = "0.81,0.86,0.91,0.96,1.01", Peaks = "0.11,0.22,0.33,0.44,0.55,0.66";

    /// <summary>No two coefficients are alike, so that a wrong one shows.</summary>
    static readonly Constants sample = ChangedConstants.Of("stage_gold_price_const_values=5,9",
        "stage_gold_formula_coeff_1=" + Factors, "stage_gold_formula_coeff_2=" + Exponents,
        "stage_gold_formula_relACEGI_coeffs=" + Starts, "stage_gold_formula_peak148121620_coeffs=" + Peaks,
        "stage_fellow_xp_formula_coeff_1=" + Factors, "stage_fellow_xp_formula_coeff_2=" + Exponents,
        "stage_fellow_xp_formula_relACEGI_coeffs=" + Starts, "stage_fellow_xp_formula_peak48121620_coeffs=" + Peaks,
        "stage_negotiate_power_constant_values=600,5000", "stage_negotiate_power_formula_a=2.5", "stage_negotiate_power_formula_b=1.5");

    static VelmorinGameProfile Before(ulong move) =>
        new() { Stage = { stage_num = (move - 1) / 20 + 1, inner_id = (move - 1) % 20 / 4 + 1, step = (move - 1) % 4 } };

    /// <summary>The figures were worked out apart from this code, at the ends of the bands.</summary>
    [Theory]
    [InlineData(2, 9, 75)]
    [InlineData(3, 1730, 96)]
    [InlineData(22, 2084, 131)]
    [InlineData(60, 2921, 319)]
    [InlineData(61, 5526, 179)]
    [InlineData(100, 6970, 488)]
    [InlineData(101, 6205, 221)]
    [InlineData(250, 6141, 1348)]
    [InlineData(251, 16871, 1676)]
    [InlineData(1006, 33000, 4283)]
    [InlineData(1021, 109745, 4286)]
    [InlineData(5000, 765855, 206998)]
    [InlineData(5013, 1005406, 32288)]
    [InlineData(10004, 8288454, 102834)]
    [InlineData(30000, 92521981, 22329555)]
    [InlineData(30001, 83194230, 182116)]
    [InlineData(45001, 531639121, 36255107)]
    [InlineData(60018, 641721220, 2755519)]
    public void Price_and_experience_of_a_move(ulong move, ulong price, ulong experience) => Assert.Equal((price, experience),
        (StageBalanceCalculator.GetMovementGoldPriceForStep(Before(move), sample), StageBalanceCalculator.GetFellowExpForStep(Before(move), sample)));

    [Theory]
    [InlineData(2, 5000)]
    [InlineData(3, 20)]
    [InlineData(4, 27)]
    public void Power_of_a_boss(ulong stage, ulong power) =>
        Assert.Equal(power, StageBalanceCalculator.GetNegotiatePowerForStep(Before(20 * stage), sample));

    [Fact]
    public void The_games_own_numbers_serve_far_beyond_their_lists()
    {
        var constants = TestContent.Sheets.GetConfigDataProvider<Constants>();

        Assert.All<ulong>([1, 300, 1021, 5001, 10_001, 45_001, 99_999], move => Assert.NotEqual(0UL, Math.Min(
            StageBalanceCalculator.GetMovementGoldPriceForStep(Before(move), constants), StageBalanceCalculator.GetFellowExpForStep(Before(move), constants))));
    }
}
