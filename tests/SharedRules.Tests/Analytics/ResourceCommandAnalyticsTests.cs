/*
 * Checks the facts that ResourceCommandAnalytics derives from a profile, the rules and a command.
 * One test prepares a profile and compares the exact facts, and the other tries each command type
 * in the rules. xUnit creates a new instance of the class for each case, so what one case adds to
 * the profile does not reach the next.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ResourceCommandAnalyticsTests
{
    /// <summary>
    /// Shared by the slots case and the activity in the profile; the case that leaves its guid out
    /// finds no activity and reports "none".
    /// </summary>
    static readonly Guid anEvent = Guid.Parse("aaaaaaaa-0000-0000-0000-000000000001");

    readonly RulesHost rules = RulesHost.Create(TestContent.Sheets);
    readonly VelmorinGameProfile profile = DualRun.NewPlayer();

    /// <summary>
    /// Ids are matched regardless of case, as "JOREN" shows. An unknown fellow has the level
    /// "none", but an unknown skill has level 0. The stored UpgradeLevel 3 is reported as
    /// skill_level 4.
    /// </summary>
    public static TheoryData<CommandDataBase, string> Cases => new()
    {
        { new FellowLevelUpCommand { Id = "JOREN" }, "fellow_level=7" },
        { new FellowLevelUpCommand { Id = "nobody" }, "fellow_level=none" },
        { new FellowUpgradeSkillCommand { Id = "joren", SkillId = "apt_self_r" }, "skill_level=4,skill_category=Aptitude" },
        { new FellowUpgradeSkinCommand { FellowId = "joren", SkinId = "festive" }, "skin_level=0" },
        { new HireVillageBuildingCommand { VillageBuildingType = VillageBuildingType.Hotel }, "building_id=Hotel,building_level=2,employee_count=9" },
        { new AddVillageBuildingCommand { VillageBuildingType = VillageBuildingType.Casino }, "building_id=Casino,building_level=none" },
        { new ClaimThreeDaysBundleCommand(), "day=0,visual_group=three_days_bundle_1" },
        { new GachaCommand { Id = "fountain_of_wishes" }, "price_resource=wish_coin,gacha_total=none" },
        { new MicrotransactionEventSlotsRollCommand { ActivityGuid = anEvent }, "event_type=slots,activity_group=always,activity_name=sa_always,activity_id=sa_always" },
        { new MicrotransactionEventSlotsRollCommand(), "event_type=slots,activity_group=none,activity_name=none" },
        { new FamilyUpgradeBuildingSkillCommand { Id = "nobody", SkillId = "nothing" }, "skill_level=0,upgrade_attempts=none" },
        { new ProduceGoldCommand(), "" },
    };

    /// <summary>
    /// Cases are built when the test runs and not at discovery, so the commands need not be
    /// serializable.
    /// </summary>
    [Theory]
    [MemberData(nameof(Cases), DisableDiscoveryEnumeration = true)]
    public void Facts_describe_the_profile_after_the_command(CommandDataBase command, string facts)
    {
        profile.AddFellow(new() { Id = "joren", Level = 7, Skills = [new() { Id = "apt_self_r", UpgradeLevel = 3 }] });
        profile.Village.Buildings.Add(new() { VillageBuildingType = VillageBuildingType.Hotel, level = 2, employeeCount = 9 });
        profile.ActivitiesData.ServerActivities["sa_always"] = new() { Id = "sa_always", Guid = anEvent };

        // Joining the facts makes their order and number part of the check: an extra fact, or two
        // that swap places, fails the case.
        Assert.Equal(facts, string.Join(",", ResourceCommandAnalytics.BuildExtraProperties(profile, rules, command)
            .Select(fact => $"{fact.Key}={fact.Value}")));
    }

    /// <summary>
    /// Nothing is asserted about the facts; an exception is the failure, and Assert.All gathers
    /// those of all types before it reports. Each command type needs a parameterless constructor
    /// for Activator.
    /// </summary>
    [Fact]
    public void Facts_are_found_for_every_command_whatever_it_names() => Assert.All(rules.CommandTypes.All, type =>
    {
        ResourceCommandAnalytics.BuildExtraProperties(profile, rules, (CommandDataBase)Activator.CreateInstance(type)!);
        ResourceCommandAnalytics.BuildExtraProperties(profile, rules, (CommandDataBase)Filled.New(type));
    });
}
