/*
 * Checks how the rules find resource definitions, from the configured sheets or derived from a
 * character's id, and how they turn aliases, rewards and hints into ids and texts. Most tests ask
 * the ResourcesProvider of a host built on the test sheets about a new player's profile. Some
 * change that profile between two questions, because running events and owned items alter the
 * answer. The last test needs neither and fills its own table.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ResourcesProviderTests
{
    /// <summary>
    /// xUnit builds a new instance of the class for a test case, so activities and resources
    /// written into the profile don't reach other cases.
    /// </summary>
    readonly RulesHost rules = RulesHost.Create(TestContent.Sheets);
    readonly VelmorinGameProfile profile = DualRun.NewPlayer();

    /// <summary>
    /// Fragments take their rarity from the character or skin they belong to and cost 100 where
    /// they can be exchanged. An unknown character still gets a definition, but with rarity N and
    /// without an exchange. Blessing points share one icon for the family, while the rarity comes
    /// from amara.
    /// </summary>
    [Theory]
    [InlineData("fellowfragment_tamsin", "give", "fellow_id", "i_fellowfragment_tamsin", FellowRarity.R, false)]
    [InlineData("familyfragment_amara", "give", "family_id", "i_familyfragment_amara", FellowRarity.R, false)]
    [InlineData("fellowfragment_nobody", null, "", "i_fellowfragment_nobody", FellowRarity.N, false)]
    [InlineData("fellowskinfragment_tamsin_festive", "give", "fellowskin_tamsin_festive", "i_fellowskinfragment_tamsin_festive", FellowRarity.SR, false)]
    [InlineData("familyskinfragment_amara_festive", "give", "familyskin_amara_festive", "i_familyskinfragment_amara_festive", FellowRarity.SR, false)]
    [InlineData("fellowskin_tamsin_old_coat", null, "", "i_skin_icon", FellowRarity.N, true)]
    [InlineData("blessing_point_amara", null, "", "i_blessing_point", FellowRarity.R, false)]
    public void Resources_that_follow_from_a_character(string id, string? storageType, string exchange, string icon,
        FellowRarity rarity, bool inStorage)
    {
        Assert.True(rules.ResourcesProvider.TryGetResource(profile, id, out var definition));
        Assert.Equal((id, storageType, exchange, icon, rarity, inStorage), (definition.id, definition.storageType,
            string.Join(",", definition.exchange_resource_id), definition.icon, definition.rarity, definition.showInStorage));
        Assert.Equal(storageType is null ? 0UL : 100UL, definition.exchange_resource_price);
    }

    /// <summary>
    /// The first two ids give null in silence, and the log is checked before the third, so the
    /// single error belongs to the skin fragment that lacks its skin id.
    /// </summary>
    [Fact]
    public void What_has_no_definition()
    {
        using var log = RecordingLog.Start();

        Assert.Null(rules.ResourcesProvider.GetResource(profile, "fellowskin_tamsin"));
        Assert.Null(rules.ResourcesProvider.GetResource(profile, "wish_box_guaranteed_resource"));
        Assert.Empty(log.Errors);
        Assert.Null(rules.ResourcesProvider.GetResource(profile, "fellowskinfragment_tamsin"));
        Assert.Equal("[ResourcesProvider] TryGetCustomResource: Can't parse fellow skin fragment id \"fellowskinfragment_tamsin\", " +
            "format should be fellowskinfragment_fellowId_skinId", Assert.Single(log.Errors));
    }

    /// <summary>
    /// The nulls have to be asserted before the activities are added, since the same aliases
    /// resolve afterwards. "tryitout" comes from the sheet and needs no event.
    /// </summary>
    [Fact]
    public void An_alias_stands_for_what_the_running_event_uses()
    {
        var provider = rules.ResourcesProvider;
        Assert.Equal("roaming_energy", provider.GetResource(profile, "tryitout")?.id);
        Assert.Null(provider.GetResource(profile, "1button_resource"));
        Assert.Null(provider.GetResource(profile, "recruit_summon_resource"));

        foreach (var id in new[] { "1button_sample", "mt_recruit_1" })
        {
            // An end in 2999 keeps the activity running whenever the test is run.
            profile.ActivitiesData.ServerActivities[id] = new ActivityServerData { Id = id, EndTime = "2999-01-01 00:00:00" };
        }

        Assert.Equal("1button_points", provider.GetResource(profile, "1button_resource")?.id);
        Assert.Equal("1button_ticket", provider.GetResource(profile, "1button_supplies_1")?.id);
        // The number at the end picks one of the event's supplies: the first exists, a second
        // doesn't and gives null. An alias of no known kind throws instead.
        Assert.Null(provider.GetResourceIdByAlias(profile, "1button_supplies_2", DateTime.UnixEpoch));
        Assert.Equal("mt_event_resource_recruit", provider.GetResource(profile, "recruit_summon_resource")?.id);
        Assert.Equal("recruit_fragments", provider.GetResource(profile, "recruit_fragment_resource")?.id);
        Assert.Throws<InvalidOperationException>(() => provider.GetResourceIdByAlias(profile, "other", DateTime.UnixEpoch));
    }

    /// <summary>
    /// With nothing in stock a default is offered, so card_set stands for earning cards until the
    /// player has a choice_box. The steps build on each other: the stock only grows, and every
    /// answer reflects what was added so far.
    /// </summary>
    [Fact]
    public void The_item_to_use_for_a_resource_is_one_that_the_player_has()
    {
        var provider = rules.ResourcesProvider;
        Assert.Equal("choice_box", provider.GetFirstResourceToExchange(profile, "gems")?.id);
        Assert.Equal("card_set", provider.GetFirstResourceToExchange(profile, "earning_card")?.id);

        profile.Resources.Resources["choice_box"] = 1;
        Assert.Equal("choice_box", provider.GetFirstResourceToExchange(profile, "earning_card")?.id);
        profile.Resources.Resources["earning_card"] = 1;
        Assert.Equal("earning_card", provider.GetFirstResourceToExchange(profile, "gold")?.id);
        // Both cards are owned now and both give gold, so this pins which one goes first.
        profile.Resources.Resources["basic_earning_card"] = 1;
        Assert.Equal("basic_earning_card", provider.GetFirstResourceToExchange(profile, "gold")?.id);
        // The alias is resolved to roaming_energy before an item is looked for.
        Assert.Equal("restore_roaming_energy", provider.GetFirstResourceToExchange(profile, "tryitout")?.id);
        Assert.Null(provider.GetFirstResourceToExchange(profile, "nothing"));
    }

    /// <summary>
    /// Names are looked up by the resolved id, and the description key adds a suffix. Skins and
    /// their fragments lose the fellow or family prefix, so both kinds share the "skin_" keys.
    /// Customization items have one common key. Unknown resources and other types give two empty
    /// texts.
    /// </summary>
    [Theory]
    [InlineData("resource", "tryitout", "#roaming_energy")]
    [InlineData("resource", "fellowskin_tamsin_festive", "#skin_tamsin_festive")]
    [InlineData("resource", "familyskin_amara_festive", "#skin_amara_festive")]
    [InlineData("resource", "fellowskinfragment_tamsin_festive", "#skinfragment_tamsin_festive")]
    [InlineData("customization_item", "a_b_c", "#customization_item")]
    [InlineData("resource", "nothing", "")]
    [InlineData("fellow", "tamsin", "")]
    public void Names_of_rewards(string type, string id, string key) =>
        Assert.Equal((key, key.Length > 0 ? key + "_description" : ""),
            rules.ResourcesProvider.GetRewardLocalization(profile, new RewardBase(type, id, 1), new KeysOnly()));

    /// <summary>
    /// The two rows for gems are apart in the sheet but end up in one entry, in sheet order, and
    /// the keys keep the order of their first row. The second hint has an unlock condition although
    /// its modulation is blank.
    /// </summary>
    [Fact]
    public void Hints_where_to_find_more_keep_their_order()
    {
        var table = new ResourcesGoToConfigsProvider().Fill(Sheet.Parse("ResourcesGoTo.csv", """
            resource_id,go_to_quest,go_to_quest_value,binary_unlock_type,binary_unlock_value,binary_unlock_modulation
            gems,a,1,,,
            gold,b,1,,,
            gems,c,2,reach_rank_total,3,
            """));

        Assert.Equal(["a", "c"], table.ResourcesGoTo["gems"].go_to_info.Select(info => info.go_to_quest));
        Assert.False(table.ResourcesGoTo["gems"].go_to_info[1].unlock.IsEmpty);
        Assert.Equal(["gems", "gold"], table.ResourcesGoTo.Keys);
    }
}
