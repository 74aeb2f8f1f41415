using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>How pictures are read when they are drawn larger or smaller. Smoother mip-maps are 60 times slower without a GPU.</summary>
public static class Sampling
{
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Nearest);
    public static readonly SKSamplingOptions Linear = new(SKFilterMode.Linear);
    public static readonly SKSamplingOptions Exact = new(SKFilterMode.Nearest);
}
