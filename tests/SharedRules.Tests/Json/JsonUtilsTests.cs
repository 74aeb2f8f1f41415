namespace Velmorin.SharedRules.Tests;

public sealed class JsonUtilsTests
{
    [Theory]
    [InlineData("""{"a":1,"b":[1,2]}""", """{"b":[1,3],"c":true,"a":1}""", "/b[1]: 2 != 3\n/c: MISSING != true\n")]
    [InlineData("""{"a":1}""", """{"a":"1"}""", "/a: TYPE Integer != String\n")]
    [InlineData("""{"a":{"b":"x"},"d":null}""", """{"a":{"b":"y"}}""", "/a/b: x != y\n/d: null != MISSING\n")]
    [InlineData("""[1.5,[]]""", """[1.5,[],{}]""", "[2]: MISSING != {}\n")]
    [InlineData("""{"a":[{"b":2.0}]}""", """{"a":[{"b":2.0}]}""", "")]
    public void Differences_are_told_by_their_place(string first, string second, string differences) =>
        Assert.Equal(differences, JsonUtils.GetJsonDiff(first, second));
}
