namespace Velmorin.Client.Features;

/// <summary>The panel at the right of both events.</summary>
static class VillageEventPanel
{
    public static Panel Around(string title, string icon, params Node[] content) =>
        new Panel(title, width: 980, height: 960, icon: icon, headEnd: 160, cross: Buttons.Close())
        {
            content,
            Buttons.Info().AtTopRight(84, 16).Floating(),
        }.AtCenter(410);
}
