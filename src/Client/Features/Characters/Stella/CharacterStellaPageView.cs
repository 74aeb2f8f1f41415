/*
 * Shows the step between two star levels, from and from + 1, and sells the one that starts at the
 * character's own level. Refresh sets from to that level; the arrow buttons then move it through
 * ShowStep, which redraws the comparison and ends in ShowButton. A purchase goes through Buy,
 * which has the window refresh the page before Celebrate animates the new star.
 */
namespace Velmorin.Client.Features;

/// <summary>Somebody's stars. The player can look at every step, and buy the one that is next.</summary>
public sealed partial class CharacterStellaPageView(GameUi ui) : CharacterPage(ui, "#label_page_stella", "star-fill")
{
    const double PulseSeconds = 1.6;

    /// <summary>The level from which the step on show starts.</summary>
    int from;

    public override bool IsOffered => Character.IsOwned && Character.HasStella;

    public override bool HasDot => Character.StellaHasDot;

    /// <summary>Null when there is no step after <see cref="from"/>.</summary>
    List<PriceConfig>? Cost => Character.StarsAt(from) == Character.StarsAt(from + 1) ? null : Character.StellaCostOf(from + 1);

    protected override void OnCreated()
    {
        previousLevelButton.SetOnClickAction(() => ShowStep(Math.Max(0, from - 1)));
        // The last step starts one below the last level: if that is 5, this button stops at 4,
        // which shows 4 to 5.
        nextLevelButton.SetOnClickAction(() => ShowStep(from + 1 < Character.LastStellaLevel ? from + 1 : from));
        upgradeButton.SetOnClickAction(OnUpgrade);
    }

    protected override void OnEnabled() => WhileActive.Every(PulseSeconds, () => nextPreviewStars.Newest?.Pop(1.35f));

    public override void Refresh()
    {
        var stars = Character.StarsAt(Character.StellaLevel);
        // Room is cut to the filled stars, but with none filled one empty place remains.
        currentStars.Init(stars with { Room = Math.Max(1, stars.Filled) });
        unlocks.Show(Ui.FindSkills(Character.NextRaritySkills, entry => entry.SkillId), () => new FellowStellaSkillUnlockView(),
            (row, found) => row.Init(Ui, found.Skill, found.Entry.Rarity));
        ShowStep(Character.StellaLevel);
    }

    void ShowStep(int level)
    {
        from = level;
        var to = Cost is null ? from : from + 1;
        previousLevelButton.Alpha = from > 0 ? 1 : 0.4f;
        nextLevelButton.Alpha = from + 1 < Character.LastStellaLevel ? 1 : 0.4f;
        previousPreviewStars.Init(Character.StarsAt(from));
        nextPreviewStars.Init(Character.StarsAt(to));
        nextPreviewStars.Active = arrow.Active = to > from;

        BoostRow.ShowAll(boosts, Ui, Window.Tone, Character.StellaBoostsAt(from), Character.StellaBoostsAt(to));
        var (before, known) = (Character.StellaSkillsAt(from), Ui.Player.Table<SkillsDataProvider>().Skills);
        // Skills missing from the player's table are dropped here, so the lookup by key below
        // cannot fail.
        var after = Character.StellaSkillsAt(to).Where(entry => known.ContainsKey(entry.Key)).ToList();
        skills.Active = after.Count > 0;
        skills.Show(after, () => new SkillRow(tone: Window.Tone), (row, entry) =>
        {
            var skill = known[entry.Key];
            // A skill without an entry before the step counts as 0: with an initial level of 1 and
            // a new entry of 2, the row reads 1 to 3.
            var (now, then) = (skill.LevelInitial + before.GetValueOrDefault(skill.Id), skill.LevelInitial + entry.Value);
            row.Init(skill.Icon, Ui.NameOf(skill), Ui.DescribeChange(skill, now, then), Ui.LevelChange(now, then));
        });
        ShowButton();
    }

    void ShowButton()
    {
        // With the character at level 3, from 3 is next, from 4 is ahead but shows the notice, and
        // from 2 is already passed. Without a cost both flags are false and the label is
        // #max_level.
        var isAhead = Cost is not null && from >= Character.StellaLevel;
        var isNext = isAhead && from == Character.StellaLevel;
        foot.Show(isAhead ? Cost!.FirstOrDefault() : null);
        completePrevious.Active = isAhead && !isNext;
        upgradeButton.InitCenteredText(isAhead ? "#upgrade" : Cost is null ? "#max_level" : "#stella_max_level");
        upgradeButton.LooksReady = isNext;
        upgradeButton.SetBadgeState(isNext && HasDot);
    }

    void OnUpgrade()
    {
        if (Cost is not { } cost || from < Character.StellaLevel) Ui.Refuse("#stella_max_level");
        else if (from > Character.StellaLevel) Ui.Refuse("#stella_complete_previous_flytext");
        else if (Buy(cost, Character.StellaCommand(), "reward_sr")) Celebrate();
    }

    void Celebrate()
    {
        Window.CommonDataView.Play("cheer");
        // Buy has already refilled currentStars, so Newest is read only now to get the star of the
        // new level.
        if (currentStars.Newest is not { } star) return;
        star.Scale = new(0.2f);
        this.Play(star.ScaleTo(1, Motion.CountUp.Seconds, Ease.OutBack));
        this.Play(Tween.Between(-144, 0, degrees => star.Rotation = degrees, Motion.CountUp.Seconds, Ease.OutCubic));
    }
}
