namespace Velmorin.Client.Features;

/// <summary>Somebody on a tall card, with one thing below: the bar of the friendship, its heart, or a button.</summary>
public sealed class BondCard : Column
{
    public const float CardWidth = 250, CardHeight = 440, FullHeight = 540;

    readonly CharacterCard card = new(CardWidth, CardHeight);
    readonly UIButton cardButton = new() { PressedScale = 0.96f };
    readonly TickDisc ownedMark = new(48);
    readonly UISlider sliderObtain = new(new Fill(RoamingPeople.PalePink, RoamingPeople.Pink), 36) { Width = CardWidth, Active = false };
    readonly BondHeart heart = new(130) { Active = false };
    readonly UIButton selectButton = Buttons.Second("#label_choose", ButtonSize.Small);

    public BondCard() : base(24)
    {
        (Width, selectButton.Active) = (CardWidth, false);
        cardButton.Add(card, ownedMark.AtTopRight(-10, -10));
        Add(cardButton, sliderObtain, selectButton, heart.AtTop(CardHeight - 14).Floating());
    }

    public string Id { get; private set; } = "";

    public void Init(Character who, bool isTicked, Action onTap)
    {
        (Id, Name, ownedMark.Active) = (who.Id, who.Id, isTicked);
        card.Init(who.Rarity, CoreType.No, who.WornAssets.PreviewBig, who.TextKey(FellowLocalization.Name));
        cardButton.SetOnClickAction(onTap);
        selectButton.SetOnClickAction(onTap);
    }

    public void ShowBar(int has, int needs, string text)
    {
        sliderObtain.Active = true;
        sliderObtain.Init(0, needs, text);
        sliderObtain.SlideTo((ulong)has, (ulong)needs, text, Motion.CountUp);
    }

    public void ShowHeart(int has, int needs)
    {
        heart.Active = true;
        heart.ShowShort(has, needs);
    }

    public void ShowButton() => selectButton.Active = true;
}
