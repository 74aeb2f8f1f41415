namespace Velmorin.SharedRules.Tests;

public sealed class ObjectPathTests
{
    enum Colour { Red, Blue }

    sealed class Statistic
    {
        public SortedTextMap<ulong> ResourceReceive = new() { ["gold"] = 5, ["5"] = 55 };
        public List<int> Items { get; set; } = [10, 20, 30];
        public ulong Count = 1;
        public Colour Colour { get; set; }
        public int? Maybe = 1;
        public string Fixed { get; } = "fixed";
        internal int Hidden = 1;
    }

    sealed class Profile
    {
        public Statistic Statistic { get; set; } = new();
        public Statistic? Nothing = null;
    }

    [Theory]
    [InlineData("statistic.resourcereceive[gold]", 5UL)]
    [InlineData("Statistic.ResourceReceive['5']", 55UL)]
    [InlineData("Statistic . ResourceReceive [ \"gold\" ]", 5UL)]
    [InlineData("Statistic.ResourceReceive[5]", null)]
    [InlineData("Statistic.ResourceReceive[silver]", null)]
    [InlineData("Statistic..Items.[ '2' ]", 30)]
    [InlineData("Nothing", null)]
    public void Reading(string path, object? expected) => Assert.Equal(expected, ObjectPath.Get(new Profile(), path, ignoreCase: true));

    [Theory]
    [InlineData("", "Path is empty.")]
    [InlineData("statistic", "Member 'statistic' not found on type '%Profile'.")]
    [InlineData("Statistic.Hidden", "Member 'Hidden' not found on type '%Statistic'.")]
    [InlineData("Nothing.Count", "Null encountered at segment 'Count' (index 1).")]
    [InlineData("Nothing[0]", "Null encountered before indexer [0].")]
    [InlineData("Statistic.Items[3]", "List index 3 out of range (count=3).")]
    [InlineData("Statistic.Items['a\\\"b']", "Integer index required, got ['a\"b'].")]
    [InlineData("Statistic.Count[0]", "Type 'System.UInt64' is not indexable.")]
    public void What_can_t_be_read(string path, string message)
    {
        Assert.False(ObjectPath.TryGet(new Profile(), path, out var value, out var error));
        Assert.Null(value);
        Assert.Equal(message.Replace("%", typeof(ObjectPathTests).FullName + "+"), error);
    }

    [Theory]
    [InlineData("a...b", "Expected identifier or indexer at position 3 in 'a...b'.")]
    [InlineData("a[", "Unclosed '[' in path.")]
    [InlineData("a[1", "Unclosed '[' in path.")]
    [InlineData("a['1]", "Unclosed string literal in indexer.")]
    [InlineData("a['1'", "Missing ']' after string indexer.")]
    public void Malformed_paths(string path, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => ObjectPath.TryGet(new Profile(), path, out _, out _)).Message);

    [Fact]
    public void Writing_converts_to_what_the_place_holds()
    {
        var profile = new Profile();
        ObjectPath.Set(profile, "Statistic.ResourceReceive['gold']", 0);
        ObjectPath.Set(profile, "Statistic.ResourceReceive[silver]", "7");
        ObjectPath.Set(profile, "Statistic.Count", 3);
        ObjectPath.Set(profile, "Statistic.Items[1]", 2.5);
        ObjectPath.Set(profile, "Statistic.Colour", "blue");
        ObjectPath.Set(profile, "Statistic.Maybe", null);

        var statistic = profile.Statistic;
        Assert.Equal((0UL, 7UL, 3UL, 2, Colour.Blue, null), (statistic.ResourceReceive["gold"], statistic.ResourceReceive["silver"],
            statistic.Count, statistic.Items[1], statistic.Colour, statistic.Maybe));
    }

    [Theory]
    [InlineData(".", "Nothing to set (path points to the root?).")]
    [InlineData("Statistic.Fixed", "Property 'Fixed' is read-only.")]
    [InlineData("Statistic.Items[5]", "List index 5 out of range (count=3).")]
    [InlineData("Statistic.Count", "SetMemberValue error: Cannot assign null to non-nullable value type 'System.UInt64'.")]
    [InlineData("Nothing.Count", "Null encountered at segment 'Count' (index 1).")]
    public void What_can_t_be_written(string path, string message)
    {
        var profile = new Profile();
        var before = RulesJson.Write(profile);

        Assert.False(ObjectPath.TrySet(profile, path, null, out var error));
        Assert.Equal(message, error);
        Assert.Equal(before, RulesJson.Write(profile));
    }
}
