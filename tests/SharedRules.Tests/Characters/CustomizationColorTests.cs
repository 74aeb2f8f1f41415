namespace Velmorin.SharedRules.Tests;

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

    sealed class Material : IMaterialProperties
    {
        public readonly Dictionary<string, object> Set = [];

        public void SetColor(string property, MaterialColor color) => Set.Add(property, color);

        public void SetFloat(string property, float value) => Set.Add(property, value);
    }

    [Fact]
    public void A_picture_gets_what_to_replace_and_by_what()
    {
        var material = new Material();
        var preset = new CharacterCustomizationCustomColorPreset { G = { BaseColorMax = new(120, 100, 100), Mid = { Shadow = 0.5f } } };
        CharacterCustomizationUtils.ApplyBaseColors(material, preset);
        CharacterCustomizationUtils.ApplyCustomColors(material, preset, new() { R = new(0, 50), G = new(0, 50), B = new(0, 50) });

        Assert.Equal(new[] { "R", "G", "B" }.SelectMany(channel => new[] { "BeforeMin", "BeforeMax", "AfterMin", "AfterMax", "HighlightStrength", "ShadowStrength" }
            .Select(name => $"_{channel}{name}")).Order(), material.Set.Keys.Order());
        Assert.Equal(new MaterialColor(0, 1, 0), material.Set["_GBeforeMax"]);
        Assert.Equal(0.5f, material.Set["_GShadowStrength"]);

        CharacterCustomizationUtils.ApplyBaseColors(material, null);
        CharacterCustomizationUtils.ApplyCustomColors(material, null, new());
    }
}
