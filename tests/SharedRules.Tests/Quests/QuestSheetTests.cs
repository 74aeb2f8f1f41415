/*
 * Follows a quest from its row in a CSV sheet to the text a player reads. The first tests parse
 * rows into lists by activity or group and check how faults are located; the later ones check
 * descriptions, repeat counts and the text of a lock. Texts stands in for the translations: it
 * returns an unknown key unchanged and marks finished sentences with a bar, so the expected
 * strings show which key was looked up and when the endings were applied.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class QuestSheetTests
{
    /// <summary>
    /// A row must have its cells in this order. Rewards with several entries need quotes, since the
    /// comma also separates columns.
    /// </summary>
    const string Header = "id,activity_name,activity_group,quest_type,quest_value,modulation,rep_limit," +
        "binary_unlock_type,binary_unlock_value,binary_unlock_modulation,reward_id,reward_value,order\n";

    [Fact]
    public void Quests_stand_under_their_activity_or_group()
    {
        // ParseQuestsFromConfig fills the dictionary it is given, so the result is read from this
        // object after the call.
        var quests = new QuestSerializedDictionary();
        FeatureQuestConfigData.ParseQuestsFromConfig(Sheet.Parse("Quests.csv", Header + """
            7,daily,,reach_rank_total, 5*x+10 ,,5,reach_rank_total,2,,"gems,gold","3,4",
            8,,fairs,reach_rank_total,3,,,,,,,,-2
            9,daily,,complete_stage_total,3-2,,many,,,,,,
            """).Rows, quests);

        // Row 8 has no activity name and is filed under its group. Rows 7 and 9 share a list and
        // keep the order of the sheet.
        Assert.Equal(["daily: 7 9", "fairs: 8"],
            quests.Select(list => $"{list.Key}: {string.Join(' ', list.Value.quests.Select(quest => quest.id))}"));
        var first = quests["daily"].quests[0];
        // Ids and amounts are matched by position: "gems,gold" with "3,4" gives 3 gems and 4 gold.
        Assert.Equal("resource,gems,3 resource,gold,4", string.Join(' ', first.rewards));
        Assert.Equal("reach_rank_total;2;", first.binaryQuestUnlock.ToString());
        // The spaces around the formula are ignored. With x = 2 it gives 5*2+10 = 20; without an x
        // the result is 0 and not the constant 10.
        Assert.Equal((0UL, 20UL), (first.questConfigData.GetQuestValue(null, null), first.questConfigData.GetQuestValue(2, null)));
        // An empty or unreadable rep_limit becomes -1. An empty order becomes the position of the
        // row in the sheet: quest 9 gets 3 although it is second in its list, while the -2 of
        // quest 8 is kept.
        Assert.Equal([(5, 1), (-1, 3), (-1, -2)], quests.Values.SelectMany(list => list.quests)
            .Select(quest => (quest.questConfigData.rep_limit, quest.order)));
    }

    /// <summary>
    /// The header is row 1, so the single data row is reported as row 2. The message also names the
    /// column, which lets the editor of a sheet find the cell.
    /// </summary>
    [Theory]
    [InlineData("x,daily,,reach_rank_total,3,,,,,,,,", "column id")]
    [InlineData("7,daily,,complete_stage_total,3-x,,,,,,,,", "column quest_value: \"3-x\": [complete_stage_total] Invalid stage value: 3-x")]
    public void A_fault_names_its_cell(string row, string message)
    {
        var fault = Assert.Throws<SheetException>(() =>
            FeatureQuestConfigData.ParseQuestsFromConfig(Sheet.Parse("Quests.csv", Header + row).Rows, []));

        Assert.Contains("Quests.csv, row 2, " + message, fault.Message);
    }

    /// <summary>
    /// The key is "#quest_descr_" and the type, with "_mod" added when there is a modulation. For
    /// fellow_rarity_total with "tamsin/SR" the two halves fill %fellow% and %fellow_rarity%,
    /// giving "Tamsin: SR star". Large numbers are shortened, 2345678 to 2.35M, and a type without
    /// a text shows its key.
    /// </summary>
    [Theory]
    [InlineData("build_building_total", "1", "FishFarm", "Build Fish farm|")]
    [InlineData("complete_stage_total", "3-2", "", "Reach 3-2|")]
    [InlineData("reach_income_total", "2345678", "", "Earn 2.35M|")]
    [InlineData("fellow_rarity_total", "1", "tamsin/SR", "Tamsin: SR star|")]
    [InlineData("has_fellow_total", "1", "tamsin", "Meet Tamsin|")]
    [InlineData("no_text_total", "1", "", "#quest_descr_no_text_total|")]
    public void Goals_describe_themselves(string type, string value, string modulation, string text) =>
        Assert.Equal(text, new QuestProgressConfigData(type, value, modulation).GetDescription(new Texts()));

    [Fact]
    public void Repeatable_quests_tell_their_count()
    {
        var quest = new QuestConfigData("daily", "", 1, "", 5, new QuestProgressConfigData("reach_income_total", "5", ""));

        // The count follows the bar, so it is added after the endings have been applied to the
        // sentence. A limit of 999999 shows no count.
        Assert.Equal("Earn 5| (2/5)", Describe(quest));
        Assert.Equal("Earn 5|", Describe(quest with { rep_limit = 999999 }));

        static string Describe(QuestConfigData quest) => new QuestDataWrapper(
            new FeatureQuestConfigData { questConfigData = quest }, new QuestServerData { RepeatCount = 2 }).GetDescription(new Texts());
    }

    [Fact]
    public void A_lock_names_the_first_condition_that_is_not_met()
    {
        var sample = ConditionSample.Create();
        var (profile, controller) = (sample.Profile, sample.Rules.QuestProgressController);
        // Three conditions, joined by "and" and matched by position. The sample has tamsin but an
        // income of 2500, so the second is the first one missed; the third holds a placeholder
        // that is filled in by the caller.
        var unlock = new BinaryUnlockData("has_fellow_total,reach_income_total,has_fellow_total", "1,9000,1", "tamsin,,%who%");
        var plain = new BinaryUnlockable { BinaryUnlock = new BinaryQuest(unlock.Type, unlock.Value, unlock.Modulation) };
        var shared = new UnlockableConfigEntity(unlock);

        Assert.False(plain.IsUnlocked(profile, controller, new Texts(), out var description));
        Assert.Equal("Earn 9K|", description);
        Assert.Equal("Earn 9K|", shared.GetLockDescription(profile, controller, new Texts()));
        // Meeting the income moves the lock on to the third condition. With osric, whom the player
        // lacks, it names him; with kofi all are met and the text is empty.
        profile.Statistic.MaxIncome = 9000;
        Assert.Equal("Meet Osric|", shared.GetLockDescription(profile, controller, new Texts(), [("%who%", "osric")]));
        Assert.Equal("", shared.GetLockDescription(profile, controller, new Texts(), [("%who%", "kofi")]));
        // A text given with the entity replaces the description of the missed condition.
        Assert.Equal("Soon", new UnlockableConfigEntity(unlock, "#soon").GetLockDescription(profile, controller, new Texts()));
    }

    sealed class Texts : ILocalization
    {
        static readonly Dictionary<string, string> known = new()
        {
            ["#quest_descr_build_building_total_mod"] = "Build %building%",
            ["#quest_descr_complete_stage_total"] = "Reach %val%",
            ["#quest_descr_reach_income_total"] = "Earn %val%",
            ["#quest_descr_fellow_rarity_total_mod"] = "%fellow%: %fellow_rarity%",
            ["#quest_descr_has_fellow_total_mod"] = "Meet %fellow%",
            ["#building_name_FishFarm"] = "Fish farm",
            ["#fellow_id_tamsin_name"] = "Tamsin",
            ["#fellow_id_osric_name"] = "Osric",
            ["#sr"] = "SR star",
            ["#soon"] = "Soon",
        };

        /// <summary>
        /// Returns the key itself when nothing is known, whereas TryGetTranslation below reports
        /// false, so callers can tell a missing text apart.
        /// </summary>
        public string GetTranslation(string? key) => known.GetValueOrDefault(key ?? "", key ?? "");

        public bool TryGetTranslation(string? key, [NotNullWhen(true)] out string? text, params object[] args) =>
            known.TryGetValue(key ?? "", out text);

        public string ApplyEndings(string text) => text + "|";
    }
}
