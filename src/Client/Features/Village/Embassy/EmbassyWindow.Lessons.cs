namespace Velmorin.Client.Features;

// A round of lessons: for the chosen seat, or again and again for all that are taken.
partial class EmbassyWindow
{
    const double AutoTrainBeat = 0.1;

    /// <summary>While lessons run by themselves, the news of a better grade closes after so long.</summary>
    const double GradeUpSeconds = 1;

    Lifetime autoTrain = Lifetime.Over;

    bool IsAutoTraining => !autoTrain.IsOver;

    /// <summary>The button may still be held when a window has opened over it.</summary>
    void EducateAmbassador()
    {
        if (IsOnTop && Selected is { } slot) Educate([slot]);
    }

    void OnEnableAutoTrain()
    {
        if (!ui.CheckUnlocked(Player.Constants.embassy_auto_train_unlock)) return;
        if (IsAutoTraining) StopAutoTrain();
        else if (Selected is { } slot) StartAutoTrain(slot);
    }

    void StartAutoTrain(VillageEmbassySlotServerData selected)
    {
        if (!HasEnergy(selected))
        {
            ui.OfferEnergy(selected);
            return;
        }

        var slots = Player.TakenSeats().ToList();
        autoTrain = Showing.Nested();
        autoTrain.Every(AutoTrainBeat, () => Educate(slots));
    }

    void StopAutoTrain()
    {
        autoTrain.End();
        InitUI();
    }

    bool HasEnergy(VillageEmbassySlotServerData slot) => slot.Energy >= Player.NextLesson(slot).Energy;

    void Educate(List<VillageEmbassySlotServerData> slots)
    {
        var rested = slots.FindAll(HasEnergy);
        if (rested.Count == 0) ui.OfferEnergy(slots[^1]);
        if (rested.Count > 0 && rested.TrueForAll(Teach)) InitUI(slides: true);
        else StopAutoTrain();
    }

    /// <summary>False when the lessons end here: gold is short, or the group has graduated.</summary>
    bool Teach(VillageEmbassySlotServerData slot)
    {
        var (lesson, group, gradeBefore) = (Player.NextLesson(slot), Player.GroupOf(slot), slot.EducationGrade);
        var gifts = group.ConvertAll(ambassador => VillageCommandProcessor.GetInsightReward(Player.Profile, Player.Rules, ambassador));
        if (!ui.Buy(ResourcesUtils.Gold, lesson.Price, new EducateAmbassadorsCommand { SlotId = slot.SlotId })) return false;

        if (lesson.IsGraduation)
        {
            selectedSlot = 0;
            ui.Show(new EmbassyGraduateWindow.ShowData(group, gifts));
            return false;
        }

        if (lesson.Grade > gradeBefore) ui.Show(new UpgradeAmbassadorWindow.ShowData(slot, IsAutoTraining ? GradeUpSeconds : null));
        flyText.Show(lesson.Experience.Short(), ui.IconOf(ResourcesUtils.FellowXp), positionFlyText, color: Colors.Positive);
        if (slot.SlotId == selectedSlot) ShowLesson();
        return true;
    }

    void ShowLesson()
    {
        foreach (var student in ambassadorsInfo) student.Nod();
        diploma.Pop(1.08f);
        this.PlaySound("qte_good");
    }
}
