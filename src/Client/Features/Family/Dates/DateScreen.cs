namespace Velmorin.Client.Features;

/// <summary>The ground that the windows before and after a date share.</summary>
static class DateScreen
{
    static readonly SKColor plum = Colors.Hex(0x4A1440, 0.8f);

    public static FullScreen With(params ReadOnlySpan<Node> parts)
    {
        var screen = new FullScreen(veil: plum)
        {
            new RewardRays { Night = plum },
            new Confetti(5, hearts: true).At(30, 100, 100, 880),
            new Confetti(5, hearts: true).AtTopRight(30, 100, 100, 880),
        };
        screen.Add(parts);
        return screen;
    }
}
