namespace Velmorin.Client.Features;

/// <summary>The guests of one event as posters on a carousel. Each is invited in their own window.</summary>
public sealed class SummonMicrotransactionWindow(GameUi ui) : UIWindowBase<SummonMicrotransactionWindow.ShowData>
{
    /// <param name="Summons">At least one, all of one kind.</param>
    public sealed record ShowData(List<SummonConfigData> Summons) : IShows<SummonMicrotransactionWindow>;

    readonly Backdrop bgIcon = new(blur: 6, wash: Colors.Wash(0.35f), vignette: true, topFade: true);
    readonly ScreenHead head = new();
    readonly ResourceCapsule ownedResource = new();
    readonly PosterCarousel summonPosterElements = new(ui);
    readonly UIButton leftButton = Buttons.Round("caret-left-bold", size: 104), rightButton = Buttons.Round("caret-right-bold", size: 104);
    readonly Label skillTMP = new(Texts.OnCapsule);
    readonly Row skill = new Row(14) { Height = 72 }.Padded(new(26, 0, 34, 0));

    protected override Node Layout()
    {
        skill.On(Shapes.Capsule).Add(new Picture("i_skill_power").Sized(48, 48), skillTMP);
        return new FullScreen
        {
            bgIcon,
            new Picture("reward-rays") { Alpha = 0.5f }.AtCenter(0, 0, 1500, 1500),
            summonPosterElements.AtCenter(0, -10, 500, 750),
            leftButton.AtCenter(-798, -20),
            rightButton.AtCenter(798, -20),
            skill.AtBottom(40),
            head,
            new TopBar { ownedResource },
        };
    }

    protected override void OnCreated()
    {
        leftButton.SetOnClickAction(() => summonPosterElements.Turn(-1));
        rightButton.SetOnClickAction(() => summonPosterElements.Turn(1));
        summonPosterElements.Selected += UpdateOwnedResource;
    }

    protected override void PrepareForShow()
    {
        var kind = Data.Summons[0].Type;
        var isBarrel = kind is SummonCommandProcessor.MtBarrelFellowType or SummonCommandProcessor.MtBarrelFamilyType;
        bgIcon.Address = isBarrel ? "i_bg_summon_mt_barrel" : "i_bg_summon_mt_recruit";
        (head.Title, head.Subtitle) = ("#recruit_event_title_" + kind, "#recruit_event_description_" + kind);
        var value = ui.Player.SpecialSkillValue();
        skill.Active = value is not null;
        if (value is not null) skillTMP.Text = ui.Text("#summon_barrel_fellow_window_skill_descr", value.Colored(Colors.Positive));
        leftButton.Active = rightButton.Active = Data.Summons.Count > 1;
        summonPosterElements.Init(Data.Summons);
    }

    protected override void OnFocus() => UpdateOwnedResource();

    void UpdateOwnedResource() => ownedResource.ShowOwned(ui, Data.Summons[summonPosterElements.CurrentIndex]);
}
