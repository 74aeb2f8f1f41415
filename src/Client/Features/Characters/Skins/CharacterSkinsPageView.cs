/*
 * Lets the player choose, unlock, raise and wear a person's looks. The chosen look and tab are
 * kept in the window's show data, and Refresh draws the cards, level, rows and foot from them.
 * Tapping a card changes that choice and has the window set itself up again. The unlock, upgrade
 * and equip buttons send their commands through Buy and celebrate only when it succeeds.
 */
namespace Velmorin.Client.Features;

/// <summary>Somebody's looks: try them on, unlock, wear and raise them. For a stranger it shows the one look that was asked for.</summary>
public sealed partial class CharacterSkinsPageView(GameUi ui) : CharacterPage(ui, "#label_page_looks", "t-shirt-fill")
{
    public enum Tab { Upgrade, Skills, Effects }

    public sealed record ShowData
    {
        /// <summary>Null: none is chosen yet. Empty: the everyday look.</summary>
        public string? SkinId { get; set; }

        public Tab Tab { get; set; }
    }

    public override bool IsOffered => Character.IsOwned && Character.ShownSkins.Any();

    public override bool HasDot => Character.ShownSkins.Any(skin => Character.SkinHasDot(skin.SkinId));

    ShowData Data => Window.SkinsPageShowData;

    /// <summary>
    /// The first read while nothing is chosen stores the worn look as the choice, so it stays
    /// selected even if another is worn later.
    /// </summary>
    string SkinId => Data.SkinId ??= Character.WornSkin;

    ICharacterSkinRules Rules => Character.SkinRules;

    /// <summary>
    /// Unlocking and each upgrade cost one piece of the same resource, which depends on the person
    /// and the look, so it is worked out anew at each use.
    /// </summary>
    PriceConfig StepPrice => new(Rules.GetResourceId(Character.Id, SkinId), 1);

    protected override void OnCreated()
    {
        tabs.Init(SetTab);
        unlockButton.SetOnClickAction(OnUnlockSkin);
        upgradeButton.SetOnClickAction(OnUpgradeSkin);
        equipButton.SetOnClickAction(OnEquipSkin);
    }

    public override void Refresh()
    {
        // Done first, so that the cards below are drawn from the state after the look was marked
        // as seen.
        if (Rules.IsNew(Profile, Character.Id, SkinId)) Ui.Player.Execute(Character.SkinCommand(Character.SkinAction.MarkSeen, SkinId));

        // Unlocked looks come first, then lower grades. The ordinal comparison of ids settles ties
        // the same way in every language.
        var listed = Character.ShownSkins
            .OrderByDescending(skin => Character.HasSkin(skin.SkinId)).ThenBy(skin => skin.Grade).ThenBy(skin => skin.SkinId, StringComparer.Ordinal)
            .ToList();
        var skin = listed.Find(candidate => candidate.SkinId == SkinId);
        // For a stranger the chosen look stands alone if it is listed. Otherwise null, the
        // everyday look, leads the row, so three listed looks make four cards.
        IEnumerable<CharacterSkinData?> onCards = !Character.IsOwned && skin is not null ? [skin] : [null, .. listed];
        cards.Show(onCards, () => new CharacterSkinPreview(), (card, look) => card.Init(Character, look, SkinId, SelectSkin));

        var level = Rules.GetLevel(Profile, Character.Id, SkinId);
        // With a MaxLevel of 5 this holds for levels 1 to 4; below 1 the look has to be unlocked
        // first.
        var canRise = skin is not null && level >= 1 && level < skin.MaxLevel;
        skinName.Text = SkinId.Length == 0 ? "#skin_default_name" : $"#skin_{Character.Id}_{SkinId}";
        currentLevel.ShowText(skin is null || level < 1 ? "" : Ui.LevelChange(level, canRise ? level + 1 : level));
        ShowRows(skin, level);
        ShowFoot(skin, canRise);
    }

    void ShowFoot(CharacterSkinData? skin, bool canRise)
    {
        var isUnlocked = Character.HasSkin(SkinId);
        // The everyday look has no step to pay for, so StepPrice isn't asked about it.
        var (owned, icon) = (SkinId.Length == 0 ? 0 : Ui.Player.Count(StepPrice.ResourceType), skin?.Assets.SkinIcon);
        lockReason.ShowText(isUnlocked ? "" : ConditionText() ?? "#skin_not_in_collection");

        unlockButton.Active = !isUnlocked && skin is not null;
        unlockButton.InitWithPrice(owned, 1, icon);
        unlockButton.SetBadgeState(Rules.CanExchange(Profile, Character.Id, SkinId));

        (upgradeButton.Active, upgradeButton.LooksReady) = (isUnlocked && skin is { IsUpgradeable: true }, canRise);
        // At the top level the button stays visible but doesn't look ready, and OnUpgradeSkin
        // reads that same flag to refuse the tap.
        if (canRise) upgradeButton.InitWithPrice(owned, 1, icon);
        else upgradeButton.InitCenteredText("#max_level");
        upgradeButton.SetBadgeState(canRise && Rules.CanUpgrade(Profile, Character.Id, SkinId));

        (equipButton.Active, equipButton.LooksReady) = (isUnlocked && Character.IsOwned, SkinId != Character.WornSkin);
        equipButton.InitCenteredText(equipButton.LooksReady ? "#equip" : "#skin_worn");
        buyButton.Init(Character, Window.Offer);
    }

    /// <summary>Null for a look that no condition opens.</summary>
    string? ConditionText() => Character.FindSkin(SkinId)?.BinaryUnlock is { IsEmpty: false } condition ? Ui.WhyLocked(condition) : null;

    void SelectSkin(string skinId)
    {
        // Stored before Reinit, because Refresh takes the chosen look from here.
        Data.SkinId = skinId;
        rows.ScrollToTop();
        Window.Reinit();
    }

    void SetTab(int tab)
    {
        Data.Tab = (Tab)tab;
        (upgrades.Active, skills.Active, effects.Active) = (Data.Tab == Tab.Upgrade, Data.Tab == Tab.Skills, Data.Tab == Tab.Effects);
    }

    void OnUnlockSkin()
    {
        // The condition is given as the reason only to a player with none of the resource. With
        // one piece in hand the look can be bought whatever the condition says, and without a
        // condition Buy deals with the shortage.
        if (Ui.Player.Count(StepPrice.ResourceType) == 0 && ConditionText() is { } condition) Ui.Refuse(condition);
        else if (Buy([StepPrice], Character.SkinCommand(Character.SkinAction.Unlock, SkinId), "reward_sr")) Window.CommonDataView.Play("cheer");
    }

    void OnUpgradeSkin()
    {
        if (!upgradeButton.LooksReady) Ui.Refuse("#max_level");
        else if (Buy([StepPrice], Character.SkinCommand(Character.SkinAction.Upgrade, SkinId), "level_up")) currentLevel.Pop();
    }

    void OnEquipSkin()
    {
        // The button can still be tapped for the look that is worn; without this the command,
        // sound and pose would be repeated for nothing.
        if (SkinId == Character.WornSkin) return;
        // The empty price list makes wearing free.
        if (Buy([], Character.SkinCommand(Character.SkinAction.Wear, SkinId), "camera_shutter")) Window.CommonDataView.Play("photo");
    }
}
