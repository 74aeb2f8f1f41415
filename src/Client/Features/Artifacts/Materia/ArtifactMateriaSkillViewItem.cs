namespace Velmorin.Client.Features;

/// <summary>One skill of a materia, or the place of one that a limit break will bring.</summary>
public sealed class ArtifactMateriaSkillViewItem : ListRow
{
    readonly Picture sign = new();
    readonly Label skill = new Label(Texts.Body with { LineHeight = 30 }).Shrinking();

    public ArtifactMateriaSkillViewItem()
    {
        Height = 76;
        Add(new Row(16) { sign.Sized(46, 46), skill.Growing() });
    }

    /// <param name="icon">Empty for one that is still locked.</param>
    public void Init(string skillText, string icon)
    {
        var isLocked = icon.Length == 0;
        (Ground, skill.Text, skill.Color) = (isLocked ? Shapes.SandCard : Shapes.Card, skillText, isLocked ? Colors.MutedInk : Colors.Ink);
        (sign.Address, sign.Tint) = isLocked ? ("lock-key-fill", Colors.MutedInk) : (icon, Colors.White);
    }
}
