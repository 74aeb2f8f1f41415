/*
 * Pins how a row of the resource sheet becomes a definition: the exchange text is split into a
 * kind and parallel lists of ids and counts, and a faulty text is logged and thrown. The last test
 * fills a whole table from CSV and checks its lookups, which depend on that parsing.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ResourceConfigDataTests
{
    /// <summary>
    /// The kind stands before the semicolon, the id:count pairs after it. Without an exchange the
    /// price of 5 is dropped and reads 0. A gacha names an id without a count, so its list of
    /// counts stays empty.
    /// </summary>
    [Theory]
    [InlineData("", null, 0, "", "")]
    [InlineData("give;logic:3600", "give", 5, "logic", "3600")]
    [InlineData("combine;gems:10,gold:5000", "combine", 5, "gems,gold", "10,5000")]
    [InlineData("gacha;wish_box", "gacha", 5, "wish_box", "")]
    public void What_an_item_turns_into(string exchange, string? storageType, ulong price, string ids, string counts)
    {
        var item = new ResourceConfigData("item", exchange, 5);

        Assert.Equal((storageType, price), (item.storageType, item.exchange_resource_price));
        Assert.Equal(ids, string.Join(",", item.exchange_resource_id));
        Assert.Equal(counts, string.Join(",", item.exchange_resource_count_recieve));
    }

    /// <summary>
    /// The cases lack the semicolon part, the count and a numeric count. The exception's message
    /// begins with the logged line, and the log gets that line once.
    /// </summary>
    [Theory]
    [InlineData("give")]
    [InlineData("give;gems")]
    [InlineData("give;gems:many")]
    public void A_faulty_exchange(string exchange)
    {
        using var log = RecordingLog.Start();
        var message = "[ResourceConfigData id:item] Error parsing exchange_id: " + exchange;

        Assert.StartsWith(message + " ", Assert.Throws<FormatException>(() => new ResourceConfigData("item", exchange, 5)).Message);
        Assert.Equal(message, Assert.Single(log.Errors));
    }

    [Fact]
    public void A_gift_that_raises_nothing_is_of_no_use() =>
        Assert.IsType<NoUse>(new ResourceConfigData("item", "give;family_courage_min:1,family_courage_max:3", 1).Use);

    /// <summary>
    /// The quotes around the chest's exchange keep its comma inside one column. Blank cells count
    /// as zero or false.
    /// </summary>
    [Fact]
    public void Rows_of_the_sheet()
    {
        var table = new ResourcesConfigProvider().Fill(Sheet.Parse("Resources.csv", """
            id,exchange_id,exchange_price,restore_time,restore_limit,icon,rarity,is_hidden,is_event,alias
            energy,,3,300,10,i_energy,sr,TRUE,,tryitout
            box,give;energy:1,2,,,i_box,N,,true,
            chest,"give;gold:1,energy:5",,,,,N,,,
            """));

        // The chest is found although energy is second in its list.
        Assert.Equal(["box", "chest"], table.GetAllResourcesToExchange("energy").Select(item => item.id));
        Assert.Equal("energy", Assert.Single(table.ResourcesToRestore).id);
        Assert.True(table.TryGetResource("energy", out var energy));
        // The price is 0 despite the 3 in the row, since energy has no exchange; "sr" is read
        // regardless of case, unlike the id below.
        Assert.Equal((0UL, 10UL, FellowRarity.SR, false, false, "i_energy"),
            (energy.exchange_resource_price, energy.restore_limit, energy.rarity, energy.showInStorage, energy.IsEvent, energy.icon));
        Assert.Equal((true, true), (table.resources["box"].showInStorage, table.resources["box"].IsEvent));
        Assert.False(table.TryGetResource("Energy", out _));
    }
}
