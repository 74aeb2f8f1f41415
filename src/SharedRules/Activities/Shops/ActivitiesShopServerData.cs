/*
 * Records how many units of one offer a player has bought in one run.
 */
namespace Velmorin.SharedRules;

public sealed class ActivitiesShopServerData : ActivityBoundServerData
{
    public string Id = "";
    public int BoughtCount;
}
