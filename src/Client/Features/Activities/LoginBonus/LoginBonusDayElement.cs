namespace Velmorin.Client.Features;

/// <summary>The postcard of one day, on its peg. The one that is due is larger, and all of it is a button.</summary>
public sealed class LoginBonusDayElement(GameUi ui) : Node
{
    public const float CardWidth = 228, DueScale = 1.32f;

    const float PlainHeight = 392, DueHeight = 440;
    const int Stamps = 7;

    static readonly ShapeStyle plain = Shapes.Card with { Fill = Colors.Panel, Outline = new(Colors.White, 4), Edge = new(Colors.PanelEdge, 6) };
    static readonly ShapeStyle golden = plain with { Fill = Colors.Stamina, Edge = new(Shapes.Price.Edge, 6) };

    readonly UIButton button = new() { PressedScale = 0.98f, SuppressUnassignedClickLog = true };
    readonly Shape paper = new(plain);
    readonly ChosenRing ring = new(22);
    readonly Label dayText = new Label(Texts.Title(34, Colors.DeepSea).InMiddle()).Shrinking();
    readonly Shape ground = new(Shapes.SandCard);
    readonly Picture icon = new();
    readonly Picture stamp = new();
    readonly Label countText = new(Texts.Title(38, Colors.Ink).InMiddle());
    readonly Label nameText = new Label(Texts.Strong(22, Colors.Ink).InMiddle()).Shrinking();
    readonly UIButton canClaimContainer = Buttons.Main("#button_claim", ButtonSize.Small with { Text = 24, Padding = 12 }).AnswersEnter();
    readonly Picture claimedContainer = new("login-postmark");
    [Unnamed] readonly Node print = new();
    [Unnamed] readonly Node hanging = new();

    /// <param name="claim">Only for the day that is due.</param>
    public void Init(LoginBonusConfigData.LoginBonusRewards day, bool isClaimed, bool isLast, Action? claim)
    {
        var (reward, rules) = (isClaimed ? day.Rewards[0] : ui.Player.AsReceived(day.Rewards[0]), ui.Player.Rules.RewardsApplier);
        dayText.Text = ui.Localization.GetTranslation("#day", day.Day);
        (countText.Text, nameText.Text) = ("×" + reward.RewardValue, "#" + reward.RewardId);
        (icon.Address, stamp.Address) = (rules.GetRewardIcon(ui.Player.Profile, reward) ?? "", $"login-stamp-{Math.Clamp(day.Day, 1, Stamps)}");
        if (ui.PersonOf(reward) is not null || reward.Kind == RewardType.CustomizationItem) icon.AtBottom(0, 196, 196);
        else icon.AtCenter(0, 0, 140, 140);
        ground.Style = new(20, RarityLook.Of(rules.GetRarity(ui.Player.Profile, reward)).Fill) { Ornament = RarityLook.Of(FellowRarity.SSR).Ornament };
        paper.Style = isLast ? golden : plain;
        ShowState(isClaimed, claim);
    }

    /// <param name="peg">Seen from the middle of the line's upper edge.</param>
    public void Hang(Vector2 peg, bool instant)
    {
        var (scale, seconds) = (canClaimContainer.Active ? DueScale : 1, Motion.Progress.Seconds);
        button.Height = canClaimContainer.Active ? DueHeight : PlainHeight;
        if (instant) (Position, button.Scale) = (peg, new(scale));
        else this.Play(new TweenSequence().Chain(this.MoveTo(peg, seconds, Ease.OutCubic)).Together(button.ScaleTo(scale, seconds, Ease.OutCubic)));
        // It only drops onto the line: a swinging card would take three frames to paint.
        if (instant && canClaimContainer.Active) hanging.Arrive(new(0, 60));
    }

    /// <summary>It has just been claimed.</summary>
    public void Postmark()
    {
        ShowState(isClaimed: true, claim: null);
        claimedContainer.Scale = new(2);
        this.Play(claimedContainer.ScaleTo(1, Motion.Change.Seconds, Ease.InQuad));
        this.PlaySound("stamp");
    }

    void ShowState(bool isClaimed, Action? claim)
    {
        (claimedContainer.Active, stamp.Active, print.Alpha) = (isClaimed, !isClaimed, isClaimed ? 0.55f : 1);
        canClaimContainer.Active = ring.Active = claim is not null;
        dayText.Color = claim is null ? Colors.DeepSea : Colors.CoralOnCream;
        button.SetOnClickAction(claim);
        canClaimContainer.SetOnClickAction(claim);
    }

    protected override Node Layout()
    {
        this.AtTop(0, 0, 0);
        ground.Add(icon);
        print.Add(dayText.FillTop(44, 30, 10), ground.AtTop(78, 204, 204), countText.FillTop(46, 284), nameText.FillTop(44, 326, 8));
        button.Add(ring, paper.Fill(), print.Fill(), stamp.AtTopRight(6, 68, 54, 62), canClaimContainer.AtTop(368, 196, 56));
        button.Add(new Node { claimedContainer.AtCenter(0, 0, 104, 104) }.AtTopRight(2, 196, 104, 104));
        hanging.Add(button.AtTop(18, CardWidth, PlainHeight), new Picture("clothes-peg").AtTop(-36, 36, 84));
        return hanging.Fill();
    }
}
