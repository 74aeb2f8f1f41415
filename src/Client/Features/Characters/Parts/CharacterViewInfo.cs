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

    /// <param name="isTaken">The player has them from this very offer. Whoever is here otherwise brings fragments.</param>
    /// <param name="line">In place of "Fellow" or "Housemate".</param>
    public void InitCharacter(Character who, bool isTaken = false, string? line = null)
    {
        var comes = isTaken ? who.AsReward : ui.Player.AsReceived(who.AsReward);
        if (ui.PersonOf(comes) is null) line = $"{ui.Localization.GetTranslation("#storage_tab_fragments")} +{comes.Count.Digits()}";
        plate.Init(who.Config.BaseRarity, who.TextKey(FellowLocalization.Name), line ?? $"#{who.Kind}_single");
        plate.OnInfo = () => ui.GoToPerson(who.AsReward);
    }
}
