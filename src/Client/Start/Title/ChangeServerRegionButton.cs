/*
 * Draws one entry in the region column of ChangeServerWindow: the constructor builds the parts
 * once, and Init, called afterwards, gives them a region, a look and a click action.
 */
namespace Velmorin.Client.Start;

/// <summary>A region in the server choice. It is called like its region.</summary>
public sealed class ChangeServerRegionButton : UIButton
{
    static readonly ShapeStyle idle = new(20, Colors.DeepSea) { Outline = new(Colors.Teal, 2) };
    static readonly ShapeStyle chosen = new(20, Colors.Panel) { Outline = new(Colors.White, 3), Edge = new(Colors.PanelEdge, 4) };
    static readonly TextStyle caption = Texts.OnButton(Colors.Cream, size: 27);

    readonly Shape ground = new(idle);
    readonly Label regionName = new(caption) { Fit = TextFit.Shrink };

    public ChangeServerRegionButton()
    {
        (Height, PressedScale, ClickSound) = (65, 0.96f, Sounds.Tab);
        Add(ground.Fill(), regionName.Fill(new Padding(14, 0)));
    }

    /// <summary>
    /// Both cases of isSelected set the same properties, so a button that is given another state
    /// keeps no trace of the last. The click hands on the region itself, not the caption on the
    /// label.
    /// </summary>
    public void Init(string region, bool isSelected, Action<string> onClick)
    {
        (Name, regionName.Text) = (region, ServerNameView.CaptionOf(region));
        ground.Style = isSelected ? chosen : idle;
        regionName.Style = isSelected ? caption with { Color = Colors.DeepSea, Underline = true } : caption;
        regionName.Alpha = isSelected ? 1 : 0.75f;
        SetOnClickAction(() => onClick(region));
    }
}
