namespace Velmorin.SharedRules.Tests;

public sealed class DispatcherTests
{
    [Fact]
    public void Every_command_type_has_one_handler_and_travels_under_its_name()
    {
        var rules = RulesHost.Create(TestContent.Sheets);
        var commands = typeof(CommandDataBase).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(CommandDataBase)) && !type.IsAbstract);
        Assert.Equal(commands.Select(type => type.Name).Order(), rules.CommandTypes.All.Select(type => type.Name).Order());
        Assert.All(rules.CommandTypes.All, type =>
            Assert.IsType(type, rules.CommandTypes.Read(CommandTypes.Write((ICommandData)Activator.CreateInstance(type)!))));
        Assert.Throws<ArgumentException>(() => rules.CommandTypes.Read(new() { CommandType = "RulesHost", CommandData = "{}" }));
        Assert.All(InGameModuleSingleton.GetAllTypes(), type => Assert.IsType(type, InGameModuleSingleton.Get(type, rules)));
    }
}
