namespace Velmorin.SharedRules.Tests;

public sealed class CommandFrameworkTests
{
    sealed class DirectCommand : CommandDataBase
    {
        public int Number;
        public override bool CanBeMerged => true;
    }

    sealed class AwaitedCommand : CommandDataBase;

    sealed class UnknownCommand : CommandDataBase;

    sealed class Player : UserProfile
    {
        public List<string> Calls = [];
    }

    sealed class Table : GameCommandProcessor
    {
        public Table()
        {
            RegisterHandler<Player, DirectCommand>((player, command) => player.Calls.Add($"direct {command.Number}"));
            RegisterHandlerAsync<Player, DirectCommand>((_, _) => throw new NotSupportedException());
            RegisterHandlerAsync<Player, AwaitedCommand>(async (player, _) =>
            {
                await Task.Yield();
                player.Calls.Add("awaited");
            });
        }
    }

    [Fact]
    public async Task Commands_find_their_handler_by_their_own_or_another_type()
    {
        var (table, player) = (new Table(), new Player());
        await table.ExecuteCommand(player, new DirectCommand { Number = 7 });
        await table.ExecuteCommand(player, new AwaitedCommand());
        Assert.Equal(["direct 7", "awaited"], player.Calls);

        var missing = await Assert.ThrowsAsync<InvalidOperationException>(() => table.ExecuteCommand(player, new UnknownCommand()));
        Assert.Equal("No handler registered for command type: UnknownCommand", missing.Message);
        missing = await Assert.ThrowsAsync<InvalidOperationException>(
            () => table.ExecuteCommand(player, new DirectCommand(), typeof(UnknownCommand)));
        Assert.Equal("No handler registered for command type: UnknownCommand", missing.Message);
        await Assert.ThrowsAsync<InvalidCastException>(
            () => table.ExecuteCommand(player, new UnknownCommand(), typeof(DirectCommand)));
    }

    [Fact]
    public void A_command_carries_its_time_and_only_its_fields()
    {
        var culture = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = new CultureInfo("ar-SA");
            RulesClock.TakeTimeFrom(new FixedTime());
            Assert.Equal("""{"Number":3,"ClientUtcDateTime":"2024-03-05 07:08:09"}""", RulesJson.Write(new DirectCommand { Number = 3 }));
            Assert.Equal("2024-03-05 07:08:09", RulesJson.Read<DirectCommand>("""{"Other":1}""")!.ClientUtcDateTime);
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }

    sealed class FixedTime : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(2024, 3, 5, 7, 8, 9, TimeSpan.Zero);
    }
}
