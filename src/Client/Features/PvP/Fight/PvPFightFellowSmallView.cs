namespace Velmorin.Client.Features;

/// <summary>One of a crew during the duel: waiting, speaking, or done.</summary>
public sealed class PvPFightFellowSmallView : Node
{
    const float Side = 100, Radius = 20, Frame = 4;

    readonly ChosenRing selectedContainer = new(Radius);
    readonly Picture portrait = new();
    readonly Shape lockedContainer = new(new(Radius - Frame, Colors.Unknown.WithAlpha(190)));

    public PvPFightFellowSmallView(Fill ground)
    {
        (Width, Height) = (Side, Side);
        lockedContainer.Add(new Picture("handshake-fill").AtCenter(0, 0, 52, 52));
        Add(selectedContainer, new Shape(new(Radius, ground) { Outline = new(Colors.White, Frame) }).Fill());
        Add(new Node { portrait.AtTop(Side * -0.14f, Side * 1.3f, Side * 1.3f) }.Fill(Frame).Clipped(Radius - Frame), lockedContainer.Fill(Frame));
    }

    public bool IsSelected
    {
        get => selectedContainer.Active;
        set => selectedContainer.Active = value;
    }

    public bool IsLocked => lockedContainer.Active;

    public void Init(string picture) => (portrait.Address, IsSelected, lockedContainer.Active) = (picture, false, false);

    public void Retire()
    {
        (IsSelected, lockedContainer.Active) = (false, true);
        lockedContainer.Pop();
    }
}
