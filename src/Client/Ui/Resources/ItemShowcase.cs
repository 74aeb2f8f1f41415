namespace Velmorin.Client.Ui;

/// <summary>One thing on show with its name, how many the player has, and what it is for.</summary>
public sealed class ItemShowcase : Showcase
{
    readonly GameUi ui;
    readonly RewardVisual tile;
    readonly Label name;
    readonly Label owned;
    readonly Label description;

    /// <param name="upright">The words below the thing, for a narrow place; otherwise beside it.</param>
    public ItemShowcase(GameUi ui, bool upright = false) : base(light: upright ? 900 : 540, lightAt: upright ? new(0.5f, 0.28f) : new(0.185f, 0.5f))
    {
        var align = upright ? TextAlign.Center : TextAlign.Left;
        (this.ui, ChildAlign, MinHeight) = (ui, Align.Stretch, 290);
        tile = new(ui, 210, square: true) { Interactable = false };
        name = new Label(Texts.Title(42, Colors.Cream) with { Align = align }).Shrinking();
        owned = new(Texts.Strong(26, Colors.LightGold) with { Align = align });
        description = new(Texts.Body with { Color = Colors.Cream, Align = align });
        var words = new Column(8) { name, owned, description };
        if (upright) Add(new Column(24) { tile.Centered(), words }.Padded(new(24, 40, 24, 20)));
        else Add(new Row(48) { tile, words.Growing() }.Padded(new(48, 24, 34, 24)));
    }

    /// <param name="countedId">The resource whose count is told, if that is another.</param>
    public void Init(string resourceId, string? countedId = null) => Init(new RewardBase(RewardType.Resource, resourceId, 0), ui.OwnedText(countedId ?? resourceId));

    public void Init(RewardBase reward, string ownedText)
    {
        tile.Init(reward);
        (name.Text, description.Text) = ui.WordsOf(reward);
        owned.ShowText(ownedText);
    }

    /// <summary>The thing hops, as an answer to a step.</summary>
    public void Hop() => tile.Pop(1.06f);
}
