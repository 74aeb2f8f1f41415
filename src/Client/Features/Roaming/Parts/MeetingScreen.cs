namespace Velmorin.Client.Features;

/// <summary>The frame of a meeting: the street at dusk, whoever or whatever it is about in a light on the left, a panel on the right.</summary>
static class MeetingScreen
{
    public static FullScreen Around(Panel panel, AddressableSkeletonDataLoader figure, params Node[] inTheLight)
    {
        var light = new Node { new Burst(1000) }.At(0, 0, 1060, 1000);
        light.Add(inTheLight);
        return new FullScreen("scene-market", blur: 8, wash: Colors.Wash(0.7f), vignette: true)
        {
            light,
            figure.AtBottomLeft(150, 0, 762, 1080),
            panel.AtCenter(410, 0),
        };
    }
}
