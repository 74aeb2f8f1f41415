namespace Velmorin.Client.Features;

/// <summary>A seat of the embassy: who learns there, and its energy.</summary>
public sealed partial class VillageAmbassadorSlotButton(GameUi ui, int slotId) : Node
{
    /// <summary>A seat that lacks less than this is soon full, and gathers no more then.</summary>
    const int NearlyFull = 15;

    public event Action<int>? Selected;

    Player Player => ui.Player;

    bool IsLocked => IsLockedSeat(slotId);

    string LockedWords => ui.Text("#quest_descr_reach_rank_total", UnlockRank(slotId).Digits());

    public void Init(bool isSelected)
    {
        var slot = IsLocked ? null : Player.TakenSeat(slotId);
        var group = Player.GroupOf(slot).Take(2).ToList();
        (locked.Active, seat.Active, boarderActive.Active) = (IsLocked, !IsLocked, isSelected);
        (Height, lockedText.Text) = IsLocked ? (LockedHeight, LockedWords) : (SeatHeight, "");
        // One row speaks for all that are still locked.
        Active = !IsLocked || !IsLockedSeat(slotId - 1);
        buttonNotEnough.Active = slot is not null;
        rarityIcon.ShowPicture(slot?.Rarity.ToIconAddress());
        backgroundImage.ShowPicture(slot?.Rarity.ToBackgroundAddress());
        portraits.Show(group.Index(), () => new Picture(), (portrait, one) =>
        {
            portrait.Address = one.Item.Portrait;
            portrait.At(group.Count == 1 ? 22 : 78 * one.Index - 17, -2, 120, 120);
        });
        RefreshEnergy();
    }

    public void RefreshEnergy()
    {
        var max = (int)VillageCommandProcessor.GetMaxEnergy(Player.Profile, Player.Rules, Player.Now);
        var slot = Player.Profile.Village.FindSlot(slotId);
        var energy = slot?.Energy ?? max;
        button.SetBadgeState(slot is not null && !IsLocked && max >= NearlyFull && energy > max - NearlyFull);
        progressBar.Init(energy, max, "");
        progressBarEnergy.Text = slot is { Energy: < 1 }
            ? ui.TimeText(TimeSpan.FromSeconds(VillageCommandProcessor.GetSecondsToNextEnergy(slot, Player.Constants, Player.Now)))
            : $"{energy.Digits()}/{max.Digits()}";
    }

    protected override void OnCreated()
    {
        button.SetOnClickAction(SelectedSlot);
        buttonNotEnough.SetOnClickAction(() =>
        {
            if (Player.TakenSeat(slotId) is { } slot) ui.OfferEnergy(slot);
        });
    }

    int UnlockRank(int seatId) => Player.Table<VillageConfigDataProvider>().buildings[VillageBuildingType.Embassy].GetMaxEmployeesCount(seatId + 1);

    bool IsLockedSeat(int seatId) => seatId >= 0 && Player.Profile.Profile.PlayerRank < UnlockRank(seatId);

    void SelectedSlot()
    {
        if (IsLocked) ui.Refuse(LockedWords);
        else Selected?.Invoke(slotId);
    }
}
