namespace Velmorin.Client.Ui;

/// <summary>Cards side by side on a light of their own, or on paper, with a name before them if there is one. Without any it is hidden.</summary>
public sealed class RewardsContainer : Node
{
    const float TitleWidth = 240;

    /// <summary>More of the prizes with their chances stand closer.</summary>
    const int Few = 6;

    /// <summary>So many have room in the middle of the light, although the name stands at its left.</summary>
    const int Centred = 5;

    readonly bool isLit;
    readonly Label title;
    readonly Row cards;
    [Unnamed] readonly Node balance = new() { Width = TitleWidth, Active = false };

    /// <param name="light">Null for plain paper.</param>
    public RewardsContainer(Tone? light, float height = 184)
    {
        (Height, isLit) = (height, light is not null);
        title = new Label(isLit ? Texts.Title(28, Colors.Cream).OverPicture() : Texts.Title(28, Colors.DeepSea)) { Width = TitleWidth }.Shrinking();
        cards = new Row(32) { Padding = new(0, 18, 20, 0), ChildAlign = Align.Start };
        Add(isLit ? Wares.Field(light!).Fill() : new Shape(Shapes.Card).Fill());
        Add(new Row { title, Wares.Shelf(cards).Sized(0, height).Growing(), balance }.Padded(new(24, 0, 4, 0)).Fill());
        Title = "";
    }

    public string Title
    {
        set => title.ShowText(value);
    }

    /// <param name="make">Is told whether the card stands on a light, where its words must be pale.</param>
    public void Show<TCard, TItem>(IReadOnlyCollection<TItem> items, Func<bool, TCard> make, Action<TCard, TItem> fill) where TCard : Node
    {
        Active = items.Count > 0;
        cards.Show(items, () => make(isLit), fill);
    }

    /// <summary>
    /// A group of prizes: its name with the chance of them all, and each with its own. Whoever is here already stands there as the
    /// fragments that would come. Each is asked alone, since a draw brings one of them.
    /// </summary>
    /// <param name="titleKey">With a place for the chance.</param>
    public void ShowChances(GameUi ui, string titleKey, IReadOnlyCollection<RewardWithChanceAndLimitData> rewards)
    {
        var chance = rewards.Sum(entry => entry.Chance).Percent();
        Title = ui.Localization.GetTranslation(titleKey, '\n' + (isLit ? chance : chance.Colored(Colors.PositiveOnCream)));
        (cards.Gap, balance.Active) = (rewards.Count > Few ? 24 : 48, rewards.Count <= Centred);
        Show(rewards, onDark => new RewardVisualWithChanceAndLimit(ui, RewardCard.Small, onDark), (card, entry) =>
            card.Init(entry.IsTaken ? entry : entry with { Reward = ui.Player.AsReceived(entry.Reward) }));
    }
}
