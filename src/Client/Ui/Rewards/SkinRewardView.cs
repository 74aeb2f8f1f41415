namespace Velmorin.Client.Ui;

/// <summary>A look as a reward names it: "fellowskin_mira_summer_2" is Mira's "summer_2".</summary>
public sealed record SkinReward(bool IsFellow, string CharacterId, string SkinId)
{
    /// <summary>Null for any other id.</summary>
    public static SkinReward? Parse(string id) => id.Split('_', 3) is [var kind and (RewardType.FellowSkin or RewardType.FamilySkin), var character, var skin]
        ? new(kind == RewardType.FellowSkin, character, skin)
        : null;

    /// <summary>Whose it is, as a reward would bring them.</summary>
    public RewardBase Owner => new(IsFellow ? RewardType.Fellow : RewardType.Family, CharacterId, 1);

    /// <summary>Address of its owner wearing it.</summary>
    public string BigPicture => $"i_{CharacterId}_{SkinId}_big";

    /// <summary>Its row in the sheet; one that is missing is logged.</summary>
    public CharacterSkinData? Find(Player player)
    {
        CharacterSkinData? record = IsFellow
            ? player.Table<FellowSkinsDataProvider>().GetSkin(CharacterId, SkinId)
            : player.Table<FamilySkinsDataProvider>().GetSkin(CharacterId, SkinId);
        var kind = IsFellow ? RewardType.FellowSkin : RewardType.FamilySkin;
        if (record is null) LogUtil.LogError(this, $"Couldn't find skin \"{kind}_{CharacterId}_{SkinId}\"!");
        return record;
    }

    /// <summary>Opens its owner's window at this look.</summary>
    public void Show(GameUi ui) => ui.GoToPerson(Owner, SkinId);
}

/// <summary>The plate of a look that can be won: its picture, its name, whose it is, and its stars.</summary>
public sealed class SkinRewardView(GameUi ui) : Stack
{
    [Unnamed] readonly NamePlate plate = new();

    protected override Node Layout() => plate;

    public void Init(string skinFullId)
    {
        var skin = SkinReward.Parse(skinFullId) ?? throw new ArgumentException($"\"{skinFullId}\" is no skin.", nameof(skinFullId));
        var (player, name) = (ui.Player, $"{skin.CharacterId}_{skin.SkinId}");
        var grade = skin.Find(player)?.Grade ?? CharacterSkinGrade.star1;
        var rarity = player.Rules.RewardsApplier.GetRarity(player.Profile, skin.Owner);
        var owner = $"#{skin.Owner.Kind}_id_{skin.CharacterId}_name";
        plate.InitLook(rarity, $"i_{name}_icon", "#skin_" + name, owner, starCount: (int)grade / (int)CharacterSkinGrade.star1);
        plate.OnInfo = () => skin.Show(ui);
    }
}
