namespace Velmorin.SharedRules.Tests;

public sealed class TextUtilsTests
{
    enum Rarity { N, SSR = 5, Best = 5 }

    [Fact]
    public void Lists()
    {
        Assert.Equal([1, 2, 3], CollectionUtils.StringToIntList("1, 2,3", ','));
        Assert.Equal([0.5f, -200], CollectionUtils.StringToFloatList("0.5;-2e2", ';'));
        Assert.Equal(["a", "", "b"], CollectionUtils.StringToStringList("a,,b", ","));
        Assert.Empty(CollectionUtils.StringToIntList("", ','));
        Assert.Throws<FormatException>(() => CollectionUtils.StringToIntList("1,,3", ','));
        Assert.Throws<OverflowException>(() => CollectionUtils.StringToUlongList("-1", ','));
    }

    [Fact]
    public void Enumerations_by_name()
    {
        Assert.Equal(Rarity.SSR, EnumParser<Rarity>.Convert("ssr"));
        Assert.Equal([Rarity.N, Rarity.SSR], EnumParser<Rarity>.Convert(["n", "BEST"]));
        Assert.Equal(Rarity.N, EnumParser<Rarity>.Convert("5", Rarity.N));
        Assert.False(EnumParser<Rarity>.TryConvert("5", out _));
        Assert.Equal($"Enum {typeof(Rarity).FullName} doesn't have a case for value = UR",
            Assert.Throws<ArgumentException>(() => EnumParser<Rarity>.Convert("UR")).Message);

        Assert.Equal(Rarity.SSR, EnumUtils<Rarity>.SafeParse("5"));
        Assert.StartsWith("Cannot parse enum value: UR e: ",
            Assert.Throws<ArgumentException>(() => EnumUtils<Rarity>.SafeParse("UR")).Message);
        Assert.Equal([Rarity.N, Rarity.SSR], EnumUtils<Rarity>.CreateFullDictionaryWithNew<List<int>>().Keys);
    }

    [Theory]
    [InlineData("X", "aYbXc")]
    [InlineData("", "YaXbXc")]
    [InlineData("x", "aXbXc")]
    public void Only_the_first_is_replaced(string oldText, string expected) =>
        Assert.Equal(expected, "aXbXc".ReplaceFirst(oldText, "Y"));
}
