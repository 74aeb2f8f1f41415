namespace Velmorin.Client.Features;

/// <summary>A plank, or a parcel whose glow breathes.</summary>
public sealed class BlockViewElement : PuzzlePiece
{
    readonly Glow? glow;

    public BlockViewElement(GameBlockSlide.Block block)
    {
        Block = block;
        this.Sized(BlockSlideBoard.CellSize * block.Size, BlockSlideBoard.CellSize);
        if (IsGift) Add(glow = new Glow(BlockSlideBoard.CellSize * 2));
        Add(new Picture(IsGift ? "i_block_-1_present" : AddressOf(block.Size, GameBlockSlide.ColorOf(block.Id))).Fill());
    }

    /// <summary>Where it stands on the board that is shown.</summary>
    public GameBlockSlide.Block Block { get; set; }

    public bool IsGift => Block.Id == GameBlockSlide.Gift;

    public static string AddressOf(int size, int color) => $"i_block_{size}_{color + 1}";

    protected override void OnEnabled()
    {
        if (glow is null) return;
        glow.Alpha = 1;
        WhileActive.OnEnd(this.Play(glow.FadeTo(0.3f, 1.2, Ease.InOutSine).Repeat(backAndForth: true)).Stop);
    }
}
