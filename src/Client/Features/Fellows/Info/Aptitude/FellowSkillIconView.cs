namespace Velmorin.Client.Features;

/// <summary>A skill's picture that can be chosen.</summary>
public sealed class FellowSkillIconView : UIButton
{
    [Unnamed] readonly SkillDisc disc;

    public FellowSkillIconView(float size = 80, Tone? tone = null)
    {
        (Width, Height, SuppressUnassignedClickLog) = (size, size, true);
        Add(disc = new SkillDisc(size: size, tone: tone));
    }

    public void Init(string spriteName, bool isLocked, Action? onClick = null)
    {
        (disc.Icon, disc.IsLocked, disc.IsChosen) = (spriteName, isLocked, false);
        SetOnClickAction(onClick);
    }

    public void SetSelected(bool on) => disc.IsChosen = on;
}
