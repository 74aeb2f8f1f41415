namespace Velmorin.Client.Features;

/// <summary>A group has reached the next grade of its education.</summary>
public sealed class UpgradeAmbassadorWindow(GameUi ui) : UIWindowBase<UpgradeAmbassadorWindow.ShowData>
{
    /// <param name="StaysSeconds">Null: until the player closes it.</param>
    public sealed record ShowData(VillageEmbassySlotServerData SlotData, double? StaysSeconds = null) : IShows<UpgradeAmbassadorWindow>;

    readonly TitleRibbon ribbon = new(ribbon: TitleRibbon.Violet, width: AmbassadorMoment.RibbonWidth);
    readonly Row infoAmbassadorData = new(50);

    protected override Node Layout() => AmbassadorMoment.Screen(ribbon, 0, infoAmbassadorData.AtCenter(0, -60), AmbassadorMoment.TapToContinue(this));

    protected override void PrepareForShow()
    {
        var group = ui.Player.GroupOf(Data.SlotData);
        infoAmbassadorData.Show(group.Take(2), () => new InfoAmbassadorData(), (info, ambassador) => info.Init(ambassador, ui.IncomeText(ambassador)));
        ribbon.Text = Data.SlotData.GradeKey();
        ribbon.Pop(1.06f);
        this.PlaySound("level_up");
        if (Data.StaysSeconds is not { } seconds) return;
        Showing.Start(async () =>
        {
            await Showing.Delay(seconds);
            HideWindow();
        });
    }

    sealed class InfoAmbassadorData : Column
    {
        readonly AmbassadorCard card = new(400, 440, frame: 6);
        readonly Label occupation = new Label(Texts.Heading with { Color = Colors.DeepSea }).Shrinking();
        readonly TemperamentChip coreType = new();
        readonly AmbassadorFact earning = new("i_resource_gold", "#label_income", isGain: true, height: 68);
        readonly AmbassadorFact familyName = new("sparkling-heart", "#ambassador_recommended_by", height: 68);

        public InfoAmbassadorData() : base(20)
        {
            Width = 680;
            Add(card.Centered());
            Add(new Column(12) { new Row(14) { occupation.Growing(), coreType }, earning, familyName }.Padded(new(30, 22, 30, 28)).On(Shapes.Window));
        }

        public void Init(AmbassadorServerData ambassador, string income)
        {
            card.Greet(ambassador, "nod");
            (occupation.Text, coreType.Type) = (ambassador.Occupation, ambassador.CoreType);
            (earning.Text, familyName.Text) = (income, ambassador.HostKey());
        }
    }
}
