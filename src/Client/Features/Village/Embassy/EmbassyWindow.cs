namespace Velmorin.Client.Features;

/// <summary>Where ambassadors learn: five seats, and lessons for the chosen one, by a tap, by holding or all by themselves.</summary>
public sealed partial class EmbassyWindow(GameUi ui, FlyText flyText) : UIWindowBase
{
    public static readonly string[] QuestTypes =
    [
        "embassy_train_ambassadors_total", "embassy_graduate_ambassadors_total", "embassy_income_ambassadors_total",
        "embassy_get_ambassadors_total", QuestProgressTypes.EducateAmbassadors,
    ];

    const double EnergyBeat = 0.25;

    int selectedSlot;

    Player Player => ui.Player;

    VillageEmbassySlotServerData? Selected => Player.TakenSeat(selectedSlot);

    bool IsOnTop => Windows.LastOpenedWindow == this;

    public override void ShowWindowInfo() => Life.Start(() => Windows.Show<BigInfoWindow, string>("#embassy_window_info"));

    public override GoToPath GetGoToPath() => new GoToPath().For(QuestTypes, point: _ => NextToPress(), prepare: _ =>
    {
        if (IsOnTop) return;
        selectedSlot = 0;
        Life.Start(() => Windows.Show<EmbassyWindow>());
    }, isPast: control => control == ambassadorSlots[selectedSlot]);

    /// <summary>Those who are rested come first, then those who aren't, and last an outing for the empty seat.</summary>
    Node NextToPress()
    {
        var next = Player.TakenSeats().OrderByDescending(HasEnergy).ThenByDescending(seat => seat.SlotId == selectedSlot).FirstOrDefault();
        return next is null ? startButton : next.SlotId == selectedSlot ? trainButton : ambassadorSlots[next.SlotId];
    }

    protected override void OnCreated()
    {
        trainButton.SetOnClickAction(EducateAmbassador);
        offTrainButton.SetOnClickAction(StopAutoTrain);
        startButton.SetOnClickAction(() => ui.GoToGoal(new QuestProgressConfigData("family_date", "1", "")));
        startButton.SetBadgeState(true);
        foreach (var seat in ambassadorSlots) seat.Selected += Select;
    }

    protected override void PrepareForShow()
    {
        selectedSlot = 0;
        InitUI();
        Showing.Every(EnergyBeat, () => Array.ForEach(ambassadorSlots, seat => seat.RefreshEnergy()));
    }

    protected override void OnFocus()
    {
        InitUI();
        trainButton.SetOnHoldAction(Player.IsUnlocked(Player.Constants.embass_train_button_hold_unlock) ? EducateAmbassador : null);
        ShowNameChangeWindowIfNeeded();
    }

    protected override void OnHide()
    {
        foreach (var student in ambassadorsInfo) student.Hide();
    }

    void Select(int slotId)
    {
        if (slotId != selectedSlot) autoTrain.End();
        selectedSlot = slotId;
        InitUI();
        ShowNameChangeWindowIfNeeded();
    }

    void InitUI(bool slides = false)
    {
        foreach (var (slotId, seat) in ambassadorSlots.Index()) seat.Init(isSelected: slotId == selectedSlot);
        var slot = Selected;
        classroom.Active = library.Active = slot is not null;
        freeSeat.Active = hall.Active = slot is null;
        ShowStudents(Player.GroupOf(slot));
        if (slot is null) return;

        var lesson = Player.NextLesson(slot);
        var (done, target) = ((ulong)slot.Progress, (ulong)lesson.Target);
        if (slides) trainSlider.SlideTo(done, target, done.OutOf(target));
        else trainSlider.Init(done, target);
        typeEmbassy.Text = slot.GradeKey();
        trainButtonPrice.Text = lesson.Price > 0 ? lesson.Price.Short() : "#train_embassy_free";
        iCoinFree.Active = lesson.Price > 0;
        trainButton.Active = priceTag.Active = !IsAutoTraining;
        offTrainButton.Active = IsAutoTraining;
        autoTrainButton.Show(IsAutoTraining, "#label_auto", OnEnableAutoTrain, isLocked: !Player.IsUnlocked(Player.Constants.embassy_auto_train_unlock));
    }

    void ShowStudents(List<AmbassadorServerData> group)
    {
        foreach (var (i, student) in ambassadorsInfo.Index())
        {
            if (i < group.Count) student.InitInfo(group[i], side: group.Count == 1 ? 0 : 2 * i - 1);
            else student.Hide();
        }
    }

    void ShowNameChangeWindowIfNeeded()
    {
        if (Selected is { NameHasBeenChanged: false } slot) ui.Show(new EmbassyChangeAmbassadorNameWindow.ShowData(Player.GroupOf(slot)));
    }
}
