namespace Velmorin.SharedRules.Tests;

sealed class ChanceEventsInRandomPlay : RandomPlayPart
{
    const string Barrel = "mt_barrel_1", Slots = "mt_slots_1", Pachinko = "mt_pachinko_1";

    public override string[] Activities => [Barrel, Slots, Pachinko];

    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        var name = command.GetType().Name;
        if (!name.StartsWith("MicrotransactionEvent")) return;
        var activity = name.Contains("Barrel") ? Barrel : name.Contains("Slots") ? Slots : Pachinko;
        command.GetType().GetField("ActivityGuid")!.SetValue(command, run.GuidOf(activity));
        if (command is MicrotransactionEventSlotsRollCommand { GoldRoll: false } spin) spin.RollCount = random.Pick(1, 11);
        if (command is MicrotransactionEventPachinkoRollCommand roll)
        {
            if (!roll.GoldRoll) roll.RollCount = random.Pick(1, 11);
            roll.StartPoint = [.. Enumerable.Range(0, 11).Select(_ => new PachinkoCoord(random.Pick(2, 4, 6), 0))];
        }
    }
}
