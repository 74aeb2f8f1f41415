namespace Velmorin.Client.Features;

/// <summary>Beside a housemate's name stands the bond, below it intimacy and blessing power.</summary>
public sealed class FamilyInfoCommonDataView(GameUi ui) : CharacterCommonDataView(ui, Tone.Rose, "home-evening")
{
    const double HeartsSeconds = 2;

    readonly BondRibbon bondLabel = new();
    readonly StatCell intimacy = new(CommonSprites.IntimacyIcon, "#character_intimacy");
    readonly StatCell blessingPower = new(CommonSprites.BlessingPowerIcon, "#character_blessing_power");
    readonly Node hearts = new() { Active = false };
    Tween? heartsFade;

    protected override Node Mark => bondLabel;

    protected override IEnumerable<StatCell> Stats => [intimacy, blessingPower];

    /// <summary>The gesture, with hearts on both sides of the face.</summary>
    public void Rejoice(string gesture)
    {
        Play(gesture);
        heartsFade?.Stop();
        (hearts.Active, hearts.Alpha) = (true, 1);
        heartsFade = this.Play(hearts.FadeTo(0, HeartsSeconds / 4, delay: HeartsSeconds).OnComplete(() => hearts.Active = false));
    }

    protected override bool ShowOwn(Character character, CharacterPage page)
    {
        var member = (FamilyCharacter)character;
        bondLabel.Active = member.IsOwned;
        if (member.Owned is { } owned) bondLabel.Bond = owned.Bond;
        intimacy.Show(member.Intimacy, member);
        blessingPower.Show(member.BlessingPower, member);
        return true;
    }

    protected override Node Layout()
    {
        var words = base.Layout();
        hearts.Add(new Confetti(5, hearts: true).At(170, 140, 130, 280), new Confetti(5, hearts: true).At(660, 140, 130, 280));
        Add(hearts.Fill());
        return words;
    }
}
