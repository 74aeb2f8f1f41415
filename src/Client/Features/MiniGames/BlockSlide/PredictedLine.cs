namespace Velmorin.Client.Features;

/// <summary>The planks that come in next, in sand below their columns.</summary>
public sealed class PredictedLine : Node
{
    const float Gap = 10, Cell = BlockSlideBoard.CellSize;

    Tween? fading;

    public PredictedLine() => this.Sized(GameBlockSlide.Width * Cell, Cell - Gap);

    public void Init(int[] line)
    {
        this.Show(GameBlockSlide.GetBlocksOfLine(line), () => new Picture { PreserveAspect = false }, (plank, block) =>
            plank.At(block.X * Cell + Gap / 2, 0, block.Size * Cell - Gap, Cell - Gap).Address = $"i_predict_block_{block.Size}");
        Fade(1);
    }

    /// <summary>It is on its way into the board.</summary>
    public void Leave() => Fade(0);

    void Fade(float alpha)
    {
        fading?.Stop();
        fading = this.Play(this.FadeTo(alpha, Motion.Change.Seconds));
    }
}
