namespace Velmorin.SharedRules.Tests;

sealed class StageInRandomPlay : RandomPlayPart
{
    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        var waiting = run.Profile.Stage.unhandledRandomEvents.FirstOrDefault()?.id ?? "";
        switch (command)
        {
            case MakeRandomEventDecisionCommand answer:
                (answer.Id, answer.Choice) = (waiting, random.Pick("1", "2"));
                break;
            case StageApplyRewardEventCommand gift:
                gift.Id = waiting;
                break;
            case StageEventSelectFellowsCommand team:
                (team.Id, team.SelectedFellowIds) = ("evteam_rope", [random.Pick("tamsin", "kofi")]);

                // One that asks for a team is seldom met.
                run.Change((player, _) => player.Stage.unhandledRandomEvents.Add(new() { id = team.Id, dateTime = team.ClientUtcDateTime }));
                break;
            case StageNegotiateCommand when random.Next(4) == 0:
                // The way there takes more moves than fit between two jumps.
                run.Change((player, _) => player.Stage.inner_id = StageCommandProcessor.InnerIdsPreStage);
                break;
            case StageGoToStageCommand_TESTS jump:
                // The first stages, where the player's gold and power suffice.
                jump.Number_TEST = (ulong)random.Next(1, 3);
                break;
        }
    }
}
