/*
 * Builds the looks page from top to bottom: the sideways wardrobe, name and level, tabs, rows, the
 * reason for a lock, and the foot buttons. Refresh and its helpers fill these fields, and SetTab
 * shows one of the three columns at a time. Layout creates the tab group, so it has to run before
 * either OnCreated or Refresh.
 */
namespace Velmorin.Client.Features;

partial class CharacterSkinsPageView
{
    /// <summary>
    /// MinWidth matches the wardrobe's 750, so a few cards stand centred in it, while more cards
    /// widen the row and make it scroll.
    /// </summary>
    readonly Row cards = new(36) { Padding = new(28, 14), MinWidth = 750, Spread = Spread.Center };
    readonly Label skinName = new Label(Texts.Title(40, Colors.Ink)).Shrinking();
    readonly Label currentLevel = new(Texts.Title(30, Colors.Ink));
    /// <summary>
    /// The number given to each tab is its Tab value, which SetTab casts back.
    /// </summary>
    readonly UITab upgradeTab = Tabs.InPanel((int)Tab.Upgrade, "#upgrade");
    readonly UITab skillsTab = Tabs.InPanel((int)Tab.Skills, "#label_page_skills");
    readonly UITab effectsTab = Tabs.InPanel((int)Tab.Effects, "#skin_effects");
    readonly PageRows rows = new();
    readonly Column upgrades = new(12);
    readonly Column boosts = new(12);
    readonly Column skills = new(12);
    readonly Column effects = new(12);
    readonly Label hint = new(Texts.Muted);
    readonly Label lockReason = new Label(Texts.Strong(24, Colors.MissingOnCream).InMiddle()).Shrinking();
    readonly UIButton unlockButton = Buttons.Price("#skin_unlock_button", FootButton);
    readonly UIButton upgradeButton = Buttons.Price("#upgrade", FootButton);
    readonly UIButton equipButton = Buttons.Main("#equip", FootButton);
    readonly CharacterBuyButton buyButton = new(ui);
    TabGroup tabs = null!;

    protected override Node Layout()
    {
        Gap = 8;
        // The hint and boosts lie within the upgrades column, so they come and go with its tab.
        upgrades.Add(hint, boosts);
        rows.Add(upgrades, skills, effects);
        var wardrobe = new ScrollView { Vertical = false, Horizontal = true };
        wardrobe.Add(cards);
        return Parts(
            new Stack { wardrobe }.Sized(750, 310).On(new ShapeStyle(24, Window.Tone.Showcase)),
            new Row(20) { skinName.Growing(), currentLevel },
            Tabs.Trough(tabs = new(upgradeTab, skillsTab, effectsTab), Window.Tone).Centered(),
            rows,
            lockReason,
            new Row(22) { unlockButton.Growing(), upgradeButton.Growing(), equipButton.Growing(), buyButton.Growing() });
    }
}
