/*
 * Checks what happens to a profile when rewards are applied, for the kinds from resources and
 * characters to artifacts, clothes and gifts, and what is shown for a reward. Most tests call
 * Give, which passes the rewards to the applier in order, and then read the shared profile field.
 * A reward that names something unknown or already owned is logged and changes nothing, while an
 * unknown type or unreadable value throws. Tests on event points and leaderboards build a second
 * host with other content but use the same profile.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class RewardsApplierTests
{
    /// <summary>
    /// The host and the profile are new for each test case, as xUnit creates the class anew, so a
    /// test starts with no characters.
    /// </summary>
    readonly RulesHost rules = RulesHost.Create(TestContent.Sheets);
    readonly VelmorinGameProfile profile = DualRun.NewPlayer();

    void Give(params RewardBase[] rewards) => rules.RewardsApplier.ApplyRewards(profile, rewards, new Reason());

    /// <summary>
    /// Several spellings of the type lead to resources, and the alias is stored under the id it
    /// stands for. Fame comes before gold although it was given later, because the profile keeps
    /// its resources sorted by id.
    /// </summary>
    [Fact]
    public void Resources()
    {
        Give(new("Resource", "gold", 5), new("fame_", "fame", 7), new("resources", "tryitout", 2));

        Assert.Equal("fame:7 gold:5 roaming_energy:2",
            string.Join(" ", profile.Resources.Resources.Select(resource => $"{resource.Key}:{resource.Value}")));
    }

    /// <summary>
    /// The preview has to be asked for before the rewards are given; afterwards dario would be
    /// owned and both entries would turn into fragments. It must also count the first entry when it
    /// judges the second, as the profile doesn't hold him yet.
    /// </summary>
    [Theory]
    [InlineData("fellow")]
    [InlineData("Fellows")]
    public void A_preview_shows_the_fragments_that_somebody_brings_who_comes_twice(string type)
    {
        RewardBase[] twice = [new(type, "dario", 1), new(type, "dario", 1)];

        var shown = rules.RewardsApplier.AsReceived(profile, twice);
        Give(twice);

        // A reward that arrives as it is comes back as the same object; the converted one must
        // show the amount that was really given.
        Assert.Same(twice[0], shown[0]);
        Assert.Equal(("fellowfragment_dario", profile.GetResourceCount("fellowfragment_dario", rules)), (shown[1].RewardId, shown[1].Count));
    }

    /// <summary>
    /// The sheet is replaced by one with a vip_temporary_ resource. A single gift of 5 vip then
    /// credits both balances in full, while gold has no such twin.
    /// </summary>
    [Fact]
    public void Vip_points_count_in_the_event_shops_too()
    {
        var resources = new ResourcesConfigProvider().Fill(Sheet.Parse("Resources.csv", """
            id,exchange_id,exchange_price,restore_time,restore_limit,icon,rarity,is_hidden,is_event,alias
            vip,,,,,,N,,,
            vip_temporary_spring,,,,,,N,,,
            gold,,,,,,N,,,
            """));

        RulesHost.Create(TestContent.With(resources)).RewardsApplier
            .ApplyRewards(profile, [new("resource", "vip", 5), new("resource", "gold", 1)], new Reason());

        Assert.Equal([("gold", 1UL), ("vip", 5UL), ("vip_temporary_spring", 5UL)],
            profile.Resources.Resources.Select(resource => (resource.Key, resource.Value)));
    }

    /// <summary>
    /// A second arrival, also under the plural type, leaves the collection alone and turns into 40
    /// fragments.
    /// </summary>
    [Fact]
    public void Characters_come_once_then_as_fragments()
    {
        Give(new("fellow", "tamsin", 1), new("fellows", "tamsin", 1), new("family", "amara", 1), new("family", "amara", 1));

        var fellow = Assert.Single(profile.Fellows.Collection!);
        Assert.Equal(("tamsin", 1, 0), (fellow.Id, fellow.Level, fellow.LastLimitBreakLevel));
        Assert.Equal("amara", Assert.Single(profile.Family.Collection!).Id);
        Assert.Equal((40UL, 40UL),
            (profile.Resources.Resources["fellowfragment_tamsin"], profile.Resources.Resources["familyfragment_amara"]));
    }

    /// <summary>
    /// The skins are kept although neither character is in the collection, so owning a skin doesn't
    /// require its character. In scene ids what follows the second underscore is the action, which
    /// may itself contain one: "wave_back".
    /// </summary>
    [Fact]
    public void Skins_scenes_and_clothes_are_owned_once()
    {
        RewardBase[] rewards =
        [
            new("fellowskin", "tamsin_festive", 1),
            new("familyskin", "amara_festive", 1),
            new("interactive_scene_action", "garden_stand_wave_back", 1),
            new("customization_item", "Dirodevad_dress_dress4", 1),
        ];
        Give(rewards);
        // The profile is written out after the first round and the log starts only now, so the
        // comparison and the four errors concern the second round alone.
        var before = RulesJson.Write(profile);
        using var log = RecordingLog.Start();
        Give(rewards);

        Assert.Equal(1, profile.Fellows.OwnedSkins!["tamsin"]["festive"].Level);
        Assert.Equal(1, profile.Family.OwnedSkins!["amara"]["festive"].Level);
        Assert.True(profile.InteractiveScene.Scenes["garden"].Poses["stand"].Actions["wave_back"].Owned);
        Assert.Equal(["dress/dress4"], profile.CharacterCustomization.OwnedItems["Dirodevad"]);
        Assert.Equal(before, RulesJson.Write(profile));
        Assert.Equal(
        [
            "[RewardsApplier] ApplyFellowSkinReward: Skin festive already owned for fellow tamsin!",
            "[RewardsApplier] ApplyFamilySkinReward: Skin festive already owned for family amara!",
            "[RewardsApplier] ApplyInteractiveSceneActionReward: Action \"wave_back\" already owned for interactive scene \"garden\" pose \"stand\"!",
            "[RewardsApplier] ApplyCustomizationItemReward: Item dress/dress4 already owned for character Dirodevad!",
        ], log.Errors);
    }

    /// <summary>
    /// An artifact's unique id ends in the seed it was drawn from, so two in a row from 7 are
    /// logbook_7 and logbook_8. The seed ends at 9, one step for an artifact however many skills it
    /// draws.
    /// </summary>
    [Fact]
    public void Artifacts_draw_from_seeds_in_a_row()
    {
        profile.RandomSeed = 7;
        Give(new("artifact", "logbook", 1), new("artifacts", "logbook", 1));

        var artifacts = profile.Artifacts.OwnedArtifacts;
        Assert.Equal([("logbook_7", 1), ("logbook_8", 1)], artifacts.Select(artifact => (artifact.UId, artifact.Level)));
        Assert.All(artifacts.SelectMany(artifact => artifact.Skills), skill =>
        {
            Assert.InRange(skill.CoreType, CoreType.Diligent, CoreType.Unfettered);
            Assert.InRange(skill.Value, 1, 5);
        });
        Assert.NotEmpty(artifacts[0].Skills);
        // The total counts both artifacts, the unique list holds their shared id once.
        Assert.Equal((9, 2UL), (profile.RandomSeed, profile.Statistic.ArtifactMaximumTotal));
        Assert.Equal(["logbook"], profile.Statistic.ArtifactUniqueTotal);
    }

    /// <summary>
    /// The characters must be given first, since a gift to somebody not owned is refused. Gifts of
    /// 3 and 4 add up to 7. The seed ends at 3, which fits one step for each of the three family
    /// gifts and none for the fellow's.
    /// </summary>
    [Fact]
    public void Gifts_add_up()
    {
        Give(new("fellow", "tamsin", 1), new("family", "amara", 1));
        Give(new("fellow_buff", "tamsin", 50), new("family_buff_intimacy", "amara", 3), new("family_buff_intimacy", "amara", 4),
            new("family_buff_blessing", "amara", 5));

        var member = profile.Family.Collection![0];
        Assert.Equal((50, 7, 5, 3), (profile.Fellows.Collection![0].FixedPowerBonus["Resources"], member.FixedIntimacyBonus["Gifts"],
            member.FixedBlessingPowerBonus["Gifts"], profile.RandomSeed));

        // Adding int.MaxValue to 50 or 7 stops at the maximum instead of wrapping into negative
        // numbers.
        Give(new("fellow_buff", "tamsin", int.MaxValue), new("family_buff_intimacy", "amara", int.MaxValue));
        Assert.Equal((int.MaxValue, int.MaxValue), (profile.Fellows.Collection[0].FixedPowerBonus["Resources"], member.FixedIntimacyBonus["Gifts"]));
    }

    /// <summary>
    /// The boards are opened and the quests added before the rewards are applied, because both
    /// follow changes as they happen. The quest objects returned by Track are the ones in the
    /// profile, so their progress can be read afterwards.
    /// </summary>
    [Fact]
    public void Leaderboards_and_quests_hear_how_close_the_family_grows()
    {
        var boards = new RatingBoards("custom:intimacy", "custom:blessing");
        boards.Open(profile);
        var (intimacy, blessing) = (Track(1, "family_increase_intimacy"), Track(2, "family_increase_blessing"));
        var counting = RulesHost.Create(boards.Content, boards.Stores);

        counting.RewardsApplier.ApplyRewards(profile,
            [new("family", "amara", 1), new("family_buff_intimacy", "amara", 5), new("family_buff_blessing", "amara", 6)],
            new Reason { ClientUtcDateTime = "2026-03-04 12:00:00" });

        // Amara is the whole family here, so the totals less the gifts of 5 and 6 are what she
        // brings on arrival.
        var (closeness, power) = ((int)counting.FamilyModule.GetTotalIntimacy(profile) - 5, (int)counting.FamilyModule.GetTotalBlessingPower(profile) - 6);
        // Her arrival is reported first, then the gifts, as increases and not as new totals. The
        // blessing quest includes the gift's 6, while the intimacy quest stands at what she
        // arrived with.
        Assert.Equal([("custom:intimacy", closeness), ("custom:blessing", power), ("custom:intimacy", 5), ("custom:blessing", 6)], boards.Reports);
        Assert.Equal((closeness, power + 6), ((int)intimacy.Progress, (int)blessing.Progress));

        QuestServerData Track(int id, string type) =>
            profile.QuestsData.AddQuest(new("daily", "", id, "", -1, new QuestProgressConfigData(type, "1", "")), "daily");
    }

    /// <summary>
    /// Unknown ids, characters not owned and ids with too few parts are handled alike: one logged
    /// error, no exception and an unchanged profile. In "amara_old_coat" the skin is "old_coat", as
    /// the split stops after the character.
    /// </summary>
    [Theory]
    [InlineData("fellow", "nobody", "ApplyFellowReward: Couldn't find config entry for \"nobody\"!")]
    [InlineData("fellow_buff", "tamsin", "GivePowerToFellow: Dont have such a \"tamsin\"!")]
    [InlineData("family_buff_intimacy", "amara", "GiveIntimacyToFamily: No owned data for \"amara\" in profile!")]
    [InlineData("family_buff_blessing", "nobody", "GiveBlessingToFamily: Couldn't find config entry for \"nobody\"!")]
    [InlineData("fellowskin", "tamsin", "ApplyFellowSkinReward: Invalid fellow skin reward id: \"tamsin\"; format is fellowId_skinId")]
    [InlineData("familyskin", "amara_old_coat", "ApplyFamilySkinReward: Couldn't find skin \"old_coat\" for family \"amara\"!")]
    [InlineData("artifact", "nothing", "ApplyArtifactReward: Artifact with ID nothing not found in config.")]
    [InlineData("interactive_scene_action", "garden_stand", "ApplyInteractiveSceneActionReward: Invalid interactive scene action reward id: \"garden_stand\"; format is sceneId_poseId_actionId")]
    [InlineData("interactive_scene_action", "moon_stand_wave", "ApplyInteractiveSceneActionReward: Couldn't find interactive scene \"moon\"!")]
    [InlineData("interactive_scene_action", "garden_fly_wave", "ApplyInteractiveSceneActionReward: Couldn't find pose \"fly\" in interactive scene \"garden\"!")]
    [InlineData("customization_item", "a_b", "ApplyCustomizationItemReward: Invalid customization item reward id: \"a_b\"; format is characterId_slotId_itemId")]
    public void What_can_t_be_given_is_logged(string type, string id, string message)
    {
        var before = RulesJson.Write(profile);
        using var log = RecordingLog.Start();

        Give(new RewardBase(type, id, 1));

        Assert.Equal("[RewardsApplier] " + message, Assert.Single(log.Errors));
        Assert.Equal(before, RulesJson.Write(profile));
    }

    /// <summary>
    /// Rewards are applied one by one without a rollback, so the gold before the unknown type
    /// stays. The value "12.5" is no whole number and throws before anything is added, which leaves
    /// the 5.
    /// </summary>
    [Fact]
    public void A_fault_keeps_what_was_given_before()
    {
        Assert.Throws<NotImplementedException>(() => Give(new("resource", "gold", 5), new("wish", "x", 1)));
        Assert.Throws<FormatException>(() => Give(new RewardBase("resource", "gold", "12.5")));
        Assert.Equal(5UL, profile.Resources.Resources["gold"]);
    }

    /// <summary>
    /// Looks are more lenient than giving: the unknown type "wish" yields no icon and rarity N
    /// instead of an exception. An unknown resource has an empty icon, an unknown family member
    /// null, and an unknown artifact borrows another's icon. Buffs look like the character they are
    /// for.
    /// </summary>
    [Theory]
    [InlineData("resource", "real", "i_resource_quillora_coin", FellowRarity.UR)]
    [InlineData("resource", "nothing", "", FellowRarity.N)]
    [InlineData("fellow", "tamsin", "i_tamsin_small", FellowRarity.R)]
    [InlineData("family_buff_blessing", "amara", "i_amara_small", FellowRarity.R)]
    [InlineData("Family", "nobody", null, FellowRarity.N)]
    [InlineData("fellowskin", "tamsin_festive", null, FellowRarity.SR)]
    [InlineData("artifact", "logbook", "artifact-log-book", FellowRarity.N)]
    [InlineData("artifact", "nothing", "artifact-bosun-whistle", FellowRarity.N)]
    [InlineData("interactive_scene_action", "garden_stand_wave", "i_is_action_garden_stand_wave", FellowRarity.R)]
    [InlineData("customization_item", "Dirodevad_hair_hair1", "i_wardrobe_hair1", FellowRarity.R)]
    [InlineData("customization_item", "Dirodevad_hair_wig", null, FellowRarity.R)]
    [InlineData("wish", "x", null, FellowRarity.N)]
    public void Looks(string type, string id, string? icon, FellowRarity rarity)
    {
        RewardBase reward = new(type, id, 1);

        Assert.Equal((icon, rarity),
            (rules.RewardsApplier.GetRewardIcon(profile, reward), rules.RewardsApplier.GetRarity(profile, reward)));
    }

    /// <summary>
    /// Applying rewards needs a command as its cause, and this one adds nothing to the base class.
    /// </summary>
    sealed class Reason : CommandDataBase;
}
