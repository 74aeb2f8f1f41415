namespace Velmorin.Client.Features;

/// <summary>Where the window rests: the ways to a date, to the gifts and to the dates that were had.</summary>
public sealed class FamilyInfoMainPageView(GameUi ui, FamilyDates dates) : FamilyInfoPageView(ui, "#family_time_together", "house-fill")
{
    readonly UIButton dateButton = Buttons.Main("#family_info_single_date_button", ButtonSize.Wide);
    readonly UIButton showGiftsButton = Buttons.Second("#family_give_gift", ButtonSize.Compact);
    readonly UIButton datesButton = Buttons.Second("#family_memories", ButtonSize.Compact);

    public override string TabText => "#label_tab_home";

    public override bool HasDot => Member.Badges.HasDateBadge(Profile);

    public UIButton GiftsButton => showGiftsButton;

    public override void Refresh() => dateButton.SetBadgeState(HasDot);

    public override Node? GetTransformForTutorialPing(QuestProgressConfigData quest) =>
        FamilyQuestTypes.ByGifts.Contains(quest.quest_type) ? showGiftsButton : null;

    protected override void OnCreated()
    {
        dateButton.SetOnClickAction(() => InfoWindow.SetPage(FamilyInfoPageType.Date));
        showGiftsButton.SetOnClickAction(() => InfoWindow.SetPage(FamilyInfoPageType.Gift));
        datesButton.SetOnClickAction(() => dates.ShowMemories(Member.Id));
    }

    protected override Node Layout() => Parts(
        new Node { new Postcard("card-pier", 750, 440).AtTop(4), dateButton.AtBottom(14) }.Growing(),
        new Row(22)
        {
            Corner(showGiftsButton,
                new Picture("gift-orchid").At(26, 30, 140, 140), new Picture("gift-perfume").AtTopRight(30, 36, 130, 130),
                new Picture("wrapped-gift").AtTop(30, 136, 136)),
            Corner(datesButton,
                new Postcard("card-cake", 150, 112) { Rotation = 10 }.At(26, 40), new Postcard("card-cat", 150, 112) { Rotation = -10 }.AtTopRight(26, 40),
                new Postcard("card-tea", 172, 129).AtTop(20)),
        });

    static Node Corner(UIButton button, params ReadOnlySpan<Node> pictures)
    {
        var card = new Node { new Shape(Shapes.RoseCard).Fill() }.Sized(364, 274);
        card.Add(pictures);
        card.Add(button.AtBottom(22, 320));
        return card;
    }
}
