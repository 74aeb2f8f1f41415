/*
 * Shows a housemate's fixed blessing places, the places that the player fills, and the blessing
 * skills. Refresh draws all three from the profile and Owned. A tap on a skill's price comes back
 * to OnUpgradeSkill, which either opens the window for missing points or buys one level and lets
 * the row and the cells move.
 */
namespace Velmorin.Client.Features;

/// <summary>The fellows whom a housemate blesses, and the skills that make the blessing stronger.</summary>
public sealed class FamilyInfoBlessingPageView(GameUi ui) : FamilyInfoPageView(ui, "#label_page_blessings", "hand-heart-fill")
{
    readonly Row fixedBlessingIconContainer = new(32) { Spread = Spread.Center };
    readonly Row customBlessingContainer = new(32) { Spread = Spread.Center };
    readonly PageRows skillViews = new();

    public override string TabText => "#family_tab_blessing";

    public override bool HasDot => Member.Badges.BlessingBadgePage(Profile, Owned);

    public override void Refresh()
    {
        var powers = Module.GetBlessedPowers(Profile, Owned);
        var controller = Ui.Player.Rules.QuestProgressController;

        // Open places come first, because true is the greater value in a descending sort. The sort
        // is stable, so within the open and the locked ones the order of the config stays.
        var slots = Member.Config.BlessingSlots.OrderByDescending(slot => slot.IsUnlocked(Profile, controller));
        fixedBlessingIconContainer.Show(slots, () => new BlessedFellowCell(Ui), (cell, slot) =>
        {
            if (slot.IsUnlocked(Profile, controller)) cell.ShowFellow(slot.FellowId, powers);
            else cell.ShowLocked(Ui.WhyLocked(slot), slot.FellowId);
        });

        customBlessingContainer.Active = Member.Config.CustomBlessingSlots.Count > 0;
        customBlessingContainer.Show(Member.Config.CustomBlessingSlots, () => new BlessedFellowCell(Ui), (cell, slot) =>
        {
            // The lock is asked first, so a fellow stored for a locked place isn't shown. A
            // missing entry and an empty id both fail the length test and leave the place free.
            if (!slot.IsUnlocked(Profile, controller, Ui.Localization, out var reason)) cell.ShowLocked(reason);
            else if (Owned.CustomBlessedFellows.GetValueOrDefault(slot.SlotId) is { Length: > 0 } fellowId) cell.ShowFellow(fellowId, powers);
            else cell.ShowEmpty();
            // Comes after the choice above, because each of those calls goes through Clear, which
            // switches the rarity tag off.
            cell.ShowRarity(slot.FellowRarity);
        });

        skillViews.Show(FamilyBlessingSkill.AllOf(Ui, Owned), () => new FamilyInfoBlessingSkillView(),
            (row, skill) => row.Init(Ui, skill, price => OnUpgradeSkill(row, skill.Skill.Id, price)));
    }

    void OnUpgradeSkill(Node row, string skillId, PriceConfig price)
    {
        // Every housemate's points are a resource of their own, but all are earned in the same places.
        var owned = Ui.Player.Count(price.ResourceType);
        // With 30 points and a price of 50 the window asks for the missing 20. Equal amounts go on
        // to the purchase.
        if (owned < price.Price)
        {
            Ui.Show(new NotEnoughWindow.ShowData(ResourcesUtils.BlessingPoint, price.Price - owned, CountResource: price.ResourceType));
        }
        else if (Buy([price], new FamilyUpgradeBlessingSkillCommand { Id = Member.Id, SkillId = skillId, Levels = 1 }, "level_up"))
        {
            row.Pop(1.02f);
            // The search takes in the cells of both containers. Hop passes over those without a
            // visible power, so locked, empty and not yet owned places stay still.
            foreach (var cell in Tree().OfType<BlessedFellowCell>()) cell.Hop();
        }
    }

    protected override Node Layout() => Parts(
        new Showcase(Tone.Rose)
        {
            new Column(18)
            {
                new Label(Texts.Title(30, Colors.Cream).InMiddle().OverPicture(), "#family_blessed_fellows").Shrinking(),
                fixedBlessingIconContainer,
                customBlessingContainer,
            }.Padded(new(20, 14, 20, 36)),
        },
        skillViews);
}
