namespace Velmorin.Client.Features;

/// <summary>Beside a fellow's name stands the temperament, below it power, level, aptitude and income.</summary>
public sealed class FellowInfoCommonDataView(GameUi ui) : CharacterCommonDataView(ui, Tone.Sea, "dialogue-harbour-dusk")
{
    public const string LevelIcon = "glowing-star", AptitudeIcon = "stat-aptitude", EarningIcon = "i_resource_gold";

    readonly TemperamentChip coreType = new();
    readonly StatCell power = new(CommonSprites.FellowPowerIcon, "#power_title");
    readonly StatCell level = new(LevelIcon, "#level");
    readonly StatCell aptitude = new(AptitudeIcon, "#aptitude");
    readonly StatCell earning = new(EarningIcon, "#label_income");

    protected override Node Mark => coreType;

    protected override IEnumerable<StatCell> Stats => [power, level, aptitude, earning];

    protected override bool ShowOwn(Character character, CharacterPage page)
    {
        var fellow = (FellowCharacter)character;
        coreType.Type = fellow.Config.Type;
        // The page of the level shows the same numbers large.
        if (fellow.Owned is not { } owned || page is FellowInfoLevelupPageView) return false;
        var stats = fellow.GetStats();
        power.Show(stats.Power, fellow);
        level.Show((ulong)owned.Level, fellow);
        aptitude.Show(stats.Aptitude, fellow);
        earning.Show(stats.Earning, fellow, "+");
        return true;
    }
}
