/*
 * Draws the sockets of one artifact and, for the selected stone, its main skill, its drawn skills
 * and the price of its next step. Init redraws all of it from artifact and selectedMateriaIndex,
 * and Select changes the index and runs Init again. Reset only moves the selection back to the
 * front, so an Init has to follow it. Upgrading and opening a socket go through player commands,
 * and sound and animation follow only when the command was accepted.
 */
namespace Velmorin.Client.Features;

/// <summary>The stones in an artifact: their sockets, what the selected one adds, and the button that makes it grow.</summary>
public sealed class ArtifactMateriasPage : Column
{
    const int MostSlotsWithoutArrows = 3;

    readonly SlotStrip materiaSlots = new(310);
    readonly Label mainSkill = new Label(Texts.Heading).Shrinking();
    readonly Row mainSkillRow = new Row(14) { Height = 84 }.Padded(new(20, 0, 20, 4)).On(Shapes.SeaCard);
    readonly Label emptyHint = new(Texts.DialogText with { Color = Colors.MutedInk }, "#materia_none_yet");
    readonly PageRows randomSkills = new();
    readonly UIButton upgradeButton = Buttons.Main("#upgrade", CharacterPage.FootButton);
    /// <summary>
    /// Ordered by slot and refilled on each Init, so selectedMateriaIndex finds the socket of the
    /// selected stone here as well as the stone in artifact.Materias.
    /// </summary>
    readonly List<ArtifactMateriaViewItem> sockets = [];
    readonly GameUi ui;
    readonly ArtifactsBadgeManager badges;
    /// <summary>
    /// Null until the first Init, so neither Select nor the button's action may run before it.
    /// </summary>
    ArtifactItem artifact = null!;
    /// <summary>
    /// Also sent as MateriaId in the commands, so it has to stay the position in artifact.Materias.
    /// </summary>
    int selectedMateriaIndex;

    public ArtifactMateriasPage(GameUi ui, ArtifactsBadgeManager badges) : base(14)
    {
        (this.ui, this.badges) = (ui, badges);
        mainSkillRow.Add(new Picture(ArtifactInfoContainer.AptitudeIcon).Sized(52, 52), mainSkill.Growing());
        Add(new Showcase(Tone.Violet, light: 420, lightAt: new(0.5f, 0.38f)) { materiaSlots.Fill().Floating() }.Sized(750, 310), mainSkillRow, randomSkills, upgradeButton);
        Add(emptyHint.AtCenter(0, -140, 620).Floating());
        upgradeButton.SetOnClickAction(UpgradeMateria);
    }

    /// <summary>Null while the artifact has none.</summary>
    ArtifactMateriaServerData? Selected => artifact.Materias.ElementAtOrDefault(selectedMateriaIndex);

    public void Reset()
    {
        selectedMateriaIndex = 0;
        materiaSlots.Rewind();
    }

    public void Init(ArtifactItem shown)
    {
        artifact = shown;
        InitMateriasItems();
        mainSkillRow.Active = randomSkills.Active = Selected is not null;
        (emptyHint.Active, upgradeButton.Active) = (Selected is null, false);
        // Without a stone there is nothing to describe. The upgrade button was hidden just above,
        // and InitUpgradeButton brings it back only if a next step exists.
        if (Selected is not { } materia) return;
        InitMainSkill(materia);
        InitMateriasRandomSkills(materia);
        InitUpgradeButton(materia);
    }

    void InitMateriasItems()
    {
        var unlocks = artifact.Config.MateriasUnlocks;
        materiaSlots.Scrolls = unlocks.Count > MostSlotsWithoutArrows;
        sockets.Clear();
        // There is one socket per unlock condition, and stones take the first ones: with 4
        // conditions and 2 stones, slots 0 and 1 show stones while 2 and 3 are drawn as empty.
        materiaSlots.Show(unlocks.Index(), () => new ArtifactMateriaViewItem(), (socket, slot) =>
        {
            sockets.Add(socket.Named("materia" + slot.Index.Digits()));
            if (artifact.Materias.ElementAtOrDefault(slot.Index) is { } materia)
            {
                // Only the current level goes through ui.Text; the %max% left in the localised
                // text is replaced by hand.
                var level = ui.Text("#level_current_and_max_short", materia.Level.Digits()).Replace("%max%", artifact.Config.MateriaMaxLevel.Digits());
                socket.Init(artifact.Config.MateriaIcon, level, slot.Index == selectedMateriaIndex, () => Select(slot.Index));
                socket.SetBadgeState(badges.CanUpgradeMateria(artifact, materia));
                return;
            }
            var canOpen = badges.CanOpenMateria(artifact, slot.Index);
            // The null action is what makes the socket look locked and show the reason from
            // WhyLocked.
            socket.InitEmpty(artifact.Config.MateriaIcon, ui.WhyLocked(slot.Item), canOpen ? OnActivateMaterial : null);
            socket.SetBadgeState(canOpen);
        });
    }

    void Select(int index)
    {
        selectedMateriaIndex = index;
        Init(artifact);
    }

