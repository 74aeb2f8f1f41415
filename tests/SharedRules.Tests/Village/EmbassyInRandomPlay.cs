namespace Velmorin.SharedRules.Tests;

sealed class EmbassyInRandomPlay : RandomPlayPart
{
    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        // Those who come after everybody was sent away have the first ids again.
        var anybody = random.Next(1, 4);
        switch (command)
        {
            case AddAmbassadorsCommand arrival:
                arrival.PlayerLanguage = random.Pick("English", "Turkish", "Japanese");
                arrival.Data = [.. Enumerable.Repeat(new AddAmbassadorCommandData { FamilyId = "amara" }, random.Next(1, 3))];
                break;
            case EducateAmbassadorsCommand lesson:
                lesson.SlotId = 0;

                // A graduation takes more lessons than fit between two removals.
                run.Change((player, _) => player.Village.FindSlot(0)?.Progress += 2);
                break;
            case RestoreEnergyCommand rest:
                rest.SlotId = random.Next(2);
                break;
            case ChangeAmbassadorNameCommand rename:
                rename.Id = anybody;
                break;
            case MakeAmbassadorsPairCommand pair:
                pair.MyAmbassadorId = anybody;
                break;
            case MakeAmbassadorsNoPairCommand alone:
                alone.MyAmbassadorsIds = [anybody, random.Next(1, 4)];
                break;
        }
    }
}
