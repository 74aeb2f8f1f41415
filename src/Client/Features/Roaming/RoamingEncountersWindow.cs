namespace Velmorin.Client.Features;

/// <summary>Who can become a housemate on walks, and how far each friendship is.</summary>
public sealed class RoamingEncountersWindow(GameUi ui) : UIWindowBase
{
    readonly BondCards cards = new();

    protected override Node Layout() => new Dialog("#roaming_encounters", width: 1744, icon: "sparkling-heart") { cards };

    protected override void PrepareForShow()
    {
        var (player, profile) = (ui.Player, ui.Player.Profile);
        var rows = player.Table<RoamingConfig>().roamings
            .Where(row => row.bounds_to_obtain > 0 && ui.PersonOf(row.id) is FamilyCharacter)
            .OrderBy(row => profile.HasFamily(row.id)).ThenBy(row => row.id, StringComparer.Ordinal);
        cards.Show(rows, () => new BondCard(), (card, row) =>
        {
            var (member, bond) = (new FamilyCharacter(player, row.id), player.BondWith(row.id));
            card.Init(member, isTicked: member.IsOwned, () => ui.Go(new Doors.Family(row.id)));
            card.ShowBar(bond, row.bounds_to_obtain, ui.Text("#roaming_bounds_progress", $"{bond.Digits()}/{row.bounds_to_obtain.Digits()}"));
        });
    }
}
