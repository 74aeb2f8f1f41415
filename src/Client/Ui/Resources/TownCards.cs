namespace Velmorin.Client.Ui;

/// <summary>Cards that work for the town, wherever they are used from. Whatever they bring is worked out before the command runs.</summary>
static class TownCards
{
    /// <summary>The gold flies up when the command took effect.</summary>
    public static void Earn(this GameUi ui, FlyText flyText, EarningCard card, ulong count, Func<bool> use)
    {
        var gold = card.Gold(ui.Player.Profile, count);
        if (!use()) return;
        flyText.Show("+" + gold.Short(), ui.IconOf(ResourcesUtils.Gold), color: ColorPreset.GreenLight);
        flyText.PlaySound("coin");
    }

    /// <summary>The buildings, by their names, that the cards would send somebody to.</summary>
    public static List<(string Building, ulong Employees)> HiresOf(this GameUi ui, HireCard card, ulong count) =>
        card.Hires(ui.Player.Profile, count).ConvertAll(hired => (ui.Localization.GetTranslation(hired.Building.NameKey()), hired.Employees));
}
