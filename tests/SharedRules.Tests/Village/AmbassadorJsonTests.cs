namespace Velmorin.SharedRules.Tests;

public sealed class AmbassadorJsonTests
{
    [Fact]
    public void Whatever_changes_in_an_ambassador_is_written()
    {
        var ambassador = new AmbassadorServerData();
        foreach (var field in typeof(AmbassadorServerData).GetFields())
        {
            var before = RulesJson.Write(ambassador);
            field.SetValue(ambassador, field.GetValue(ambassador) switch
            {
                int => 7,
                ulong => 7ul,
                Enum value => Enum.ToObject(field.FieldType, Convert.ToInt32(value) + 1),
                SortedTextMap<decimal> => new SortedTextMap<decimal> { ["RankBonus"] = 7 },
                _ => "new",
            });

            Assert.NotEqual(before, RulesJson.Write(ambassador));
            Assert.Equal(RulesJson.Write(ambassador), RulesJson.Write(RulesJson.Copy(ambassador)));
        }
    }
}
