namespace Velmorin.Client.Features;

/// <summary>The plate of somebody who can be won; its magnifier tells all about them.</summary>
public sealed class CharacterViewInfo : Stack
{
    readonly GameUi ui;
    readonly NamePlate plate = new();

    public CharacterViewInfo(GameUi ui)
    {
        this.ui = ui;
        Add(plate);
    }

    public void InitCharacter(Character who)
    {
        plate.Init(who.Config.BaseRarity, who.TextKey(FellowLocalization.Name), $"#{who.Kind}_single");
        plate.OnInfo = () => ui.GoToPerson(who.AsReward);
    }
}
