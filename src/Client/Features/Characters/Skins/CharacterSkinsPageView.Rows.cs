/*
 * Fills the three tabs with what the chosen look brings now and what comes next. ShowRows decides
 * which tabs there are, picks one and fills the lists. SlotsOf pairs each skill entry of the look
 * with its data from the skills table, and LevelOf, FirstLevelAbove and OpensAt work out the
 * levels and unlock texts for the rows. Without a skin the lists stay empty and only the upgrade
 * tab remains.
 */
namespace Velmorin.Client.Features;

// What the chosen look brings, in three tabs.
partial class CharacterSkinsPageView
{
    void ShowRows(CharacterSkinData? skin, int level)
    {
        // A null skin makes both comparisons false, so the test below stops at !hasEffects and
        // reaches skin! only for a look that has effects.
        var (hasSkills, hasEffects) = (skin?.Skills.Count > 0, skin?.Effects.Count > 0);
        // Where a level raises nothing but effects, their own tab says it all.
        var hasUpgrades = hasSkills || !hasEffects || Character.SkinBoostsAt(skin!, 1).Any();
        (upgradeTab.Active, skillsTab.Active, effectsTab.Active) = (hasUpgrades, hasSkills, hasEffects);
        // The remembered tab is kept if this look has it. Otherwise Upgrade is taken, or Effects,
        // which must exist when there are no upgrades.
        var isThere = Data.Tab switch { Tab.Skills => hasSkills, Tab.Effects => hasEffects, _ => hasUpgrades };
        tabs.Select((int)(isThere ? Data.Tab : hasUpgrades ? Tab.Upgrade : Tab.Effects), instant: true);

        ShowUpgrade(skin, level);
        skills.Show(SlotsOf(skin?.Skills), () => new PricedSkillRow(Window.Tone), (row, slot) => ShowSkill(row, skin!, slot, level));
        effects.Show(SlotsOf(skin?.Effects), () => new SkillRow(tone: Window.Tone), (row, slot) => ShowEffect(row, skin!, slot, level));
    }

    /// <summary>What the look's next level changes.</summary>
    void ShowUpgrade(CharacterSkinData? skin, int level)
    {
        // Equal values mean that no further level can be had, and the lines below rely on that:
        // with a MaxLevel of 5, level 3 gives 4 and level 5 stays 5.
        var next = skin is { IsUpgradeable: true } && level < skin.MaxLevel ? level + 1 : level;
        hint.ShowText(SkinId.Length == 0 ? "#skin_default_hint" : skin is not null && next == level ? "#skin_complete_hint" : "");
        BoostRow.ShowAll(boosts, Ui, Window.Tone, BoostsAt(level), BoostsAt(next), "+");

        var raised = new List<CharacterSkinSkill>();
        foreach (var upgrade in (next > level ? skin!.GetChanges(next)?.SkillUpgrades : null) ?? [])
        {
            // Matched by the entry's own Id within the look, not by SkillId. An upgrade without a
            // matching entry is logged and gets no row.
            if (skin!.Skills.Find(slot => slot.Id == upgrade.Id) is { } slot) raised.Add(slot);
            else LogUtil.LogError(this, "Couldn't find skin skill for upgrade " + upgrade.Id);
        }
        upgrades.Show(SlotsOf(raised), () => new SkillRow(tone: Window.Tone), (row, slot) =>
        {
            var (now, then) = (LevelOf(skin!, slot, level), LevelOf(skin!, slot, next));
            row.Init(slot.Icon, slot.Name, Ui.DescribeChange(slot.Skill, now.Level, then.Level), Ui.FromTo(OutOf(now), OutOf(then)));
        });

        IEnumerable<CharacterBoost> BoostsAt(int skinLevel) => skin is null ? [] : Character.SkinBoostsAt(skin, skinLevel);
        string OutOf((int Level, int Max) skill) => Ui.Text("#level_short", $"{skill.Level.Digits()}/{skill.Max.Digits()}");
    }

