namespace Velmorin.Client.Features;

/// <summary>What every page of the storage says of its item: name, picture, how many are owned, and what it gives.</summary>
public sealed class StorageItemElement : Column
{
    public enum Form
    {
        /// <summary>A large tile over the words.</summary>
        Upright,

        /// <summary>For a page that has nothing else.</summary>
        Tall,

        /// <summary>The words beside a small tile, over a list.</summary>
        Flat,

        /// <summary>The page shows the thing in a way of its own.</summary>
        WordsOnly,
    }

    readonly GameUi ui;
    readonly RewardVisual itemVisual;
    readonly Label itemCount;
    readonly Label itemInfo;
    [Unnamed] readonly ScrollView scroll;
    ResourceConfigData item = null!;

    public StorageItemElement(GameUi ui, Form form) : base(form == Form.WordsOnly ? 2 : 28)
    {
        var isFlat = form == Form.Flat;
        this.ui = ui;
        itemVisual = new(ui, isFlat ? 134 : form == Form.Tall ? 300 : 230, square: true) { Interactable = false };
        itemCount = new(form switch
        {
            Form.Flat => Texts.Strong(26, Colors.LightGold),
            Form.WordsOnly => Texts.Strong(24, Colors.Teal).InMiddle(),
            _ => Texts.Strong(24, Colors.Cream),
        });
        itemInfo = new(isFlat ? Texts.TooltipText : Texts.Body.InMiddle() with { Size = 24, LineHeight = 32 });
        scroll = new() { CentersWhatFits = form is Form.Upright or Form.Tall };
        scroll.Add(itemInfo);
        if (isFlat)
        {
            var words = new Column(4) { itemCount, scroll.Growing() }.Fill(new Padding(186, 18, 16, 10));
            Add(new Showcase(light: 380, lightAt: new(0.18f, 0.5f)) { itemVisual.At(30, 32).Floating(), words.Floating() }.Sized(534, 196));
            return;
        }
        Grow = 1;
        if (form == Form.WordsOnly) Add(itemCount);
        else Add(new Showcase { itemVisual, OwnedPill() }.Sized(534, form == Form.Tall ? 520 : 310));
        Add(scroll.Growing());
    }

    /// <summary>For the head of the page.</summary>
    [field: Unnamed]
    public Label ItemName { get; } = new(Texts.WindowTitle);

    /// <param name="count">So many are about to be used: the description tells what they give.</param>
    public void Init(ResourceConfigData shown, ulong? count = null)
    {
        item = shown;
        itemVisual.Init(Reward);
        (ItemName.Text, itemCount.Text, scroll.Offset) = (ui.WordsOf(Reward).Name, ui.OwnedText(item.id), Vector2.Zero);
        Describe(count);
    }

    /// <summary>The answer to a step of the amount.</summary>
    public void ShowCount(ulong count)
    {
        Describe(count);
        itemVisual.Pop(1.06f);
    }

    RewardBase Reward => new(RewardType.Resource, item.id, 0);

    void Describe(ulong? count)
    {
        var description = ui.WordsOf(Reward).Description;
        // Two amounts are the ends of a range.
        var amounts = item.exchange_resource_count_recieve.Take(2).Select(each => (count * each)?.Digits()).ToList();
        itemInfo.Text = amounts.Count == 0 ? description : description.Replace("%val%", string.Join(" - ", amounts));
    }

    Node OwnedPill() => new Stack { itemCount }.Padded(new(18, 5)).On(Shapes.RoundButtonPill).AtBottom(-20).Floating();
}
