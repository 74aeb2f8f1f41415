/*
 * Fills in randomly made shop commands so that they name things from the config or the profile and
 * have a chance to succeed. Payments come from a test store added in AddStores. Some choices are
 * meant to miss, so refusals are played as well.
 */
namespace Velmorin.SharedRules.Tests;

sealed class BankInRandomPlay : RandomPlayPart
{
    /// <summary>A client credits only what it has paid.</summary>
    public override RulesStores AddStores(RulesStores stores) => stores with { Purchases = new TestPayments() };

    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        switch (command)
        {
            // The ids are read from the config, so a gacha added there is drawn from without a
            // change here.
            case GachaCommand draw:
                (draw.Id, draw.Count) = (random.Pick([.. run.Rules.Config<GachaConfigProvider>(run.Profile).gachas.Keys]), random.Pick(1, 3, 10));
                break;
            case GachaApplyGuaranteedRewardCommand exchange:
                exchange.Id = random.Pick(GachaUtils.FountainOfWishes, "1button_ticket");
                break;
            case BundlesApplyCommand buy:
                // Picks from all bundles, on sale or not, and a single one is bought twice as
                // often as two.
                var bundle = random.Pick([.. run.Rules.Config<BundlesConfigsProvider>(run.Profile).Bundles.Values]);
                // Each bundle is expected to belong to a group; the lookup of the run below
                // depends on it.
                var group = run.Rules.Config<BundleGroupsConfigsProvider>(run.Profile).FindGroupOf(bundle)!;
                (buy.Ids, buy.Count) = ([bundle.id], random.Pick(1UL, 1UL, 2UL));
                // A bundle sold by an activity must name the run that sells it; Guid.Empty goes in
                // when no run is found.
                buy.ActivityGuid = BundlesUtils.FindRun(run.Profile, group, run.Rules)?.Guid ?? Guid.Empty;
                break;
            // Bundle 301 is always asked for, and the second id may be 101, which is not part of
            // group 3.
            case BundlesBuyGroupWithOneButtonCommand all:
                (all.GroupId, all.BundleIds) = (3, [301, random.Pick(302, 303, 101)]);
                break;
            case FinishActivitiesBundleGroupsCommand finish:
                finish.Ids = [random.Pick("1", "2", "3")];
                break;
            case MonthlyCardBuyLotCommand card:
                card.Type = random.Pick("Monthly", "Annual");
                break;
            case MonthlyCardClaimLotCommand claim:
                claim.Type = random.Pick("Monthly", "Annual");
                break;
        }
    }
}
