namespace Velmorin.Client.Features;

/// <summary>What several quick walks brought, one line for each. Their follow-ups come afterwards.</summary>
public sealed class RoamingQuickWindow(GameUi ui) : UIWindowBase<RoamingQuickWindow.ShowData>
{
    public sealed record ShowData(List<RoamingEncounter> roamings) : IShows<RoamingQuickWindow>;

    readonly Label roamingTotalLabel = new(Texts.WindowTitle);
    readonly ScrollList elements = new();
    readonly FameGained fame = new(ui);
    readonly UIButton okButton = Buttons.Main("#label_ok", ButtonSize.Normal with { MinWidth = 290 }).HidesWindow().AnswersEnter();

    protected override Node Layout() => new Dialog(heading: roamingTotalLabel, width: 1300, height: 964, icon: "item-walking-boots", closes: false)
    {
        elements.Growing(),
        new Row(30) { fame.Growing(), okButton },
    };

    protected override void PrepareForShow()
    {
        roamingTotalLabel.Text = ui.Text("#roaming_quick_window_total", Data.roamings.Count.Digits());
        fame.Show(Data.roamings.Count);
        elements.Show(Data.roamings, () => new RoamingQuickElement(ui), (line, met) => line.Init(met));
    }

    protected override void OnShowStart()
    {
        elements.Unfold();
        this.PlaySound("reward_n");

        // Whoever is marked as shown here is new to no later window, so the introduction is this one's.
        var newMemberId = ui.Player.Profile.Roaming.NewFamilyIds.FirstOrDefault("");
        if (ui.Player.MarkBondShown(newMemberId) && newMemberId.Length > 0)
            Life.Start(() => ui.Introductions.ShowCard(newMemberId, new Doors.NewFamily(newMemberId)));
    }
}
