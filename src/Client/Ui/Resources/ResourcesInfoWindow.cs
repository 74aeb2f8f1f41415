namespace Velmorin.Client.Ui;

/// <summary>Tells what a reward is.</summary>
public sealed class ResourcesInfoWindow(GameUi ui) : UIWindowBase<ResourcesInfoWindow.ShowData>
{
    public sealed record ShowData(RewardBase Reward) : IShows<ResourcesInfoWindow>;

    readonly ItemShowcase item = new(ui);

    protected override Node Layout() => new Dialog("#label_info") { item };

    protected override void PrepareForShow()
    {
        var isCounted = Data.Reward.Kind is RewardType.Resource;
        item.Init(Data.Reward, isCounted ? ui.OwnedText(Data.Reward.RewardId) : "");
    }
}
