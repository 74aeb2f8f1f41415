namespace Velmorin.Client.Features;

/// <summary>What the hubs and the announcements of the chance events have in common.</summary>
public static class EventLooks
{
    public static readonly ButtonSize Door = ButtonSize.Large with { Text = 44, MinWidth = 520 };

    /// <summary>Night falls towards the right, where the words stand.</summary>
    public static Shape Dusk() => new(new ShapeStyle(Form.Rectangle, new Fill(Colors.Wash(0), Colors.Wash(0.7f), Angle: 90)));

    /// <summary>A picture in a white frame, with its content placed freely on it.</summary>
    public static Dialog Poster(Backdrop backdrop, Node content)
    {
        var dialog = new Dialog(width: 1440, height: 780);
        var picture = new Node { new Node { backdrop }.Sized(1424, 801), Dusk().Fill(new Padding(300, 0, 0, 0)), content.Fill() };
        // Over the paper, below the cross.
        picture.Fill(8).Floating().Clipped(30).SetParent(dialog.Panel, 1);
        return dialog;
    }
}
