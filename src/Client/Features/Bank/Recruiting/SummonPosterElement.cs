namespace Velmorin.Client.Features;

/// <summary>One poster of the carousel. Only the one in the middle is lit, and takes taps.</summary>
public sealed class SummonPosterElement : OfferedPersonCard
{
    readonly Shape posterBlackBg = new(new ShapeStyle(24, Colors.Wash(0.45f)));

    public SummonPosterElement(GameUi ui) : base(ui, 500, 750) => Add(posterBlackBg.Fill());

    public void InitPoster(SummonConfigData row)
    {
        Offer = row;
        Init(row.Reward, withTitle: true);
    }

    public void SelectPoster(bool isSelected)
    {
        Interactable = isSelected;
        this.Play(posterBlackBg.FadeTo(isSelected ? 0 : 1, Motion.Change.Seconds));
    }
}
