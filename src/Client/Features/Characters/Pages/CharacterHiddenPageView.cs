namespace Velmorin.Client.Features;

/// <summary>The page without anything: the window puts its panel away, and the person stands alone.</summary>
public sealed class CharacterHiddenPageView(GameUi ui) : CharacterPage(ui, "")
{
    public override void Refresh()
    {
    }
}
