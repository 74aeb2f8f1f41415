namespace Velmorin.Client.Features;

/// <summary>A box with a choice: how many of the boxes become what.</summary>
public sealed class SelectStorageItem(GameUi ui) : StorageBasePage(ui, StorageItemElement.Form.Flat)
{
    readonly ScrollList rewardsContainer = new(new Column(10) { Padding = new(12, 0, 0, 6) });
    readonly Label selectCountText = new Label(Texts.Title(44, Colors.DeepSea).InMiddle()).Shrinking();
    readonly UIButton useButton = Buttons.Main("#label_use").AnswersEnter();
    SortedTextMap<int> selectedResource = new();
    ResourceConfigData item = null!;
    ulong maxUse;

    public override Node MainButton => useButton;

    int CountUse => selectedResource.Values.Sum();

    public void InitSelect(ResourceConfigData box)
    {
        (item, selectedResource, maxUse) = (box, new(), Ui.Player.Count(box.id));
        Block.Init(box);
        var choices = Ui.Player.Table<ResourcesConfigProvider>().resources.Values
            .Where(row => box.exchange_resource_id.Contains(row.id) && Ui.Player.IsUnlocked(row.binaryUnlockData));
        rewardsContainer.Show(choices, () => new RewardItemSelect(Ui), (row, choice) =>
        {
            selectedResource[choice.id] = 0;
            row.Init(choice.id, box.exchange_resource_count_recieve[box.exchange_resource_id.IndexOf(choice.id)], count => Choose(choice.id, count));
        });
        rewardsContainer.View.Offset = Vector2.Zero;
        Refresh();
    }

    protected override Node Layout() => Page(Block, rewardsContainer.Growing(), new Row(14) { selectCountText.Sized(140, 64), useButton.Growing() });

    protected override void OnCreated() => useButton.SetOnClickAction(Use);

    void Choose(string id, int count)
    {
        selectedResource[id] = count;
        Refresh();
    }

    void Refresh()
    {
        var left = (int)Math.Min(maxUse, int.MaxValue) - CountUse;
        selectCountText.Text = $"{CountUse.Digits()}/{maxUse.Short()}";
        useButton.LooksReady = CountUse > 0;
        foreach (var row in rewardsContainer.Rows.Children.OfType<RewardItemSelect>().Where(row => row.Active)) row.ShowCount(selectedResource[row.Id], left);
    }

    void Use()
    {
        if (CountUse == 0) return;
        HidePage();
        if ((ulong)CountUse < item.exchange_resource_price) return;
        Ui.Claim(new UseSelectCommand { ResourceId = item.id, ExchangeResources = selectedResource },
            item.ExchangeChosen(selectedResource).Where(reward => selectedResource[reward.RewardId] > 0));
    }
}
