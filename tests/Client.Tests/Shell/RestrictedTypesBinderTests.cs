/*
 * Tests the JSON converter that picks a class by the "$type" of an object, within the family of
 * Step. Wait and Both are allowed, Both also nests further steps, and Stranger lies outside the
 * family.
 */
using System.Text.Json;

namespace Velmorin.Client.Tests;

public sealed class RestrictedTypesBinderTests
{
    abstract class Step;

    sealed class Wait : Step
    {
        public int Seconds { get; set; }
    }

    sealed class Both : Step
    {
        public List<Step> Steps { get; set; } = [];
    }

    sealed class Stranger;

    static readonly JsonSerializerOptions json = new() { Converters = { new RestrictedTypesBinder(typeof(Step)) } };

    [Fact]
    public void Objects_name_their_class()
    {
        const string text = """{"$type":"Both","Steps":[{"$type":"Wait","Seconds":2}]}""";

        var both = Assert.IsType<Both>(JsonSerializer.Deserialize<Step>(text, json));
        Assert.Equal(2, Assert.IsType<Wait>(Assert.Single(both.Steps)).Seconds);
        // Writing gives the same text back, with "$type" first at both levels.
        Assert.Equal(text, JsonSerializer.Serialize<Step>(both, json));
        // What follows the comma in the name doesn't matter.
        Assert.IsType<Wait>(JsonSerializer.Deserialize<Step>("""{"$type":"Wait, Game"}""", json));
        Assert.Null(JsonSerializer.Deserialize<Step>("null", json));
    }

    /// <summary>
    /// A class outside the family, a system class, an object without "$type" and an array must all
    /// be refused.
    /// </summary>
    [Theory]
    [InlineData("""{"$type":"Stranger"}""")]
    [InlineData("""{"$type":"System.Diagnostics.Process"}""")]
    [InlineData("""{"Seconds":2}""")]
    [InlineData("[]")]
    public void Nothing_else_is_made(string text)
    {
        _ = new Stranger();
        Assert.Throws<JsonException>(() => JsonSerializer.Deserialize<Step>(text, json));
    }
}
