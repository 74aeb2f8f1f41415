namespace Velmorin.Client.Features;

/// <summary>Parts or fragments, and what they make.</summary>
public sealed class CombineStorageResource(GameUi ui) : StorageBasePage(ui, StorageItemElement.Form.WordsOnly)
{
    readonly CombineShowcase showcase = new(ui);
    readonly AmountPicker amount = new(hasMinAndMax: false) { Gap = 0 };
    readonly UIButton combineButton = Buttons.Main("#label_combine").AnswersEnter();
    ResourceConfigData source = null!;
    Func<ulong, List<RewardBase>> productOf = null!;

    public override Node MainButton => combineButton;

    /// <summary>Fragments are combined once at a time.</summary>
    public void InitFragment(ResourceConfigData fragment)
    {
        var whole = GetFragmentReward(fragment.id);
        Init(fragment, fragment, new RewardBase(whole.RewardType, whole.RewardId, 0), most: 1, _ => [whole]);
    }

    static RewardBase GetFragmentReward(string fragmentId) => ResourcesProvider.WholeOf(fragmentId) ?? new(RewardType.Fellow, "", 1);

    public void InitCombine(ResourceConfigData product, ResourceConfigData parts) =>
        Init(product, parts, new RewardBase(RewardType.Resource, product.id, 0), ulong.MaxValue, parts.Exchange);

    protected override Node Layout() => Page(showcase, Block, amount, combineButton);

    protected override void OnCreated() => combineButton.SetOnClickAction(Combine);

    void Init(ResourceConfigData described, ResourceConfigData spent, RewardBase product, ulong most, Func<ulong, List<RewardBase>> gives)
    {
        (source, productOf) = (spent, gives);
        var max = source.exchange_resource_price == 0 ? 0 : Math.Min(most, Ui.Player.Count(source.id) / source.exchange_resource_price);
        showcase.Init(source, product);
        amount.Init(max, start: max);
        combineButton.LooksReady = max > 0;
        Block.Init(described);
    }

    async Task Combine()
    {
        var spend = amount.Value * source.exchange_resource_price;
        var gained = productOf(spend);
        if (spend == 0 || !Ui.Player.Execute(new UseResourceCommand { ResourceId = source.id, CountUse = spend, IsCombine = true, Params1 = 1 }))
        {
            HidePage();
            return;
        }
        // Nothing else is tapped while the piece flies: the rewards belong to this page.
        var window = FindAbove<UIWindowBase>()!;
        window.Interactable = false;
        try
        {
            await showcase.Merge().Ended(Life);
        }
        finally
        {
            window.Interactable = true;
        }
        HidePage();
        await Ui.ShowRewards(gained);
    }
}
