namespace Velmorin.SharedRules.Tests.Characters;

public sealed class CustomizationColorTests
{
    [Theory]
    [InlineData(0, 0, 100, 1, 1, 1)]
    [InlineData(120, 100, 100, 0, 1, 0)]
    [InlineData(360, 100, 100, 1, 0, 0)]
    [InlineData(-30, 100, 100, 1, 0, 0.5)]
    public void Colours_from_hue_saturation_and_value(int h, int s, int v, float r, float g, float b)
    {
        var color = CharacterCustomizationUtils.HSVToRGB(new HSV(h, s, v));

        Assert.Equal([r, g, b], [color.R, color.G, color.B], (a, b) => Math.Abs(a - b) < 0.005f);
    }

    [Fact]
    public void The_choice_lies_between_two_points_of_the_preset()
    {
        var preset = new CharacterCustomizationCustomColorChannelPreset
        {
            Dark = new() { LumaMax = 0 },
            Mid = new() { LumaMax = 50, HueOffset = 10, Shadow = 1 },
            Light = new() { LumaMax = 100 },
        };

        var middle = CharacterCustomizationUtils.GetResultColor(new(20, 50), preset);
        var light = CharacterCustomizationUtils.GetResultColor(new(20, 100), preset);

        Assert.Equal((new HSV(390, 0, 0), new HSV(380, 0, 50), 0f, 1f), middle);
        Assert.Equal(new HSV(380, 0, 100), light.Max);
    }
}
