/*
 * Points randomly made fellow commands at fellows, skills and skins chosen here, so that random
 * play gets past the checks for unknown ids more often. Aim changes the command in place and
 * leaves other kinds of command untouched.
 */
namespace Velmorin.SharedRules.Tests;

sealed class FellowsInRandomPlay : RandomPlayPart
{
    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        switch (command)
        {
            case FellowLevelUpCommand level: level.Id = Favourite(); break;
            case FellowLimitBreakCommand limit: limit.Id = Favourite(); break;
            case FellowUpgradeAwakenLevelCommand awakening: awakening.Id = Favourite(); break;
            // Category and skill are picked as a pair, because a skill asked for under another
            // category isn't unlocked.
            case FellowUpgradeSkillCommand skill:
                (skill.Id, skill.Levels) = ("tamsin", 1);
                (skill.SkillCategory, skill.SkillId) = random.Pick((FellowSkillCategory.Aptitude, "apt_self_r"), (FellowSkillCategory.Operation, "op_tamsin"));
                break;
            case FellowUpgradeSkinSkillCommand skill:
                (skill.Id, skill.SkinId, skill.SkillId) = ("tamsin", "festive", "s1");
                break;
            case FellowSkinCommand skin:
                skin.FellowId = Favourite();
                break;
            case ProfileAddFellowForRankCommand gift:
                gift.FellowId = random.Pick([.. run.Rules.Config<ProfileConfigsProvider>(run.Profile).LevelsWithFellows.Select(rank => rank.fellow_id)]);
                break;
        }

        // tamsin is listed three times, so her progress gathers while joren still gets a turn.
        string Favourite() => random.Pick("tamsin", "tamsin", "tamsin", "joren");
    }
}
