using Tier = Velmorin.SharedRules.MicrotransactionEventPachinkoFinalRewardTier;
using TileType = Velmorin.SharedRules.MicrotransactionEventPachinkoField.TileType;

namespace Velmorin.Client.Features;

/// <summary>The board: a cell for each tile that a ball can touch. A tap on one tells what it holds.</summary>
public sealed class PachinkoHexGridGraphic(GameUi ui, Tooltips tooltips) : Node
{
    const double HideSeconds = 0.3;
    const double TileRefreshDelay = 0.05;

    readonly OrderedDictionary<PachinkoCoord, PachinkoHexGridCell> cells = [];
    Signal<PachinkoCoord>? pick;

    /// <summary>From left to right.</summary>
    public List<PachinkoHexGridCell> StartCells => [.. cells.Values.Where(cell => cell.Tile.Type == TileType.Start)];

    /// <summary>What a ball can find in the chests.</summary>
    public List<RewardBase> CommonFinalRewards { get; set; } = [];

    public PachinkoHexGridCell? GetCell(PachinkoCoord coord) => cells.GetValueOrDefault(coord);

    public void SetField(MicrotransactionEventPachinkoField field)
    {
        var layout = new PachinkoHexLayout(field.Tiles.Keys, new(Width, Height));
        cells.Clear();
        this.Show(field.Tiles.Values.Where(tile => tile.Type != TileType.Blocked), () => new PachinkoHexGridCell(ui), (cell, tile) =>
        {
            cell.Init(tile, layout);
            cell.SetOnClickAction(() => OnTap(cell));
            cells[tile.Coord] = cell;
        });
    }

    /// <summary>The old cells turn away together, and the new ones come row by row.</summary>
    public async Task TurnOver(MicrotransactionEventPachinkoField field, Lifetime during)
    {
        foreach (var cell in FilledCells()) cell.Hide();
        await during.Delay(HideSeconds);
        SetField(field);
        foreach (var cell in FilledCells()) cell.Hide(instant: true);
        foreach (var (order, cell) in FilledCells().Index())
        {
            cell.Show();
            if (order % 3 == 0) this.PlaySound("tile_slide");
            await during.Delay(TileRefreshDelay);
        }
    }

    /// <summary>Ends with the next start cell that is tapped.</summary>
    public Task<PachinkoCoord> NextStart(CancellationToken token) => (pick = new()).Wait(token);

    IEnumerable<PachinkoHexGridCell> FilledCells() => cells.Values.Where(cell => cell.Tile.Type != TileType.Empty);

    void OnTap(PachinkoHexGridCell cell)
    {
        switch (cell.Tile)
        {
            case { Type: TileType.Start }:
                cell.Hop();
                this.PlaySound("peg");
                pick?.Set(cell.Tile.Coord);
                break;
            case { Type: TileType.Final, FinalRewardTier: Tier.Common }:
                ShowTooltip<PachinkoCommonFinalRewardsTooltipView, List<RewardBase>>(CommonFinalRewards, cell);
                break;
            case { GivesReward: true, Data.Reward: { } reward }: HandleRewardPreview(reward, cell); break;
            case { Type: TileType.RareGuarantee }: ExplainGate("pachinko_rare_guarantee", cell); break;
            case { Type: TileType.SpecialGuarantee }: ExplainGate("pachinko_special_guarantee", cell); break;
        }
    }

    /// <summary>People, their looks and artifacts have windows of their own.</summary>
    void HandleRewardPreview(RewardBase reward, Node target)
    {
        var isThing = reward.Kind is RewardType.Resource
            or RewardType.CustomizationItem or RewardType.InteractiveSceneAction;
        if (isThing && SkinReward.Parse(reward.RewardId) is null) ShowTooltip<RewardTooltipView, RewardBase>(reward, target);
        else RewardVisual.ShowDetails(ui, reward);
    }

    void ExplainGate(string gate, Node target) => ShowTooltip<InfoIconTooltipView, IconTooltip>(
        new(ui.Localization.GetTranslation($"#{gate}_name"), ui.Localization.GetTranslation($"#{gate}_descr"), "i_" + gate), target);

    void ShowTooltip<TView, TData>(TData data, Node target) where TView : TooltipView<TData> =>
        Life.Start(() => tooltips.ShowTooltip<TView, TData>(data, target));
}
