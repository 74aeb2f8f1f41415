/*
 * Pins the text that ResourcesHashText writes for the resources: sorted keys, escapes and nulls
 * must come out the same whatever culture the machine runs in, and ids must stay separate keys
 * even where a culture would compare them as equal.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ResourcesHashTextTests
{
    [Fact]
    public void Keys_stand_in_dictionary_order_and_texts_keep_their_letters()
    {
        var culture = CultureInfo.CurrentCulture;
        try
        {
            // Danish sorts aa after z, so an order taken from the current culture would fail here.
            CultureInfo.CurrentCulture = new CultureInfo("da-DK");
            var resources = RulesJson.Read<ResourcesServerData>(
                """{"Resources":{"gold2":1,"Gold":2,"aa":3,"gold":18446744073709551615,"gold_x":4,"z":5}}""")!;
            (resources.LastProducedGoldTime, resources.RestoredTime) = ("+'é\"\\\n\u0001", null!);

            Assert.Equal("""{"LastProducedGoldTime":"+'é\"\\\n\u0001","Resources":{"aa":3,"gold":18446744073709551615,"Gold":2,"gold_x":4,"gold2":1,"z":5},"RestoredTime":null}""",
                ResourcesHashText.Write(resources));
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }

    [Fact]
    public void Ids_that_differ_only_in_a_letter_without_weight_are_two_keys() =>
        Assert.Equal(2, new SortedTextMap<int> { ["a"] = 1, ["a\u00AD"] = 2 }.Count);
}
