namespace Velmorin.Client.Features;

/// <summary>What the embassy's windows ask about its seats and those who learn there.</summary>
public static class EmbassySeats
{
    static readonly string[] gradeNames = ["#type_embassy_one", "#type_embassy_two", "#type_embassy_three"];

    /// <summary>Null while nobody learns there.</summary>
    public static VillageEmbassySlotServerData? TakenSeat(this Player player, int slotId) =>
        player.Profile.Village.FindSlot(slotId) is { Ids.Count: > 0 } slot ? slot : null;

    public static IEnumerable<VillageEmbassySlotServerData> TakenSeats(this Player player) =>
        player.Profile.Village.VillageEmbassySlots.Where(slot => slot.Ids.Count > 0);

    public static List<AmbassadorServerData> GroupOf(this Player player, VillageEmbassySlotServerData? slot) =>
        [.. (slot?.Ids ?? []).Select(player.Profile.Village.FindAmbassador).OfType<AmbassadorServerData>()];

    public static EmbassyLesson NextLesson(this Player player, VillageEmbassySlotServerData slot) =>
        VillageCommandProcessor.GetNextLesson(player.Profile, player.Rules, slot);

    /// <summary>What the ambassador earns now, in words.</summary>
    public static string IncomeText(this GameUi ui, AmbassadorServerData ambassador) =>
        ui.IncomeText(ui.Player.Rules.GoldCalculator.GetAmbassadorIncome(ui.Player.Profile, ambassador));

    /// <summary>The key of the housemate's name who has recommended the ambassador.</summary>
    public static string HostKey(this AmbassadorServerData ambassador) =>
        FamilyModule.GetFamilyLocalization(ambassador.FamilyId, FamilyLocalization.Name);

    /// <summary>The key of how far the group has come. Beyond the last name, that one stays.</summary>
    public static string GradeKey(this VillageEmbassySlotServerData slot) => gradeNames[Math.Min(slot.EducationGrade, gradeNames.Length - 1)];

    /// <summary>Offers the energy that this group lacks to graduate, and that which all of them lack.</summary>
    public static void OfferEnergy(this GameUi ui, VillageEmbassySlotServerData slot)
    {
        var total = ui.Player.TakenSeats().Sum(Shortfall);
        if (total == 0) ui.Refuse("#embassy_energy_enough");
        else ui.Show(new NotEnoughWindow.ShowData(ResourcesUtils.EmbassyEnergy, (ulong)Shortfall(slot), slot.SlotId, total.Digits()));

        int Shortfall(VillageEmbassySlotServerData taken) => Math.Max(0, ui.Player.NextLesson(taken).EnergyToGraduate - taken.Energy);
    }
}
