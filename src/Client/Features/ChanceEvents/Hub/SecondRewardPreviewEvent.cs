namespace Velmorin.Client.Features;

/// <summary>A smaller prize of an event: somebody's card, or a look with its owner beside it. A tap tells all about it.</summary>
public sealed class SecondRewardPreviewEvent : Row
{
    readonly GameUi ui;
    readonly CharacterCard card;
    readonly UIButton characterPreview = new() { PressedScale = 0.96f };
    readonly CharacterSkinPreview characterSkinPreview = new();
    readonly RewardVisual rewardVisualCharacter;
    [Unnamed] readonly Row skinAndOwner;

    public SecondRewardPreviewEvent(GameUi ui, float width, float height) : base(0)
    {
        (this.ui, card, rewardVisualCharacter) = (ui, new CharacterCard(width, height), new RewardVisual(ui, RewardCard.Small));
        var scale = height / characterSkinPreview.Height;
        characterSkinPreview.Scale = new(scale);
        characterPreview.Add(card);
        skinAndOwner = new(20, Align.End) { new Node { characterSkinPreview.AtCenter() }.Sized(characterSkinPreview.Width * scale, height), rewardVisualCharacter };
        Add(characterPreview, skinAndOwner);
    }

    /// <summary>The id alone decides what it is.</summary>
    public void InitRewardPreview(RewardBase reward)
    {
        var id = reward.RewardId;
        var skin = SkinReward.Parse(id);
        if (skin is null && id.Split('_') is [RewardType.FellowSkin or RewardType.FamilySkin, _]) LogUtil.LogError(this, "Invalid skin id format: " + id);
        skinAndOwner.Active = skin is not null && InitSkin(skin);
        characterPreview.Active = skin is null && InitCharacter(id);
    }

    bool InitSkin(SkinReward skin)
    {
        if (skin.Find(ui.Player) is not { } record) return false;
        characterSkinPreview.InitPrize(record, () => skin.Show(ui));
        rewardVisualCharacter.Init(new(skin.IsFellow ? RewardType.Fellow : RewardType.Family, skin.CharacterId, 1));
        return true;
    }

    bool InitCharacter(string id)
    {
        var (rules, profile) = (ui.Player.Rules, ui.Player.Profile);
        if (rules.FellowModule.GetConfigData(profile, id) is { } fellow)
        {
            card.Init(fellow.BaseRarity, fellow.Type, fellow.Assets.PreviewBig, $"#fellow_id_{id}_name");
            characterPreview.SetOnClickAction(() => ui.Go(new Doors.Fellow(id)));
            return true;
        }
        if (rules.FamilyModule.GetConfigData(profile, id) is { } member)
        {
            card.Init(member.BaseRarity, CoreType.No, member.Assets.PreviewBig, $"#family_id_{id}_name");
            characterPreview.SetOnClickAction(() => ui.Go(new Doors.Family(id)));
            return true;
        }
        LogUtil.LogError(this, "Character not found");
        return false;
    }
}
