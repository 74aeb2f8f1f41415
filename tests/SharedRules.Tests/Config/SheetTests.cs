namespace Velmorin.SharedRules.Tests;

public sealed class SheetTests
{
    enum Colour { Red, Blue }

    static SheetRow Row(string header, string cells) => Sheet.Parse("Things.csv", header + "\n" + cells).Rows.Single();

    [Fact]
    public void Rows_keep_their_order_and_their_cells_to_the_last_blank()
    {
        var rows = Sheet.Parse("Things.csv", "id,text,id\n1, a ,2\n\n3,\"x,\"\"y\"\"\nz\"\n").Rows;

        Assert.Equal(["2", ""], rows.Select(row => row.Text("id")));
        Assert.Equal([" a ", "x,\"y\"\nz"], rows.Select(row => row.Text("text")));
        Assert.Empty(Sheet.Parse("Things.csv", "id,text\n").Rows);
    }

    [Fact]
    public void Three_ways_to_read_a_cell()
    {
        var row = Row("level,restore,colour", " 42 ,,bLUE");

        Assert.Equal(42, row.Int("level"));
        Assert.Equal(7, row.Int("restore", 7));
        Assert.Equal(8UL, row.OptionalUInt64("weight", 8));
        Assert.Equal(Colour.Blue, row.Enum<Colour>("colour"));
        Assert.Empty(row.IntList("restore"));
    }

    [Fact]
    public void Records_by_their_id()
    {
        var sheet = Sheet.Parse("Things.csv", "id,text\n2,b\n1,a\n2,c");

        Assert.Equal([2, 1], sheet.Rows.Take(2).ByNumber(row => row.Text("text")).Keys);
        Assert.Equal("Things.csv, row 4, column id: \"2\" stands twice",
            Assert.Throws<SheetException>(() => sheet.Rows.ById(row => row.Text("text"))).Message);
    }

    [Theory]
    [InlineData("count", "-1", "OverflowException")]
    [InlineData("count", "many", "FormatException")]
    [InlineData("count", "", "FormatException")]
    [InlineData("other", "1", null)]
    public void A_fault_names_file_row_and_column(string column, string cell, string? cause)
    {
        var row = Sheet.Parse("Things.csv", $"count,id\n1,a\n\n{cell},b").Rows[1];

        var fault = Assert.Throws<SheetException>(() => row.UInt64(column));

        Assert.StartsWith($"Things.csv, row 4, column {column}: ", fault.Message);
        Assert.Equal(cause, fault.InnerException?.GetType().Name);
    }

    [Fact]
    public void An_open_quote_is_refused() =>
        Assert.StartsWith("Things.csv: ", Assert.Throws<SheetException>(() => Sheet.Parse("Things.csv", "id\n\"a\nb\n")).Message);

    [Fact]
    public void The_hash_changes_with_cells_columns_and_order()
    {
        string[] sheets = ["a,b\n1,2\n3,4", "a,b\n3,4\n1,2", "a,c\n1,2\n3,4", "a,b\n12,\n3,4", "a,b\n1,2"];

        Assert.Equal(sheets.Length, sheets.Select(text => Sheet.Parse("", text).Hash).Distinct().Count());
        Assert.Equal(Sheet.Parse("", "a,b\n1,2").Hash, Sheet.Parse("", "a,b\r\n\"1\",2\r\n").Hash);
    }

    [Fact]
    public void The_files_of_a_folder_are_one_sheet()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            Directory.CreateDirectory(Path.Combine(folder, "Constants"));
            File.WriteAllText(Path.Combine(folder, "Constants", "b.csv"), "value,name\n2,second\n");
            File.WriteAllText(Path.Combine(folder, "Constants", "a.csv"), "name,value\nfirst,1\n");

            var rows = Sheet.Load(folder, "Constants").Rows;

            Assert.Equal(["first", "second"], rows.Select(row => row.Text("name")));
            Assert.Equal("Constants/b.csv, row 2, column x: the column is missing",
                Assert.Throws<SheetException>(() => rows[1].Text("x")).Message);
            Assert.Throws<SheetException>(() => Sheet.Load(folder, "Fellows"));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
