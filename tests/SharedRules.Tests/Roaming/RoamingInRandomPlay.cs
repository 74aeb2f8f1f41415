/*
 * Stocks each random play with roaming energy and aims drink commands, now and then adding a
 * waiting "bar" follow-up, without which a drink is refused.
 */
namespace Velmorin.SharedRules.Tests;

sealed class RoamingInRandomPlay : RandomPlayPart
{
    public override void Prepare(DualRun run) => run.Give(ResourcesUtils.RoamingEnergy, 1000);

    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        if (command is not RoamingBuyDrinkCommand drink) return;
        (drink.FellowId, drink.Bounds) = (random.Pick("rafe", "bram", "yuna"), random.Next(1, 4));
        if (random.Next(4) == 0) run.Change((player, _) => player.Roaming.PreparedRoamingType.Add("bar"));
    }
}
