using System.Text.Json.Nodes;

namespace Velmorin.SharedRules.Tests;

public sealed class RecordJsonTests
{
    static IEnumerable<Type> Commands => typeof(CommandDataBase).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(CommandDataBase)) && !type.IsAbstract);

    [Fact]
    public void Every_command_arrives_as_it_was_sent()
    {
        Assert.Distinct(Commands.Select(type => type.Name));
        Assert.All(Commands, type =>
        {
            var sent = RulesJson.Write(Filled.New(type));

            Assert.Equal(sent, RulesJson.Write(RulesJson.Read(sent, type)));
            Assert.Equal(type.GetFields().Select(field => field.Name).Order(),
                JsonNode.Parse(sent)!.AsObject().Select(member => member.Key).Order());
        });
    }

    [Fact]
    public void A_whole_profile_is_stored_and_read_back()
    {
        var stored = RulesJson.Write(Filled.New(typeof(VelmorinGameProfile)));

        Assert.Equal(stored, RulesJson.Write(RulesJson.Read<VelmorinGameProfile>(stored)));
    }

    [Fact]
    public void A_missing_key_keeps_what_the_constructor_made()
    {
        var command = RulesJson.Read<ProduceGoldCommand>("{\"Unknown\":1}")!;

        Assert.Equal(1UL, command.Count);
        Assert.NotEmpty(command.ClientUtcDateTime);
        Assert.NotNull(RulesJson.Read<FamilyOwnedData>("{\"Id\":\"amara\"}")!.BlessingSkills);
    }

    [Fact]
    public void A_null_stays_only_where_the_record_knows_it()
    {
        var profile = RulesJson.Read<VelmorinGameProfile>("""{"Village":null,"Statistic":{"ResourceReceive":null},"Gallery":null}""")!;

        Assert.NotNull(profile.Village.Buildings);
        Assert.Empty(profile.Statistic.ResourceReceive);
        Assert.Null(profile.Gallery);
    }
}
