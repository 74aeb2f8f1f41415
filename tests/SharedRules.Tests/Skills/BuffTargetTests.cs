/*
 * Checks which fellows, family members, buildings, ambassadors, artifacts and resource gains a
 * buff target text applies to. A target reads "entity:kind:value", and each theory passes such
 * texts to the SkillModule method for its entity and compares the answer. Some methods take the
 * bare target, others a whole SkillData, built by Skill, whose calculation type has to match as
 * well.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class BuffTargetTests
{
    /// <summary>
    /// Host and player are static and thus shared by all cases, although xUnit creates a new
    /// instance of the class for each. A test must therefore not change them.
    /// </summary>
    static readonly RulesHost rules = RulesHost.Create(TestContent.Sheets);
    static readonly VelmorinGameProfile player = DualRun.NewPlayer();

    static SkillData Skill(string target, string buffType = "") =>
        new() { BuffTarget = new(target), BuffType = buffType, BuffCalculation = StatBuffCalculationType.Addition };

    /// <summary>
    /// A target without a kind means all. Ids ignore case, and rarities are a list divided by
    /// slashes in which spaces and unknown names such as "x" do no harm. An unknown type matches
    /// nobody.
    /// </summary>
    [Theory]
    [InlineData("Fellow", true)]
    [InlineData("Family", false)]
    [InlineData("Fellow:Self", true)]
    [InlineData("Fellow:Type:diligent", true)]
    [InlineData("Fellow:Type:Brave", false)]
    [InlineData("Fellow:Type:nonsense", false)]
    [InlineData("Fellow:Id:TAMSIN", true)]
    [InlineData("Fellow:Gender:Female", true)]
    [InlineData("Fellow:Gender:Male", false)]
    [InlineData("Fellow:Rarity:UR / R/x", true)]
    [InlineData("Fellow:Rarity:SR", false)]
    [InlineData("Fellow:Blessed:%family_id%", false)]
    [InlineData("Fellow:Blessed:amara", false)]
    public void Fellows(string target, bool fits) => Assert.Equal(fits,
        rules.SkillModule.FellowFitsBuffTarget(new(target), new() { Id = "tamsin" }, player, "tamsin", null));

    /// <summary>
    /// Family has no notion of Self here, and a target for fellows does not reach family members
    /// even when it says All.
    /// </summary>
    [Theory]
    [InlineData("Family:All", true)]
    [InlineData("Family:Id:Amara", true)]
    [InlineData("Family:Id:rafe", false)]
    [InlineData("Family:Rarity:N/R/SR/SSR/UR", true)]
    [InlineData("Family:Self", false)]
    [InlineData("Fellow:All", false)]
    public void Members(string target, bool fits) =>
        Assert.Equal(fits, rules.SkillModule.FamilyFitsBuffTarget(new(target), new() { Id = "amara" }, player));

    /// <summary>
    /// The id of a building is the name of its VillageBuildingType, compared without regard to
    /// case. Rarity does not apply to buildings and never fits.
    /// </summary>
    [Theory]
    [InlineData("Building", true)]
    [InlineData("Building:Type:Diligent", true)]
    [InlineData("Building:Id:rentalstore", true)]
    [InlineData("Building:Id:Market", false)]
    [InlineData("Building:Rarity:SR", false)]
    public void Buildings(string target, bool fits) => Assert.Equal(fits, rules.SkillModule.VillageBuildingFitsBuffTarget(Skill(target),
        new() { villageBuildingType = VillageBuildingType.RentalStore, buildingCoreType = CoreType.Diligent }));

    /// <summary>
    /// Gender is judged from the portrait name. Unlike for the type, case counts here: "female"
    /// fits her alone, while "Female" fits him and not her.
    /// </summary>
    [Theory]
    [InlineData("Embassy:All", true, true)]
    [InlineData("Embassy:Type:BRAVE", true, true)]
    [InlineData("Embassy:Gender:female", true, false)]
    [InlineData("Embassy:Gender:Female", false, true)]
    [InlineData("Embassy:Gender:male", false, true)]
    [InlineData("Embassy:Id:1", false, false)]
    public void Ambassadors(string target, bool fitsHer, bool fitsHim)
    {
        bool Fits(string portrait) => rules.SkillModule.AmbassadorFitsBuffTarget(Skill(target),
            new() { CoreType = CoreType.Brave, Portrait = portrait }, StatBuffCalculationType.Addition);
        Assert.Equal((fitsHer, fitsHim), (Fits("ambassador_female_portrait_1"), Fits("ambassador_male_portrait_1")));
        // The skill adds, so asking for a final multiplier has to fail whatever the target says.
        Assert.False(rules.SkillModule.AmbassadorFitsBuffTarget(Skill(target), new(), StatBuffCalculationType.FinalMultiplier));
    }

    /// <summary>
    /// Artifacts are matched by id or by a list of rarities. They have no type, so a type target
    /// does not fit.
    /// </summary>
    [Theory]
    [InlineData("Artifact:All", true)]
    [InlineData("Artifact:Id:Compass", true)]
    [InlineData("Artifact:Rarity:SR / SSR", true)]
    [InlineData("Artifact:Rarity:R", false)]
    [InlineData("Artifact:Type:Brave", false)]
    public void OfArtifacts(string target, bool fits) => Assert.Equal(fits, rules.SkillModule.ArtifactFitsBuffTarget(Skill(target),
        new() { Id = "compass", Rarity = FellowRarity.SR }, StatBuffCalculationType.Addition));

    /// <summary>
    /// For gains, the buff type holds the names of the commands that count, divided by commas. The
    /// target and the command must both fit: a trailing space spoils the name, and an empty list
    /// admits no command.
    /// </summary>
    [Theory]
    [InlineData("Resource:All", "RoamingCommand,ProduceGoldCommand", true)]
    [InlineData("Resource:Id:GOLD", "ProduceGoldCommand", true)]
    [InlineData("Resource:Id:fame", "ProduceGoldCommand", false)]
    [InlineData("Resource:All", "ProduceGoldCommand ", false)]
    [InlineData("Resource:All", "", false)]
    public void Gains(string target, string commands, bool fits) => Assert.Equal(fits, rules.SkillModule.ResourceFitsBuffTarget(
        Skill(target, commands), new("gold", typeof(ProduceGoldCommand)), StatBuffCalculationType.Addition));
}
