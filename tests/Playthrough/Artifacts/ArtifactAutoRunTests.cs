/*
 * Runs the automatic skill upgrade of an artifact through its windows and checks when it stops and
 * what it has spent. A test stores settings as JSON under one preferences key, opens the pages of
 * artifact "a" and taps the auto button, which brings up the settings window. Once started there,
 * the run draws by itself until a limit or the player ends it. The outcome is read from the
 * profile, mostly through Draws, and from the info window with the summary.
 */
namespace Velmorin.Playthrough;

public sealed class ArtifactAutoRunTests : ArtifactsTest
{
    const string Settings = "AutoUpgradeSkillWindow/", PrefsKey = "#auto_upgrade_skill_window_artifactskills";

    /// <summary>
    /// Adds gold and advanced draws over both skills; Skill sets neither counter, so a new game
    /// begins at 0.
    /// </summary>
    int Draws => Owned("a").Skills.Sum(skill => skill.EnhanceCountGold + skill.EnhanceCountAdvanced);

    /// <summary>
    /// The first skill has a better result waiting, 2 against 1, so a target of 2 can be met
    /// without drawing. The preferences have to be written before the auto button is tapped.
    /// </summary>
    void OpenSettings(string stored, ulong flux = 0)
    {
        StartOwning(Piece("a", "compass", 1, "tamsin", Skill(Hers, 1, Hers, 2), Skill(Hers, 1)));
        Own("gold", 1_000_000_000_000);
        Own(Flux, flux);
        Get<PlayerPrefsWrapper>().SetString(PrefsKey, stored);
        OpenPages("a");
        Tap(Skills + "autoButton");
    }

    /// <summary>
    /// A null leaves that number open. In the second case 3 flux and no gold quota allow 2 draws.
    /// </summary>
    [Theory]
    [InlineData(2, 9, false, 0, 1, 1)] // The first skill is enough.
    [InlineData(6, 0, true, 3, 2, null)] // The last flux is never spent.
    [InlineData(2, 9, true, 0, null, null)]
    public void It_ends_by_itself_with_its_summary(int target, int trillions, bool all, ulong flux, int? draws, int? improved)
    {
        OpenSettings($$"""
            {"targetSkillEffect":{{target}},"baseResourceQuota":{{trillions}},"baseResourceQuotaMagnitude":4,
             "useAdvancedResourceFirst":true,"upgradeAllSkills":{{(all ? "true" : "false")}}}
            """, flux);

        Tap(Settings + "startButton");
        Until(IsShown<InfoWindow>);

        Assert.Equal(draws ?? Draws, Draws);
        var summary = Said("#auto_upgrade_summary", improved ?? 0, Draws).Split('\n');
        // The first summary line holds the number of improvements, so it is left out where that
        // number is open.
        Assert.All(improved is null ? summary[1..] : summary, line => AssertReads("InfoWindow/info", line));
        Assert.False(Find<UICheckBox>(Skills + "autoButton").State);
        if (draws is not null) return;
        Assert.All(Owned("a").Skills, skill => Assert.True(skill is { CoreType: Hers, Value: >= 2 }));
        Keep("summary");
    }

    [Theory]
    [InlineData(Skills + "autoButton", true)]
    [InlineData(Pedestal + "unequipButton", false)]
    [InlineData(Window + "closeButton", false)]
    public void It_is_stopped(string control, bool tells)
    {
        OpenSettings("""{"targetSkillEffect":6,"baseResourceQuota":9,"baseResourceQuotaMagnitude":4}""");
        Press(Key.Enter);
        Wait(0.7);
        Tap(control);
        // Counted after the tap, so that a draw made during the next second would show up as a
        // difference.
        var draws = Draws;

        Wait(1);

        Assert.Equal((draws, tells), (Draws, IsShown<InfoWindow>()));
        // The lower bound proves that Enter started the run; without it, a run that did nothing
        // would pass too.
        Assert.InRange(draws, 3, 6);
    }

    [Fact]
    public void It_opens_with_limits_that_allow_something_and_takes_lower_ones()
    {
        OpenSettings("""{"targetSkillEffect":1,"baseResourceQuota":0}""");
        Tap(Settings + "targetMinusButton");
        Tap(Settings + "startButton");
        Until(IsShown<InfoWindow>);
        Assert.Equal(0, Draws);

        Press(Key.Escape);
        Tap(Skills + "autoButton");
        Tap(Settings + "startButton");
        Until(IsShown<InfoWindow>);
        // A stored quota of 0 still lets one draw through when the settings are started as they
        // open.
        Assert.Equal(1, Draws);
    }

    [Fact]
    public void It_goes_on_until_the_skill_suits_the_fellow()
    {
        // The value 4 is already above the target of 1, but the type is wrong for the wearer, so
        // only a change of type can end the run.
        StartOwning(Piece("a", "compass", 1, "tamsin", Skill(Other, 4)));
        Own("gold", 1_000_000_000_000);
        Get<PlayerPrefsWrapper>().SetString(PrefsKey, """{"targetSkillEffect":1,"baseResourceQuota":9,"baseResourceQuotaMagnitude":4}""");
        OpenPages("a");
        Tap(Skills + "autoButton");
        Tap(Settings + "startButton");
        Until(IsShown<InfoWindow>);
        Assert.Equal(Hers, Owned("a").Skills[0].CoreType);
    }

    [Fact]
    public void An_emptied_quota_spends_nothing_and_keeps_what_was_waiting()
    {
        OpenSettings("""{"targetSkillEffect":6,"baseResourceQuota":9,"baseResourceQuotaMagnitude":4}""");
        Tap(Settings + "quotaField");
        // The stored quota is the single digit 9, so one key press empties the field.
        Press(Key.Backspace);

        Tap(Settings + "startButton");

        Assert.Equal((0, 2), (Draws, Owned("a").Skills[0].Value));
    }

    [Fact]
    public void Settings_that_can_t_be_read_are_the_defaults_and_new_ones_are_kept()
    {
        OpenSettings("{broken");
        Tap(Settings + "targetMinusButton");
        Tap(Settings + "targetPlusButton");
        Tap(Settings + "quotaPlusButton");
        Tap(Settings + "allSkillsCheckBox");
        Tap(Settings + "quotaField");
        // Three presses clear a three-digit quota. Of the text typed next, the x is dropped and 12
        // remains.
        for (var digits = "400".Length; digits > 0; digits--) Press(Key.Backspace);
        Host.Type("1x2");
        Keep("settings");
        Tap(Settings + "closeButton");

        Assert.Equal("""{"targetSkillEffect":2,"baseResourceQuota":12,"baseResourceQuotaMagnitude":2,"useAdvancedResourceFirst":false,"upgradeAllSkills":true}""",
            Get<PlayerPrefsWrapper>().GetString(PrefsKey));
    }
}
