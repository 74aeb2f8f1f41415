using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Velmorin.SharedRules.Tests;

public sealed class ConverterTests
{
    static readonly JsonSerializerOptions dialogues = new(RulesJson.Options)
    {
        Converters =
        {
            new SNullableConverter(), new JsonVector2Converter(), new JsonQuaternionConverter(), new JsonStringEnumConverter(),
            new TransitionPresetNameConverter(), new FadePresetNameConverter(),
        },
    };

    sealed class Scene
    {
        public SerializableNullable<float>? Speed { get; set; }
        public SerializableNullable<bool>? Loop { get; set; }
        public SerializableNullable<CoreType>? Type { get; set; }
        public SerializableNullable<Vector2>? Place { get; set; }
    }

    [Fact]
    public void An_optional_value_is_written_like_a_plain_one()
    {
        var text = """{"Speed":1.5,"Loop":null,"Type":"Power","Place":{"X":1.0,"Y":-0.25}}""";
        text = text.Replace("Power", Enum.GetNames<CoreType>()[1]);
        var scene = JsonSerializer.Deserialize<Scene>(text, dialogues)!;

        Assert.Equal(text, JsonSerializer.Serialize(scene, dialogues));
        Assert.Equal((1.5f, true, false), ((float?)scene.Speed, scene.Speed.HasValue(), scene.Loop.HasValue()));
        Assert.NotNull(scene.Loop);
        Assert.True(scene.Loop.ValueOrDefault(true));
        Assert.Equal(7, ((SerializableNullable<int>?)null).ValueOrDefault(7));
        Assert.Equal(new Vector2(1, -0.25f), JsonSerializer.Deserialize<Vector2>("""{"y":-0.25,"x":1}""", dialogues));
        Assert.Equal(new Quaternion(1, 2, 3, 4), JsonSerializer.Deserialize<Quaternion>("""{"X":1.0,"Y":2.0,"Z":3.0,"W":4.0}""", dialogues));
    }

    [Theory]
    [InlineData("\"Slide\"", "Slide")]
    [InlineData("""{"Value":"Slide"}""", "Slide")]
    [InlineData("""{"other":1,"value":"Slide"}""", "Slide")]
    [InlineData("""{ "other": 1 }""", """{"other":1}""")]
    [InlineData("3", "3")]
    [InlineData("true", "True")]
    [InlineData("null", null)]
    public void Old_and_new_tables_name_the_same_preset(string json, string? name)
    {
        Assert.Equal(name, JsonSerializer.Deserialize<FadePresetName>(json, dialogues)?.Value);
        var preset = JsonSerializer.Deserialize<TransitionPresetName>(json, dialogues);
        Assert.Equal(JsonSerializer.Serialize(name, dialogues), JsonSerializer.Serialize(preset, dialogues));
    }
}
