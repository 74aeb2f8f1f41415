namespace Velmorin.Client.Features;

/// <summary>Who gets what an item gives: one of the fellows, the strongest first, or of the housemates, the closest first.</summary>
public sealed class SelectGiveStoragePower(GameUi ui) : StorageBasePage(ui, StorageItemElement.Form.Flat)
{
    readonly ScrollList elements = new(new Column(12) { Padding = new(12, 0, 0, 30) });
    readonly EmptyNote nobodyText = new();
    ResourceConfigData item = null!;
    ulong count;

    VelmorinGameProfile Profile => Ui.Player.Profile;

    bool IsForFellows => item.Use is FellowGift;

    public void InitFellowsGive(ResourceConfigData given, ulong itemsToUseCount)
    {
        (item, count) = (given, itemsToUseCount);
        Block.Init(item, count);
        var receivers = (IsForFellows ? Fellows() : Family()).ToList();
        elements.Show(receivers, () => new StorageFellowFamilyElement(), (row, receiver) => row.Init(receiver, () => Give(receiver.Id)));
        elements.View.Offset = Vector2.Zero;
        nobodyText.Active = receivers.Count == 0;
    }

    protected override Node Layout() => Page(Block, new Node { elements.Fill(), nobodyText.AtCenter() }.Growing());

    IEnumerable<Receiver> Fellows()
    {
        var module = Ui.Player.Rules.FellowModule;
        return (Profile.Fellows.Collection ?? []).Select(fellow => new Receiver(fellow.Id, FellowModule.GetFellowLocalization(fellow.Id, FellowLocalization.Name),
                module.GetRarity(Profile, fellow), module.GetAssets(Profile, fellow)?.PreviewSmall ?? "", "i_fellow_power", module.GetPower(Profile, fellow)))
            .OrderByDescending(receiver => receiver.Value);
    }

    IEnumerable<Receiver> Family()
    {
        var module = Ui.Player.Rules.FamilyModule;
        var isIntimacy = item.Use is FamilyGift { RaisesIntimacy: true };
        return (Profile.Family.Collection ?? []).OrderByDescending(member => module.GetIntimacy(Profile, member))
            .Select(member => new Receiver(member.Id, FamilyModule.GetFamilyLocalization(member.Id, FamilyLocalization.Name),
                module.GetRarity(Profile, member), module.GetAssets(Profile, member)?.PreviewSmall ?? "", isIntimacy ? "i_intimacy" : "i_blessing_power",
                isIntimacy ? module.GetIntimacy(Profile, member) : module.GetBlessingPower(Profile, member)));
    }

    void Give(string characterId)
    {
        HidePage();
        var command = new UseResourceCommand { ResourceId = item.id, CountUse = count, StringParams1 = characterId };
        if (Ui.Claim(command, item.Use.Gives(Profile, command, Ui.Player.Rules)))
        {
            this.PlaySound(IsForFellows ? "level_up" : "heart");
        }
    }

    /// <param name="Value">What the item raises, behind its <paramref name="Icon"/>.</param>
    public sealed record Receiver(string Id, string Name, FellowRarity Rarity, string Portrait, string Icon, ulong Value);
}
