using Tier = Velmorin.SharedRules.MicrotransactionEventPachinkoFinalRewardTier;
using TileType = Velmorin.SharedRules.MicrotransactionEventPachinkoField.TileType;

namespace Velmorin.Client.Features;

/// <summary>One hexagon of the board. Taps count only inside it.</summary>
public sealed class PachinkoHexGridCell : UIButton
{
    const double TurnSeconds = 0.2;
    const float EmptyOpacity = 0.34f;

    readonly GameUi ui;
    readonly HexRaycastGraphic raycaster = new();
    [Unnamed] readonly Node face = new();
    readonly Picture ground = new() { PreserveAspect = false };
    readonly Picture rewardIcon = new();
    readonly Picture characterIcon = new();
    readonly Picture finalFrame = new() { PreserveAspect = false };
    Tween? motion;

    public PachinkoHexGridCell(GameUi ui)
    {
        (this.ui, PressedScale, OnlyContentIsPressed) = (ui, 0.94f, true);
        face.Add(ground.Fill(new Padding(2, -1, 2, -6)), rewardIcon);
        face.Add(new Node { characterIcon }.AtCenter(0, 0, 96, 88).Clipped(44), finalFrame.AtCenter(0, -6, 148, 126));
        Add(face.Fill(), raycaster.Fill());
    }

    public MicrotransactionEventPachinkoFieldTile Tile { get; private set; } = null!;

    public void Init(MicrotransactionEventPachinkoFieldTile tile, PachinkoHexLayout layout)
    {
        var center = layout.CenterOf(tile.Coord);
        (Tile, Name) = (tile, $"Cell [{tile.Coord.X.Digits()}, {tile.Coord.Y.Digits()}]");
        this.AtCenter(center.X, center.Y, layout.CellSize.X, layout.CellSize.Y);
        raycaster.Setup(layout.Corners);
        raycaster.Active = Interactable = tile.Type != TileType.Empty;
        (ground.Address, ground.Alpha) = ("pachinko-cell-" + NameOf(tile.Type), tile.Type == TileType.Empty ? EmptyOpacity : 1);
        ShowPrize(tile);
        motion?.Stop();
        face.Scale = Vector2.One;
    }

    public void Show() => Move(face.ScaleTo(1, TurnSeconds, Ease.OutBack));

    /// <summary>It turns until only its edge is left.</summary>
    public void Hide(bool instant = false) => Move(face.ScaleTo(new Vector2(0, 1), instant ? 0 : TurnSeconds, Ease.InQuad));

    /// <summary>A ball rolls over it, or is put on it.</summary>
    public void Hop() => Move(new TweenSequence().Chain(face.ScaleTo(1.12f, 0.07, Ease.OutQuad)).Chain(face.ScaleTo(1, 0.14, Ease.InOutQuad)));

    void Move(Tween tween)
    {
        motion?.Stop();
        motion = this.Play(tween);
    }

    void ShowPrize(MicrotransactionEventPachinkoFieldTile tile)
    {
        var isChest = tile is { Type: TileType.Final, FinalRewardTier: Tier.Common };
        var reward = tile.GivesReward && !isChest ? tile.Data.Reward : null;
        var kind = tile.Type == TileType.Final && reward is not null ? KindOf(reward) : null;
        var icon = reward is null ? null : ui.Player.Rules.RewardsApplier.GetRewardIcon(ui.Player.Profile, reward);
        var isPerson = kind is "fellow" or "family" or "skin";
        var size = isChest ? 78 : 62;
        rewardIcon.AtCenter(0, 0, size, size).ShowPicture(isChest ? "chest-bronze" : isPerson ? null : icon);
        // The icon of a look is a face already; a person's reaches down to the chest.
        var portrait = kind == "skin" ? 96 : 132;
        characterIcon.AtTop(kind == "skin" ? -8 : -16, portrait, portrait).ShowPicture(isPerson ? icon : null);
        finalFrame.ShowPicture(kind is null ? null : "pachinko-final-" + kind);
    }

    string KindOf(RewardBase reward) => ui.PersonOf(reward)?.Kind ?? (SkinReward.Parse(reward.RewardId) is null ? "reward" : "skin");

    static string NameOf(TileType type) => type switch
    {
        TileType.Reward => "reward",
        TileType.Start => "start",
        TileType.Final => "final",
        TileType.RareGuarantee => "rare-guarantee",
        TileType.SpecialGuarantee => "special-guarantee",
        _ => "empty",
    };
}
