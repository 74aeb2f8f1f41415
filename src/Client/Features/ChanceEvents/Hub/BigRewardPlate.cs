namespace Velmorin.Client.Features;

/// <summary>Names the big reward of an event below its figure: a person with the rarity they can reach, or a look.</summary>
public sealed class BigRewardPlate : Stack
{
    /// <summary>Where the tag stands in its sentence.</summary>
    const string RarityMark = "<sprite name=\"%rarity%\">";

    readonly GameUi ui;
    readonly SkinRewardView skinRewardView;
    readonly Row containerFellowFamily;
    readonly Label titleBigReward = new(Texts.Strong(24, Colors.LightGold));
    readonly Label nameBigReward = new Label(Texts.Title(54, Colors.Cream)).Shrinking();
    readonly Label beforeRarity = new(Texts.Strong(26, Colors.Cream)), afterRarity = new(Texts.Strong(26, Colors.Cream));
    readonly RarityTag rarityTag = new();
    readonly UIButton bigRewardButton = Buttons.Round("magnifying-glass-bold", size: 64);

    /// <param name="beside">Stands on a person's plate, to the right.</param>
    public BigRewardPlate(GameUi ui, Node? beside = null)
    {
        (this.ui, skinRewardView) = (ui, new(ui) { MinWidth = 556 });
        var reach = new Row(10) { beforeRarity, rarityTag, afterRarity };
        containerFellowFamily = new Row(26) { new Column { titleBigReward, nameBigReward, reach }.Growing(), bigRewardButton }
            .Padded(new(30, 14, 26, 18)).On(Shapes.DarkBox);
        if (beside is not null) containerFellowFamily.Add(beside);
        Add(skinRewardView, containerFellowFamily);
    }

    public void Init(RewardBase reward)
    {
        skinRewardView.Active = SkinReward.Parse(reward.RewardId) is not null;
        var person = ui.PersonOf(reward);
        containerFellowFamily.Active = person is not null;
        if (skinRewardView.Active) skinRewardView.Init(reward.RewardId);
        if (person is null) return;
        (titleBigReward.Text, nameBigReward.Text) = ($"#{person.Kind}_single", person.TextKey(FellowLocalization.Name));
        var words = ui.Localization.GetTranslation("#microtrans_event_small_reward_description_barrel_2").Split(RarityMark, StringSplitOptions.TrimEntries);
        beforeRarity.ShowText(words[0]);
        afterRarity.ShowText(words.ElementAtOrDefault(1) ?? "");
        rarityTag.Rarity = person.Config.MaxRarity;
        bigRewardButton.SetOnClickAction(() => ui.GoToPerson(reward, atStars: true));
    }
}
