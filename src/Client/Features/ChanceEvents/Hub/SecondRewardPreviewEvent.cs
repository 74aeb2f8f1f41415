namespace Velmorin.Client.Features;

/// <summary>A smaller prize of an event: somebody's card, a look with its owner beside it, or a thing over its name. A tap tells all about it.</summary>
public sealed class SecondRewardPreviewEvent : Row
{
    readonly GameUi ui;
    readonly CharacterCard card;
    readonly UIButton characterPreview = new() { PressedScale = 0.96f };
    readonly CharacterSkinPreview characterSkinPreview = new();
    readonly RewardVisual rewardVisualCharacter;
    readonly RewardVisual thing;
    readonly Label thingName = new Label(Texts.Strong(26, Colors.Cream).InMiddle()).Shrinking();
    [Unnamed] readonly Row skinAndOwner;
    [Unnamed] readonly Column thingAndName;

    public SecondRewardPreviewEvent(GameUi ui, float width, float height) : base(0)
    {
        (this.ui, card, rewardVisualCharacter) = (ui, new CharacterCard(width, height), new RewardVisual(ui, MathF.Round(height / 2)));
        var scale = height / characterSkinPreview.Height;
        characterSkinPreview.Scale = new(scale);
        characterPreview.Add(card);
        skinAndOwner = new(20, Align.Center) { new Node { characterSkinPreview.AtCenter() }.Sized(characterSkinPreview.Width * scale, height), rewardVisualCharacter };
        thing = new RewardVisual(ui, MathF.Round(width * 0.88f));
        thingAndName = new(20) { thing.Centered(), thingName };
        // A name may be a little wider than the people's cards beside it.
        thingAndName.Width = width + 18;
        Add(characterPreview, skinAndOwner, thingAndName);
    }

    /// <summary>In the player's language, or its key.</summary>
    public static string NameOf(GameUi ui, RewardBase reward) =>
        SkinReward.Parse(reward.RewardId) is { } skin ? $"#skin_{skin.CharacterId}_{skin.SkinId}"
        : ui.PersonOf(reward)?.TextKey(FellowLocalization.Name) ?? ui.WordsOf(reward).Name;

    /// <summary>Of people and looks, the id alone decides what it is.</summary>
    public void InitRewardPreview(RewardBase reward)
    {
        thingAndName.Active = reward.Kind == RewardType.Resource;
        if (thingAndName.Active)
        {
            skinAndOwner.Active = characterPreview.Active = false;
            thing.Init(reward);
            thingName.Text = NameOf(ui, reward);
            return;
        }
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
        rewardVisualCharacter.Init(skin.Owner);
        return true;
    }

    bool InitCharacter(string id)
    {
        if (ui.PersonOf(id) is not { } person)
        {
            LogUtil.LogError(this, "Character not found");
            return false;
        }
        card.Init(person.Config.BaseRarity, person.Type, person.DefaultAssets.PreviewBig, person.TextKey(FellowLocalization.Name));
        characterPreview.SetOnClickAction(() => ui.GoToPerson(person.AsReward));
        return true;
    }
}
