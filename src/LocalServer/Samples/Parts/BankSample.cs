namespace Velmorin.LocalServer;

/// <summary>A basin that has begun to fill; the veteran has bought a little, and gifts of thanks wait. No card runs: it would double the income.</summary>
sealed class BankSample(SampleLife life) : SamplePart(life)
{
    public override void Today()
    {
        Life.Have(Config<GachaConfigProvider>().gachas[GachaUtils.FountainOfWishes].PriceGuaranteedResourceId, Goal(6UL, 38UL));
        if (Life.IsVeteran) Life.Have(ResourcesUtils.Vip, 120);
    }
}
