namespace Velmorin.SharedRules.Tests;

sealed class FamilyInRandomPlay : RandomPlayPart
{
    /// <summary>None of the family's own skins teaches a skill.</summary>
    public override IConfigDataProvider[] Tables =>
    [
        new FamilySkinsDataProvider().Fill(Sheet.Parse("FamilySkins.csv", File.ReadAllText(Path.Combine(TestContent.SheetFolder, "FamilySkins.csv"))
            .Replace("e1;skin_cheer;;,,", "e1;skin_cheer;;,s1;skin_aptitude;;,")
            .Replace("""SkillUpgrades"":[]""", """SkillUpgrades"":[{""Id"":""s1"",""InitialLevel"":0,""MaxLevel"":30}]"""))),
    ];

    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        switch (command)
        {
            case FamilyUpgradeBlessingSkillCommand blessing:
                (blessing.Id, blessing.SkillId) = ("amara", $"family_blessing_{random.Next(1, 5)}");
                break;
            case FamilyUpgradeBuildingSkillCommand craft:
                (craft.Id, craft.SkillId) = ("amara", random.Pick("craft_diligent", "craft_unfettered"));
                break;
            case FamilyUpgradeSkinSkillCommand skill:
                (skill.Id, skill.SkillId) = ("amara", "s1");
                break;
            case FamilySkinCommand skin:
                skin.FamilyId = "amara";
                break;
        }
    }
}
