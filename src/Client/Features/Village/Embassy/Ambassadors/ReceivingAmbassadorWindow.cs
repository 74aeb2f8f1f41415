namespace Velmorin.Client.Features;

/// <summary>Greets those whom a date has brought to the embassy.</summary>
public sealed class ReceivingAmbassadorWindow(GameUi ui) : UIWindowBase
{
    readonly TitleRibbon ribbon = new("#ambassador_arrived", TitleRibbon.Teal);
    /// <summary>With room for the hands that wave.</summary>
    readonly Row cards = new(92);
    readonly AmbassadorFact caretakerName = new("sparkling-heart", "#ambassador_recommended_by");
    readonly Label description = new(Texts.DialogText);
    readonly UIButton goToEducate = Buttons.Main("#ambassador_to_embassy", ButtonSize.Wide).AnswersEnter();

    protected override Node Layout() => AmbassadorMoment.Screen(ribbon, -350, new Row(100)
    {
        cards,
        new Panel("#building_name_embassy", width: 600, icon: "love-letter", gap: 30, cross: Buttons.Close())
        {
            caretakerName,
            description,
            goToEducate.Centered(),
        },
    }.AtCenter(0, -80));

    protected override void OnCreated() => goToEducate.SetOnClickAction(GoToEmbassy);

    protected override void PrepareForShow()
    {
        // The seats stand in the order in which they were filled, and older groups may still wait for their names too.
        var group = ui.Player.GroupOf(ui.Player.TakenSeats().LastOrDefault(slot => !slot.NameHasBeenChanged));
        cards.Show(group.Take(2), () => new AmbassadorCard(490, 680, frame: 8), (card, ambassador) => card.Greet(ambassador, "wave"));
        if (group is not [var first, ..])
        {
            this.CloseSoon();
            return;
        }

        caretakerName.Text = Localization.GetTranslation(first.HostKey());
        description.Text = Localization.GetTranslation("#ambassador_receive_description").Replace("%familly%", caretakerName.Text);
        ribbon.Pop(1.06f);
        this.PlaySound("door_bell");
    }

    Task GoToEmbassy()
    {
        if (ui.Player.Profile.Village.FindBuilding(VillageBuildingType.Embassy) is not { level: > 0 })
        {
            return Windows.Show<VillageMainUIWindow>(hideOtherWindows: true);
        }

        HideWindow();
        return Windows.Show<EmbassyWindow>();
    }
}
