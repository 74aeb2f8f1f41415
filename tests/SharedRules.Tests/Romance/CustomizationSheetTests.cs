/*
 * Checks which skins a look puts on, given a sheet in which one item has several rows. For each
 * worn item the first row whose requirements the rest of the look meets is taken.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class CustomizationSheetTests
{
    [Theory]
    [InlineData("hair=bun dress=red", "hair/bun hair/pin,outfit/red")]
    [InlineData("hair=flow dress=red", "hair/flow,outfit/red-open")]
    [InlineData("hair=none dress=red shoes=boots", "outfit/red-open")]
    [InlineData("", "")]
    public void The_first_variation_that_suits_the_rest_is_worn(string look, string skins)
    {
        // The first row of the red dress needs the bun; with other hair the second applies. The
        // entry "nonsense" has no slash and does not count as a requirement.
        var slots = new CharacterCustomizationSlotsConfigDataProvider();
        slots.FillFromSheetData(TestContent.Table(slots.SheetName, "character_id|slot|item|icon|requires|skins",
            ["mira", "dress", "red", "", "hair/bun, nonsense", "outfit/red"],
            ["mira", "dress", "red", "", "", "outfit/red-open"],
            ["mira", "hair", "bun", "", "", "hair/bun, hair/pin"],
            ["mira", "hair", "flow", "", "", "hair/flow"]).Rows, "");
        var setting = new CharacterCustomizationSetting();
        foreach (var worn in look.Split(' ', StringSplitOptions.RemoveEmptyEntries)) setting.Slots[worn.Split('=')[0]] = worn.Split('=')[1];

        // Both sides are sorted, so the order of the skins is not checked.
        Assert.Equal(skins.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Order(), slots.GetSkins("mira", setting).Order());
        Assert.Empty(slots.GetSkins("nobody", setting));
    }
}