    void InitMainSkill(ArtifactMateriaServerData materia)
    {
        const string key = "#artifact_window_materia_main_skill_aptitude_descr";
        // At the highest level there is no next value to promise, so only the current one is
        // shown. With a maximum of 5, level 4 adds the green value for level 5, and level 5 adds
        // nothing.
        var next = materia.Level < artifact.Config.MateriaMaxLevel ? " " + ui.Text(key + "_next", AptitudeAt(materia.Level + 1)).Green() : "";
        mainSkill.Text = ui.Text(key, AptitudeAt(materia.Level)) + next;

        string AptitudeAt(int level) => ArtifactBuffsCalculator.CalculateAptitudeBuffForMateria(level, artifact.Config).Digits();
    }

    void InitMateriasRandomSkills(ArtifactMateriaServerData materia)
    {
        var drawn = ui.FindSkills(materia.Skills, skill => skill.Id).Select(found => (Describe(found.Skill, found.Entry.AdditionalValue), found.Skill.Icon));
        // Each awaken level above the last limit break stands for a skill still to come: levels
        // 10, 20 and 30 after a break at 10 give two locked rows. The empty icon is what makes the
        // row draw a lock.
        var toCome = artifact.Config.MateriaAwakenLevelsAddSkill.Where(level => level > materia.LastLimitBreakLevel)
            .Select(_ => ("#materia_skill_locked_by_limit_break", ""));
        randomSkills.Show(drawn.Concat<(string Text, string Icon)>(toCome), () => new ArtifactMateriaSkillViewItem(), (row, skill) => row.Init(skill.Text, skill.Icon));
    }

    void InitUpgradeButton(ArtifactMateriaServerData materia)
    {
        // No further step leaves the button hidden, as Init set it.
        if (artifact.NextStepOf(materia) is not { } step) return;
        upgradeButton.Active = true;
        upgradeButton.ShowCost(ui, step.ResourceId, step.Price, step.IsLimitBreak ? "#limit_break" : "#upgrade");
        upgradeButton.SetBadgeState(badges.CanUpgradeMateria(artifact, materia));
    }

    /// <summary>With the power that a fellow really gets from it.</summary>
    string Describe(SkillData skill, decimal additionalValue)
    {
        var power = ArtifactBuffsCalculator.CalculateMateriaPower(skill, additionalValue, ui.Player.Table<MathFunctions>());
        // Math.Round takes halves to the nearest even number, so a power of 12.5 is shown as 12
        // and 13.5 as 14.
        return skill.GetDescriptionLocalization(("+" + GoldCalculator.GetResourceValueForUI((decimal)Math.Round(power))).Green(), ui.Localization);
    }

    public void UpgradeMateria()
    {
        // Stone and step are looked up again at the press, so the price and the kind of command
        // fit the stone's present level and not the one last drawn.
        if (Selected is not { } materia || artifact.NextStepOf(materia) is not { } step) return;
        CommandDataBase command = step.IsLimitBreak
            ? new ArtifactMateriaLimitBreakCommand { Uid = artifact.UId, MateriaId = selectedMateriaIndex }
            : new ArtifactMateriaUpgradeCommand { Uid = artifact.UId, MateriaId = selectedMateriaIndex };
        // Buy gets the price together with the command, and when it returns false the page stays
        // silent and unchanged.
        if (!ui.Buy(step.ResourceId, step.Price, command)) return;
        this.PlaySound(step.IsLimitBreak ? "rank_up" : "level_up");
        sockets[selectedMateriaIndex].Sparkle();
    }

    /// <summary>
    /// Opening a socket is confirmed first; the command is sent only from the right button's
    /// action.
    /// </summary>
    public void OnActivateMaterial() => ui.Show(new TwoButtonsWindow.ShowData("#materia_two_buttons_window_title", "#materia_two_buttons_window_descr",
        "#button_cancel", "#materia_two_buttons_window_yes", RightConfirmButtonAction: Activate));

    /// <summary>The next free socket gets the stone, whichever was tapped.</summary>
    void Activate()
    {
        if (!ui.Player.Execute(new ArtifactMateriaActivateCommand { Uid = artifact.UId, MateriaId = selectedMateriaIndex })) return;
        // The command has already added the stone, so the last index is the new one: going from 2
        // stones to 3 selects index 2. This must come before DropIn, because Select refills
        // sockets and draws the stone that is then animated.
        Select(artifact.Materias.Count - 1);
        this.PlaySound("gems_gained");
        sockets[selectedMateriaIndex].DropIn();
    }

    /// <summary>Every skill that a materia can draw, at its best.</summary>
    public Task ShowMateriaSkillsInfo()
    {
        // The dispersion constant is passed where a draw's luck goes, so the listed values come
        // from the same formula as the drawn ones.
        var (formulas, mostLuck) = (ui.Player.Table<MathFunctions>(), ui.Player.Constants.artifact_materia_skill_value_dispersion);
        var lines = ArtifactsCommandProcessor.GetMateriaSkills(ui.Player.Table<SkillsDataProvider>())
            .Select(skill => Describe(skill, ArtifactsCommandProcessor.GetMateriaSkillValue(skill, formulas, mostLuck)));
        return ui.Windows.Show<BigInfoWindow, string>(string.Join('\n', lines));
    }
}
