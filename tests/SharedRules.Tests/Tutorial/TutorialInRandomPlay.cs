namespace Velmorin.SharedRules.Tests;

sealed class TutorialInRandomPlay : RandomPlayPart
{
    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        if (command is not TutorialSaveProgressCommand save) return;
        (save.Id, save.Progress) = (random.Pick("intro", "t_boss", "scenes"), new(random.Next(3) > 0, random.Next(3)));
    }
}