    void ShowSkill(PricedSkillRow row, CharacterSkinData skin, Slot slot, int skinLevel)
    {
        var (level, max) = LevelOf(skin, slot, skinLevel);
        // A skill is locked while the look is below level 1, or while the look's level allows the
        // skill no level yet.
        var isLocked = max < 1 || skinLevel < 1;
        // Level 0 previews level 1, and a locked skill that has a level stays at it. An open one
        // looks one ahead up to max: 3 of 5 shows 4, 5 of 5 stays 5.
        var next = level == 0 ? 1 : isLocked ? level : Math.Min(level + 1, max);
        var text = Ui.DescribeChange(slot.Skill, isLocked ? next : level, next);
        // The search starts from 0, so it finds the first level that ever raises this skill,
        // whatever the look's level is now.
        if (isLocked) text += "\n" + OpensAt(FirstLevelAbove(skin, 0, changes => changes.SkillUpgrades.Exists(entry => entry.Id == slot.Id)) ?? 1);
        row.Init(slot.Icon, slot.Name, text, isLocked ? "" : level == max ? "#max_level" : Ui.LevelChange(level, next), isLocked);

        // The cost is reckoned from the bought levels alone: with 1 level from the look and 2
        // bought, the row shows level 3 but the price starts from 2.
        var price = isLocked || level >= max || !Character.IsOwned
            ? null
            : new PriceConfig(slot.Skill.CostResourceId,
                slot.Skill.GetUpgradeCost(Character.BoughtSkinSkillLevels(slot.Id), 1, Ui.Player.Table<MathFunctions>()));
        row.Offer(Ui, price, cost =>
        {
            if (Buy([cost], Character.SkinSkillCommand(SkinId, slot.Id), "level_up")) row.Pop(1.02f);
        });
    }

    void ShowEffect(SkillRow row, CharacterSkinData skin, Slot slot, int skinLevel)
    {
        // Effects can't be bought one by one; they rise with the look. The next change may be
        // several levels off: at level 2 with the next upgrade at 5, the row compares 2 with 5. If
        // none is left, both values are the same and the row says so.
        var changesAt = FirstLevelAbove(skin, skinLevel, changes => changes.EffectUpgrades.Exists(entry => entry.Id == slot.Id));
        var now = skin.GetEffectLevel(slot.Entry, slot.Skill, skinLevel);
        var next = skin.GetEffectLevel(slot.Entry, slot.Skill, changesAt ?? skinLevel);
        var isLocked = now < 1;
        var text = Ui.DescribeChange(slot.Skill, isLocked ? next : now, next) + (isLocked ? "\n" + OpensAt(changesAt ?? skin.MaxLevel) : "");
        var levelText = changesAt is { } at ? Ui.Localization.GetTranslation("#skin_effect_level", Ui.LevelText(at)) : "#max_level";
        row.Init(slot.Icon, slot.Name, text, levelText, isLocked);
    }

    (int Level, int Max) LevelOf(CharacterSkinData skin, Slot slot, int skinLevel)
    {
        // Bought levels come on top of the look's own, but never beyond its cap: 2 and 4 bought
        // under a max of 5 give 5.
        var (level, max) = skin.GetSkillLevels(slot.Entry, slot.Skill, skinLevel);
        return (Math.Min(level + Character.BoughtSkinSkillLevels(slot.Id), max), max);
    }

    static int? FirstLevelAbove(CharacterSkinData skin, int skinLevel, Predicate<CharacterSkinUpgrade> matters)
    {
        // Level 1 is examined even if MaxLevel is lower. From level 2 with a MaxLevel of 5 it
        // tries 3, 4 and 5, and returns null if none matters.
        for (var level = skinLevel + 1; level <= Math.Max(1, skin.MaxLevel); level++)
        {
            if (skin.GetChanges(level) is { } changes && matters(changes)) return level;
        }
        return null;
    }

    /// <summary>
    /// Level 1 means having the look at all, so that text names no number.
    /// </summary>
    string OpensAt(int skinLevel) => skinLevel <= 1
        ? Ui.Localization.GetTranslation("#skin_skill_unlock_skin_requirement")
        : Ui.Localization.GetTranslation("#skin_skill_unlock_level_requirement", skinLevel);

    IEnumerable<Slot> SlotsOf(List<CharacterSkinSkill>? entries)
    {
        foreach (var entry in entries ?? [])
        {
            // An entry whose skill is missing from the table is logged and left out, so one bad
            // entry doesn't cost the others their rows.
            if (Ui.Player.Table<SkillsDataProvider>().Skills.TryGetValue(entry.SkillId, out var skill))
            {
                yield return new(entry, skill, entry.CustomName.Length > 0 ? entry.CustomName : Ui.NameOf(skill));
            }
            else
            {
                LogUtil.LogError(this, "Couldn't find config data for skill " + entry.SkillId);
            }
        }
    }

    /// <summary>
    /// Id is the entry's, under which upgrades and bought levels are looked up; the icon falls back
    /// to the skill's when the entry has none of its own.
    /// </summary>
    sealed record Slot(CharacterSkinSkill Entry, SkillData Skill, string Name)
    {
        public string Id => Entry.Id;

        public string Icon => Entry.CustomIcon.Length > 0 ? Entry.CustomIcon : Skill.Icon;
    }
}
