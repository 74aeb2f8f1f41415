/*
 * Checks how cells of the family sheets become configuration and what the family rules answer from
 * it. Small sheets written in the tests are parsed and passed to a provider's Fill, and its
 * answers are compared; other tests question the rules of a prepared run. Bad input meets two
 * policies: slot lists and common settings drop the entry and go on, while the skin table throws.
 * A RecordingLog has to start before Fill, or the errors logged there would be missed.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class FamilyTablesTests
{
    /// <summary>
    /// An entry needs an id and a rarity, in either case; then may come a condition of three pieces
    /// and a text. So "a" without a rarity and "b:SR:5;6" with two pieces are dropped, and c after
    /// them is still read. A slot without a condition has an Unlock all the same, which prints as
    /// ";;".
    /// </summary>
    [Theory]
    [InlineData("a:SR", "a SR ;;")]
    [InlineData("a:sr:complete_stage_total;5;|b:UR:reach_rank_total;2;:#lock", "a SR complete_stage_total;5;, b UR reach_rank_total;2; #lock")]
    [InlineData("a|b:SR:5;6|c:R", "c R ;;")]
    [InlineData(" ", "")]
    public void Slots_for_fellows_of_the_player_s_choice(string cell, string slots) => Assert.Equal(slots,
        string.Join(", ", FamilyCustomBlessingSlotData.ReadList(cell).Select(slot =>
            $"{slot.SlotId} {slot.FellowRarity} {slot.Unlock!.Type};{slot.Unlock.Value};{slot.Unlock.Modulation} {slot.CustomUnlockLocalization}".TrimEnd())));

    [Fact]
    public void Blessed_fellows_are_those_of_open_slots_and_those_whom_the_player_placed()
    {
        // f1 and f3 have no condition to meet; f2 and c3 have one that a new player does not meet.
        var table = new FamilyDataProvider().Fill(Sheet.Parse("Family", """
            id,rarity,rarity_max,is_upgradeable,gender,assets,intimacy_base,blessing_power_base,blessing_slots,custom_blessing_slots
            amara,R,SR,true,Female,,1,1,f1|f2:reach_rank_total;9;|f3:,c1:SR|c2:SR|c3:SR:reach_rank_total;9;
            """));
        var run = new DualRun();
        FamilyOwnedData member = new() { Id = "amara", CustomBlessedFellows = { ["c1"] = "f4", ["c3"] = "f5" } };

        // f5 was placed in c3, but that slot is shut, and c2 is open but empty. Of the placed
        // fellows only f4 counts, after the fixed ones.
        Assert.Equal(["f1", "f3", "f4"], table.GetFellowIdsBlessedByFamilyMember(member, run.Profile, run.Rules.QuestProgressController)!);
        Assert.Null(table.GetFellowIdsBlessedByFamilyMember(new() { Id = "nobody" }, run.Profile, run.Rules.QuestProgressController));
        // No stella rows were given, yet level 0 is there.
        Assert.Equal([0], table.GetConfigData("amara")!.StellaLevels.Keys);
    }

    // One draw serves all levels, so a level's rate is also the chance to leap past it from nothing.
    [Fact]
    public void The_game_s_crafts_are_seldom_mastered_in_one_attempt()
    {
        var run = new DualRun();
        var functions = run.Rules.Config<MathFunctions>(run.Profile);
        foreach (var craft in run.Rules.FamilyModule.GetBuildingSkillsConfigData(run.Profile))
        {
            // The rate is read at the last step: a craft with 10 levels is tested at 9.
            var lastStep = run.Rules.Config<SkillsDataProvider>(run.Profile).Skills[craft.SkillId].LevelMax - 1;
            Assert.InRange(craft.LevelSuccessRate(functions).Evaluate(lastStep), 0.005, 0.03);
            Assert.InRange(craft.LevelSuccessRateEasy(functions).Evaluate(lastStep), 0.005, 0.03);
        }
    }

    [Fact]
    public void What_can_t_be_read_is_logged_and_left_out()
    {
        using var log = RecordingLog.Start();
        // The price is set beforehand to show that an unreadable value leaves it alone. Of the
        // three entries for Friendly the first lacks a number, the second is taken and the third
        // is a duplicate without effect. A bond may also be given by its number, as 30 is.
        var table = new FamilyCommonDataProvider { DoubleDatePrice = 3 }.Fill(Sheet.Parse("FamilyCommonData", """
            key,value
            bond_requirements,"Friendly:10;0,friendly:10;0;1,Friendly:9;9;9,30:100;50;3"
            bond_ambassador_rarity,Friendly:Z
            intimacy_gifts,"rose:5,tulip:many,"
            double_date_price,ten
            date_quick_max_count,1e2
            date_cg_multiplier,1.5
            """));

        // Loving asks for 100, 50 and a total family of 3, so with a total of 1 the answer falls
        // back to Friendly unless the total is ignored. Had 9;9;9 replaced 10;0;1, the first
        // answer would be Acquainted, as 1 is less than 9.
        Assert.Equal((FamilyBond.Friendly, FamilyBond.Loving, FamilyBond.Acquainted),
            (table.GetMaxAvailableBond(100, 50, 1), table.GetMaxAvailableBond(100, 50, 1, ignoreTotalFamily: true), table.GetMaxAvailableBond(9, 50, 1)));
        Assert.Equal((3, 1.5f, "rose"), (table.DoubleDatePrice, table.DateCgMultiplier, table.IntimacyGifts.Single().Key));
        // The whole list is compared, in the order of the sheet. The duplicate bond leaves no
        // line, but the comma at the end of the gifts leaves one for an empty gift.
        Assert.Equal(
        [
            "Invalid bond requirement data: Friendly:10;0",
            "Invalid bond ambassador rarity data: Friendly:Z",
            "Invalid intimacy gift data: tulip:many",
            "Invalid intimacy gift data: ",
            "Invalid double date price: ten",
            "Invalid quick date max count: 1e2",
        ], log.Errors.Select(line => line.Replace("[FamilyCommonDataProvider] FillFromSheetData: ", "")));
    }

    [Theory]
    [InlineData("amara,gala,star4,many,e1;skill_a;;,", null)]
    [InlineData("amara,gala,star4,,e1;skill_a,", "row 2, column effects")]
    [InlineData("amara,gala,star9,,,", "row 2, column grade")]
    [InlineData("amara,gala,star4,,,{", "row 2, column upgrades")]
    [InlineData("amara,gala,star4,,,\namara,gala,star4,,,", "row 3, column skin_id")]
    public void Skins(string rows, string? fault)
    {
        // The header is row 1, so the first skin is row 2 and its repetition is reported at row 3.
        var sheet = Sheet.Parse("FamilySkins", "character_id,skin_id,grade,max_level,effects,upgrades,assets\n" + rows);
        if (fault is not null)
        {
            // A bad row is both logged, with the skin's name, and thrown, with the row and column.
            using var log = RecordingLog.Start();
            Assert.Contains(fault, Assert.Throws<SheetException>(() => new FamilySkinsDataProvider().Fill(sheet)).Message);
            Assert.Contains("Error parsing skin \"gala\" for character \"amara\": ", log.Errors.Single());
            return;
        }

        var skin = Assert.Single(new FamilySkinsDataProvider().Fill(sheet).GetSkins("amara")!).Value;
        // A max_level of "many" is no fault: it is read as 0, and the skin can't be upgraded.
        Assert.Equal((0, false, "e1;skill_a;;", true), (skin.MaxLevel, skin.IsUpgradeable, skin.Effects.Single().ToString(), skin.BinaryUnlock!.IsEmpty));
    }

    [Fact]
    public void Questions_about_members()
    {
        var run = FamilySample.Player("amara");
        var (module, player) = (run.Rules.FamilyModule, run.Profile);

        // The highest bond and an undefined value are their own successors.
        Assert.Equal([FamilyBond.Affectionate, FamilyBond.ForeverPlusPlus, (FamilyBond)5],
            new[] { FamilyBond.Friendly, FamilyBond.ForeverPlusPlus, (FamilyBond)5 }.Select(FamilyModule.GetNextBond));
        // A member whom the player does not own, such as rafe, has rarity N, the same as an
        // unknown id.
        Assert.Equal((FellowRarity.R, FellowRarity.N, FellowRarity.N),
            (module.GetCurrentRarity("amara", player), module.GetCurrentRarity("rafe", player), module.GetCurrentRarity("nobody", player)));
        Assert.Equal((Rarity.C, Rarity.D), (module.GetAmbassadorRarity(player, FamilyBond.Friendly), module.GetAmbassadorRarity(player, FamilyBond.Loving)));
        Assert.Equal((false, true), (module.IsInfoWindowPageUnlocked(FamilyInfoPageType.Date, player, null, out _),
            module.IsInfoWindowPageUnlocked(FamilyInfoPageType.Gift, player, null, out _)));
        Assert.Equal(["amara", "rafe"], module.GetAllVisibleFamilyMembers(player).Select(member => member.Id));
        Assert.Equal((false, false), (module.CanBeExchanged("amara", player), module.CanBeExchanged("rafe", player)));
        // The look without a skin has level 1 even for bram, who is not owned. Festive was not
        // bought and has 0, while work was opened by its condition and has 1.
        Assert.Equal((1, 0, 1), (module.GetCurrentSkinLevel(player, "bram", ""), module.GetCurrentSkinLevel(player, "amara", "festive"),
            module.GetCurrentSkinLevel(player, "amara", "work")));
    }

    [Fact]
    public void Items_with_a_random_gain_stay_in_their_range()
    {
        var resource = new ResourceConfigData("box", "give;family_intimacy:1,family_intimacy:3", 1);
        // The two items are drawn separately: one draw of 1 to 3, doubled, would give only 2, 4
        // and 6. The seeds are fixed, so the result is the same on every run.
        var gains = Enumerable.Range(1, 200).Select(seed =>
            FamilyModule.GetCountBuffGachapon(new VelmorinGameProfile { RandomSeed = seed }, resource, 2)).ToHashSet();

        Assert.Equal([2, 3, 4, 5, 6], gains.Order());
    }
}
