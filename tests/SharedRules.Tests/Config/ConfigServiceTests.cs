namespace Velmorin.SharedRules.Tests;

public sealed class ConfigServiceTests
{
    abstract class Table : IConfigDataProvider
    {
        public override string SheetName => GetType().Name;
        public List<string> List(string name, char separator) => TryParseStringList(Rows, name, separator);
        IReadOnlyList<SheetRow> Rows { get; set; } = [];

        protected override void FillFromSheetData(IReadOnlyList<SheetRow> data) => Rows = data;
    }

    sealed class First : Table;

    sealed class Second : Table;

    [Fact]
    public void The_configs_hash_follows_from_the_tables_whatever_their_order()
    {
        First first = new() { hash = "b" };
        Second second = new() { hash = "a" };
        var service = new ConfigService(first, second);

        Assert.Equal("dce145b3-f209-de0f-fdea-469f09167892", service.GetConfigsHash());
        Assert.Equal(service.GetConfigsHash(), new ConfigService(second, first).GetConfigsHash());
        Assert.Equal("d98c1dd4-008f-04b2-e980-0998ecf8427e", new ConfigService().GetConfigsHash());
        Assert.True(service.HasHash("dce145b3-f209-de0f-fdea-469f09167892"));
        Assert.Same(first, service.GetConfigDataProvider<First>("any"));
    }

    [Fact]
    public void Faults()
    {
        Assert.Throws<ArgumentException>(() => new ConfigService(new First(), new First()));
        Assert.Equal($"ConfigDataProvider for type {typeof(Second).FullName} not found",
            Assert.Throws<InvalidOperationException>(() => new ConfigService(new First()).GetConfigDataProvider<Second>()).Message);
    }

    [Fact]
    public void The_first_row_of_a_name_counts()
    {
        var table = new First().Fill(Sheet.Parse("First", "name,value\ndates,\"a,,b\"\ndates,c\nempty,\nempty,d"));

        Assert.Equal(["a", "", "b"], table.List("dates", ','));
        Assert.Empty(table.List("empty", ','));
        Assert.Empty(table.List("missing", ','));
    }

    [Fact]
    public void Pairs()
    {
        var pair = new ConfigPairStringAndString("a : b:c", ':');

        Assert.Equal(("a", "b"), (pair.StringKey, pair.StringValue));
        Assert.Throws<FormatException>(() => new ConfigPairStringAndString("ab", ':'));
        Assert.Equal(10, new AllConfigsHashData([], DateTimeOffset.UnixEpoch.AddSeconds(10)).timestamp);
    }
}
