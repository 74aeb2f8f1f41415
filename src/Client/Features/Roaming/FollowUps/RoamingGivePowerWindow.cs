namespace Velmorin.Client.Features;

/// <summary>The player picks the fellow who gets stronger, from a walk or by an elixir. The strongest stands first.</summary>
public sealed class RoamingGivePowerWindow(GameUi ui) : UIWindowBase<RoamingGivePowerWindow.ShowData>
{
    public sealed record ShowData(Action<FellowOwnedData> Picked) : IShows<RoamingGivePowerWindow>;

    readonly ScrollList list = new() { MaxHeight = 800 };

    List<FellowOwnedData> Fellows => ui.Player.Profile.Fellows.Collection ?? [];

    protected override Node Layout() => new Dialog("#roaming_give_power", width: 1000, icon: "fellows", closes: false) { list };

    /// <summary>The player has to pick, if there is anybody.</summary>
    public override void OnClosePress()
    {
        if (Fellows.Count == 0) HideWindow();
    }

    protected override void PrepareForShow()
    {
        var powers = ui.Player.Rules.FellowModule.GetAllPowers(ui.Player.Profile);
        list.Show(Fellows.OrderByDescending(fellow => powers[fellow.Id]), () => new RoamingGivePowerElement(),
            (row, fellow) => row.Init(new(ui.Player, fellow.Id), powers[fellow.Id], () => OnSelected(fellow)));
    }

    protected override void OnShowStart() => list.Unfold();

    void OnSelected(FellowOwnedData fellow)
    {
        if (IsLeaving) return;
        Data.Picked(fellow);
        HideWindow();
    }
}
