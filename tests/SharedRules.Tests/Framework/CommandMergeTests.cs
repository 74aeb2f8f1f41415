using System.Text.Json.Nodes;

namespace Velmorin.SharedRules.Tests;

public sealed class CommandMergeTests
{
    const string Later = "2030-01-02 03:04:05";

    public static TheoryData<CommandDataBase, CommandDataBase, bool> Pairs => new()
    {
        { new ProduceGoldCommand { Count = 2 }, new ProduceGoldCommand { Count = 3 }, true },
        { new ProduceGoldCommand { Count = 2 }, new ProduceGoldCommand { Count = 28_800 }, false },
        { Hire(VillageBuildingType.Hotel, 2), Hire(VillageBuildingType.Hotel, 3), true },
        { Hire(VillageBuildingType.Hotel, 2), Hire(VillageBuildingType.Arena, 3), false },
        { LevelUp("tamsin", 2), LevelUp("tamsin", 3), true },
        { LevelUp("tamsin", 2), LevelUp("Tamsin", 3), false },
        { Gift("amara", "tea", 2), Gift("amara", "tea", 3), true },
        { Gift("amara", "tea", 2), Gift("amara", "book", 3), false },
        { new FellowLimitBreakCommand { Id = "tamsin" }, new FellowLimitBreakCommand { Id = "tamsin" }, false },
    };

    [Theory]
    [MemberData(nameof(Pairs))]
    public void A_later_command_joins_one_with_the_same_target(CommandDataBase earlier, CommandDataBase later, bool joins)
    {
        later.ClientUtcDateTime = Later;
        var before = RulesJson.Write(earlier);

        Assert.Equal(joins, earlier.Merge(later));

        if (joins)
        {
            var merged = JsonNode.Parse(RulesJson.Write(earlier))!;
            Assert.True(earlier.CanBeMerged);
            Assert.Equal(5, (int)(merged["Count"] ?? merged["Levels"])!);
            Assert.Equal(Later, earlier.ClientUtcDateTime);
        }
        else
        {
            Assert.Equal(before, RulesJson.Write(earlier));
        }
    }

    static HireVillageBuildingCommand Hire(VillageBuildingType type, int count) => new() { VillageBuildingType = type, Count = count };

    static FellowLevelUpCommand LevelUp(string id, int levels) => new() { Id = id, Levels = levels };

    static FamilyGiftCommand Gift(string id, string gift, ulong count) => new() { Id = id, GiftId = gift, Count = count };
}
