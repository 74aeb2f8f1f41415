/*
 * Tests how unlock conditions are read from lists of types, values and modulations, given as three
 * columns or packed into one text with semicolons. The three lists are matched by position, and a
 * comma between types joins them like "&". A last test fills placeholders in a row that serves
 * several characters.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class BinaryQuestTests
{
    [Fact]
    public void Reads_columns_and_the_packed_form_alike()
    {
        var columns = new BinaryQuest("( reach_rank_total | complete_stage_total ),has_fellow_total", "5,3-2,x+1", ",,tamsin ");
        var packed = new BinaryQuest(columns.GetConfigUnlockString());

        Assert.Equal(columns.ToString(), packed.ToString());
        Assert.True(packed.ComplexCondition);
        // Stage 3-2 is stored as the single number 47. A value that is no number, such as x+1, is
        // kept as text beside a 0, and the space after tamsin is trimmed.
        Assert.Equal([("reach_rank_total", 5, null, ""), ("complete_stage_total", 47, null, ""), ("has_fellow_total", 0, "x+1", "tamsin")],
            packed.GetAllUnlocks().Select(one => (one.quest_type, (int)one.quest_value, one.quest_string_value, one.modulation)));
    }

    [Theory]
    [InlineData("")]
    [InlineData(";5;f01")]
    public void Without_a_type_there_is_no_condition(string packed) => Assert.True(new BinaryQuest(packed).IsEmpty);

    /// <summary>
    /// A missing value or modulation is an error even if it would be empty, and an operator must
    /// have a name after it.
    /// </summary>
    [Theory]
    [InlineData("a;1", "Can't parse BinaryQuest, Invalid data format: a;1")]
    [InlineData("a,b;1;,", "unlock_type count != unlock_value count, unlockTypes:a&b, unlockValues: 1")]
    [InlineData("a,b;1,1;", "unlock_type count != unlock_value count, unlockTypes:a&b, unlockModulations: ")]
    [InlineData("complete_stage_total;3-x;", "[complete_stage_total] Invalid stage value: 3-x")]
    [InlineData("a|b&;1,1,1;,,", "a condition has no name: a|b&")]
    public void Says_what_is_wrong(string packed, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => new BinaryQuest(packed)).Message);

    [Fact]
    public void One_row_serves_every_character()
    {
        var entity = new UnlockableConfigEntity(BinaryUnlockData.FromJson(
            "{\"Type\":\"family_bond_total\",\"Value\":\"1\",\"Modulation\":\"%family_id%/Friendly\"}"));

        // Without replacements the placeholder stays in the text.
        Assert.Equal("%family_id%/Friendly", entity.GetUnlock(null).GetFirst()!.modulation);
        Assert.Equal("amara/Friendly", entity.GetUnlock([("%family_id%", "amara")]).GetFirst()!.modulation);
        Assert.True(new UnlockableConfigEntity(BinaryUnlockData.FromJson("")).GetUnlock([("a", "b")]).IsEmpty);
    }
}
