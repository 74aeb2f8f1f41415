namespace Velmorin.Client.Features;

partial class SummonWindow
{
    readonly RecruitArch fellowsButton = new(Lights.Lagoon), familyButton = new(Lights.Pink);
    readonly RecruitArch heroButton = new(Lights.Sunset), archdemonsButton = new(Lights.Indigo);
    readonly RecruitBanner mtFellowButton = new("banner-barrels"), mtFamilyButton = new("banner-barrels");
    readonly RecruitBanner recruit1Button = new("banner-recruit"), recruit2Button = new("banner-recruit");

    protected override Node Layout() => new FullScreen(Recruits.Hall, blur: 6, wash: Colors.Wash(0.3f), vignette: true, topFade: true)
    {
        new Row(26) { fellowsButton, familyButton, heroButton, archdemonsButton }.AtTop(150),
        new Row(26) { mtFellowButton, mtFamilyButton, recruit1Button, recruit2Button }.AtTop(846),
        new ScreenHead("#summon_window_title"),
    };
}
