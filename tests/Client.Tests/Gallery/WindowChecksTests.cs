/*
 * Checks that WindowChecks finds faults in a tree of nodes and keeps quiet where there are none.
 * The table pairs a part of the expected message with a maker of a node that has this fault; the
 * theory runs through its keys, and the second test puts all the same nodes under an invisible
 * parent.
 */
namespace Velmorin.Client.Tests;

public sealed class WindowChecksTests : UiTest
{
    const string Long = "The museum opens after three hours and shows what was found on the beach";

    /// <summary>
    /// Makers instead of nodes, so that each test gets fresh ones. In the entry for height, a text
    /// of 24 at scale 0.5 comes to 12.
    /// </summary>
    static readonly Dictionary<string, Func<Node>> faulty = new()
    {
        ["raw key"] = () => new Label(Texts.Body, "Level #fellow_level"),
        ["unfilled placeholder"] = () => new Label(Texts.Body, "Your place: {0}"),
        ["stand-in"] = () => new Picture { Sprite = new Sprite("later", StandIn.Draw("later", ContentFolder.Find())) { IsStandIn = true } },
        ["is only 12 high"] = () => new Label(Texts.Strong(24, Colors.Ink), "Hammers") { Scale = new(0.5f) },
        ["is cut:"] = () => new Label(Texts.Body, "Harbourmaster").Sized(80, 200),
        ["more lines"] = () => new Label(Texts.Body, Long).Sized(300, 40),
        ["leaves its box"] = () => new Row { new Label(Texts.Body, Long) }.On(Shapes.Card).Sized(300, 60),
        ["is cut off"] = () => new Node { new Label(Texts.Body, Long) }.Sized(300, 60).Clipped(),
        ["off the screen"] = () => Buttons.Main("Go").At(100, 1060),
        ["lies under"] = () => new Node { Buttons.Main("Go"), Buttons.Quiet("Stay") },
    };

    public static TheoryData<string> Faults => [.. faulty.Keys];

    [Theory]
    [MemberData(nameof(Faults))]
    public void A_fault_is_named(string fault)
    {
        Game.Root.Add(faulty[fault]());
        // Single also demands that the node has no second fault beside the one meant.
        Assert.Contains(fault, Assert.Single(WindowChecks.Faults(Game.Root)));
    }

    [Fact]
    public void What_scrolls_or_is_hidden_or_lies_under_a_veil_is_no_fault()
    {
        Game.Root.Add(new ScrollList { Enumerable.Range(0, 30).Select(i => Buttons.Main($"Player #{i}")) }.At(100, 100, 500, 500));
        Game.Root.Add(new Node { faulty.Values.Select(make => make()) }.Named("faded"));
        Host.Find("faded").Alpha = 0;
        // The dialog is added after this button and so covers it, which must not count as "lies
        // under".
        Game.Root.Add(Buttons.Main("Behind"));
        Game.Root.Add(new Dialog("Question") { new Label(Texts.Body, Long) });
        Assert.Empty(WindowChecks.Faults(Game.Root));
    }

    [Fact]
    public void A_key_is_tried_in_each_language()
    {
        Localization.ChangeLanguage(SystemLanguage.English);
        Game.Root.Add(new Label(Texts.Body, "#label_build").Sized(90, 40));
        // The key, unlike a plain text, changes with the language. The first fault names Russian,
        // so the English text raised none before it, and the language of the start is back
        // afterwards.
        Assert.Contains("Russian", WindowChecks.FaultsInAllLanguages(Game.Root, Localization)[0]);
        Assert.Equal(SystemLanguage.English, Localization.CurrentLanguage);
    }
}
