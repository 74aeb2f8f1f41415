namespace Velmorin.Client.Features;

/// <summary>Says what a limit break costs and brings, and does it.</summary>
public sealed class FellowInfoLimitBreakConfirmView(GameUi ui) : UIWindowBase<FellowInfoLimitBreakConfirmView.ShowData>
{
    public sealed record ShowData(FellowCharacter Fellow, Action Done) : IShows<FellowInfoLimitBreakConfirmView>;

    readonly CharacterCard fellowPreview = new(288, 388);
    readonly ChangeRow maxLevel = new(FellowInfoCommonDataView.LevelIcon, "#fellow_level_limit");
    readonly ChangeRow aptitude = new(FellowInfoCommonDataView.AptitudeIcon, "#aptitude");
    readonly Row costResourceViews = new(14) { Spread = Spread.Center };
    readonly UIButton limitBreakButton = Buttons.Main("#limit_break", CharacterPage.FootButton).AnswersEnter();

    protected override void OnCreated() => limitBreakButton.SetOnClickAction(OnLimitBreakClick);

    protected override void OnFocus()
    {
        var (fellow, profile) = (Data.Fellow, ui.Player.Profile);
        if (fellow.DueLimitBreak is not { } next) return;
        fellowPreview.Init(fellow.Rarity, CoreType.No, fellow.WornAssets.PreviewBig, "");
        maxLevel.Show(next.Level.Digits(), (fellow.Module.GetNextLimitBreak(profile, next.Level)?.Level ?? fellow.Config.BaseLevelCap).Digits());
        aptitude.Show((fellow.Module.GetLimitBreak(profile, fellow.Owned!.LastLimitBreakLevel)?.Aptitude ?? 0).Digits(), next.Aptitude.Digits());
        costResourceViews.Show(next.Cost, () => new PriceTag(), (tag, price) => tag.ShowCost(ui, price.ResourceType, price.Price));
        limitBreakButton.LooksReady = next.Cost.All(price => ui.Player.Count(price.ResourceType) >= price.Price);
    }

    void OnLimitBreakClick()
    {
        if (Data.Fellow.DueLimitBreak is not { } next) return;
        // Of several things that are missing, the last is asked for.
        if (!ui.Buy(Enumerable.Reverse(next.Cost), new FellowLimitBreakCommand { Id = Data.Fellow.Id })) return;
        this.PlaySound("rank_up");
        fellowPreview.Pop();
        Data.Done();
        HideWindow();
    }

    protected override Node Layout() => new Dialog("#limit_break", width: 1040)
    {
        new Row(26, Align.Stretch)
        {
            new Showcase { fellowPreview }.Sized(420, 490),
            new Column(18) { maxLevel, aptitude, costResourceViews.Growing(), limitBreakButton }.Growing(),
        },
    };
}
