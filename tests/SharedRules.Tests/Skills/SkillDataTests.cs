/*
 * Covers how a skill becomes text and how the skill sheet is read. Values are calculated from a
 * formula for a level and then formatted, while targets are parsed into a uniform form from which
 * a translation key is derived. Names and descriptions are looked up by those keys through Texts,
 * a small dictionary in place of real translations.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class SkillDataTests
{
    static readonly MathFunctions functions = new();

    sealed class Texts(Dictionary<string, string> texts) : ILocalization
    {
        /// <summary>
        /// Returning false for a missing key is what lets a skill move on to the text of its kind;
        /// GetTranslation returns the key itself instead.
        /// </summary>
        public bool TryGetTranslation(string? key, [NotNullWhen(true)] out string? text, params object[] args) => texts.TryGetValue(key ?? "", out text);
        public string GetTranslation(string? key) => texts.GetValueOrDefault(key ?? "", key ?? "");
        public string ApplyEndings(string text) => text;
    }

    /// <summary>
    /// Multipliers are shown as percentages, so 0.05 becomes +5%. The short form shortens
    /// thousands, 1234 to 1.23K, and rounds to two decimals, 12.3456% to 12.35%.
    /// </summary>
    [Theory]
    [InlineData(StatBuffCalculationType.Addition, "2.5", "+2.5", "+2.5")]
    [InlineData(StatBuffCalculationType.Addition, "1234", "+1234", "+1.23K")]
    [InlineData(StatBuffCalculationType.BaseMultiplier, "0.05", "+5%", "+5%")]
    [InlineData(StatBuffCalculationType.FinalMultiplier, "0.123456", "+12.3456%", "+12.35%")]
    public void Values_as_text(StatBuffCalculationType kind, string formula, string text, string shortText)
    {
        var skill = new SkillData { BuffCalculation = kind, LevelValueFunction = formula };
        Assert.Equal((text, shortText), (skill.GetValueString(1, functions), skill.GetValueString(1, functions, shortString: true)));
    }

    /// <summary>
    /// Entity and kind are read without regard to case and written back in their standard spelling;
    /// unknown ones become None. Only the first two colons divide, so the value "a:b" stays whole.
    /// Most keys lower the case of the value, but the one for buildings keeps it.
    /// </summary>
    [Theory]
    [InlineData("Fellow", "Fellow:All:", "")]
    [InlineData("fellow:ID:hero_07", "Fellow:Id:hero_07", "#fellow_id_hero_07_name")]
    [InlineData("Fellow:Id:a:b", "Fellow:Id:a:b", "#fellow_id_a:b_name")]
    [InlineData("Family:Id:Amara", "Family:Id:Amara", "#family_id_amara_name")]
    [InlineData("Building:Id:Market", "Building:Id:Market", "#building_name_Market")]
    [InlineData("Artifact:Id:Compass", "Artifact:Id:Compass", "#artifact_id_compass")]
    [InlineData("Artifact:Rarity:SR/SSR", "Artifact:Rarity:SR/SSR", "#rarity_sr/ssr")]
    [InlineData("Felow:All", "None:All:", "")]
    [InlineData("Fellow:Al:x", "Fellow:None:x", "")]
    [InlineData("", "None:All:", "")]
    public void Targets(string cell, string target, string key)
    {
        var buffTarget = new BuffTargetData(cell);
        Assert.Equal((target, key), (buffTarget.ToString(), buffTarget.GetTargetLocalizationKey()));
    }

    [Fact]
    public void A_skill_without_texts_takes_those_of_its_kind()
    {
        // No text exists under the skill's own id, so the key is made from entity, kind and buff
        // type. {0} stands for the value and {1} for the translated target, here "brave".
        var skill = new SkillData { Id = "Brave_1", BuffType = "Power", BuffTarget = new("Fellow:Type:Brave") };
        var texts = new Dictionary<string, string>
        {
            ["#skill_data_fellow_type_power_name"] = "Strength of the {1}",
            ["#skill_data_fellow_type_power_description"] = "{0} power for the {1}",
            ["#type_brave"] = "brave",
        };
        Assert.Equal("Strength of the brave", skill.GetNameLocalization(new Texts(texts)));
        Assert.Equal("+5% power for the brave", skill.GetDescriptionLocalization("+5%", new Texts(texts)));
        // A text under the skill's own id, in lower case, wins over the one shared by its kind.
        texts["#skill_id_brave_1_name"] = "Courage";
        Assert.Equal("Courage", skill.GetNameLocalization(new Texts(texts)));
    }

    [Fact]
    public void The_sheet()
    {
        // The calculation type ignores case, and a level_max that is no number becomes 0 without
        // stopping the load. A repeated id, in contrast, rejects the sheet.
        var table = new SkillsDataProvider().Fill(Sheet.Parse("Skills.csv", "id,buff_calculation,level_max\na,finalMULTIPLIER,many\nb,,3\n"));
        Assert.Equal((StatBuffCalculationType.FinalMultiplier, 0, 3), (table.Skills["a"].BuffCalculation, table.Skills["a"].LevelMax, table.Skills["b"].LevelMax));
        Assert.Throws<SheetException>(() => new SkillsDataProvider().Fill(Sheet.Parse("Skills.csv", "id\na\na\n")));

        using var log = RecordingLog.Start();
        // Filling the same table again drops the earlier skills, so a and b are gone although the
        // new row is skipped.
        table.Fill(Sheet.Parse("Skills.csv", "icon\nx\n"));
        Assert.Empty(table.Skills);
        Assert.Contains("The row has no field id, skipped", string.Join("\n", log.Lines));
    }

    [Fact]
    public void Stats_by_category()
    {
        Assert.Equal(["Earning", "HireCost", "LevelLimit"], BuffTypeRegistry.GetNamesFor(BuffCategory.Building));
        Assert.Empty(BuffTypeRegistry.GetNamesFor(BuffCategory.Resource));
        // A name missing from the list is replaced by the first entry, a listed one is kept, and
        // without a list the result is empty.
        Assert.Equal("a", BuffTypeRegistry.ValidateOrDefault("b", ["a", "c"]));
        Assert.Equal("c", BuffTypeRegistry.ValidateOrDefault("c", ["a", "c"]));
        Assert.Equal("", BuffTypeRegistry.ValidateOrDefault("c", null));
    }
}
