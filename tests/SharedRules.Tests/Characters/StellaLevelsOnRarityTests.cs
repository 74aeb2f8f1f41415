namespace Velmorin.SharedRules.Tests;

public sealed class StellaLevelsOnRarityTests
{
    [Theory]
    [InlineData(0, FellowRarity.R, 0)]
    [InlineData(5, FellowRarity.R, 5)]
    [InlineData(6, FellowRarity.SR, 1)]
    [InlineData(12, FellowRarity.SR, 5)]
    public void Stella_levels_raise_the_rarity(int stellaLevel, FellowRarity rarity, int onRarity)
    {
        var levels = StellaLevelsOnRarity.Read("R:5, sr : 5,31:9,R:7,SSR", new FellowCommonDataProvider());

        Assert.Equal(rarity, levels.GetRarity(FellowRarity.R, FellowRarity.SR, stellaLevel, out var levelsOnRarity));
        Assert.Equal(onRarity, levelsOnRarity);
    }
}
