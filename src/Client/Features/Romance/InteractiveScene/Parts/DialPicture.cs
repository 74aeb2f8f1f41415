namespace Velmorin.Client.Features;

/// <summary>A white disc with an action's sign, or with somebody in an outfit.</summary>
sealed class DialPicture : Node
{
    const float Frame = 5;

    readonly WardrobePicture? dress;
    readonly Picture sign = new();

    public DialPicture(bool isDress, float size)
    {
        Add(new Shape(Shapes.RoundButton).Fill());
        if (isDress) Add(dress = new WardrobePicture(size / 2 - Frame, size - 2 * Frame, zoom: 1.7f).Fill(Frame));
        Add(sign.AtCenter(0, 0, size * 0.6f, size * 0.6f));
    }

    /// <param name="address">Empty for a hand that invites a tap.</param>
    public void Show(string address, bool isLocked = false)
    {
        dress?.Show(address, isLocked);
        sign.Address = address.Length == 0 ? "hand-tap-fill" : dress is null ? address : "";
        (sign.Tint, sign.Alpha) = (address.Length == 0 ? Colors.Teal : Colors.White, isLocked ? 0.3f : 1);
    }
}
