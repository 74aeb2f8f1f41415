namespace Velmorin.Client.Features;

/// <summary>The violet head of a list of chances: the look and the person to win, how likely each is, and when it is certain.</summary>
public sealed class BigPrizesBand : Showcase
{
    static readonly ShapeStyle well = new(20, Colors.Wash(0.45f));

    readonly GameUi ui;
    readonly Label title = new Label(Texts.Shine(44)).Shrinking();
    readonly FaceTile skinIcon = new(150, zoom: 1);
    readonly RewardVisual characterReward;
    readonly Row skinFragments = new(6), characterFragments = new(6);
    readonly Label skinChance = new(Texts.Title(44, Colors.Positive)), characterChance = new(Texts.Title(44, Colors.Positive));
    readonly Label guaranteedLabel = new(Texts.Strong(24, Colors.Cream).InMiddle());
    [Unnamed] readonly Row skinHalf, characterHalf;

    public BigPrizesBand(GameUi ui) : base(Tone.Violet, light: 1100)
    {
        (this.ui, characterReward) = (ui, new RewardVisual(ui));
        (skinHalf, characterHalf) = (Half(skinIcon, skinFragments, skinChance), Half(characterReward, characterFragments, characterChance));
        Add(new Column(16) { title, new Row(44) { skinHalf, characterHalf }.Spreading(Spread.Center), guaranteedLabel }.Padded(new(30, 16, 30, 20)));
    }

    /// <summary>
    /// Each prize is the thing itself, or its fragment: then five of those stand beside it. Whoever is here already brings fragments.
    /// Without either the band goes.
    /// </summary>
    /// <param name="words">What the keys of the guarantees begin with, before "skin_guarantee", "character_guarantee" and "fragments_guarantee".</param>
    public void Show(string titleText, BigRewardChance? skin, BigRewardChance? character, int ticketsUsed, string words)
    {
        (Active, skinHalf.Active, characterHalf.Active) = ((skin ?? character) is not null, skin is not null, character is not null);
        List<string> lines = [];
        if (skin is not null && SkinReward.Parse(WholeOf(skin.Reward).RewardId) is { } look)
        {
            var record = look.Find(ui.Player);
            skinIcon.Init(record?.Grade.ToFellowRarity() ?? FellowRarity.Any, record?.Assets.SkinIcon ?? "");
            Fill(skin, skinFragments, skinChance, "skin_guarantee", "");
        }
        if (character is not null)
        {
            var person = WholeOf(character.Reward);
            var isHere = ui.PersonOf(person) is { IsOwned: true };
            characterReward.Init(isHere ? ui.Player.AsReceived(character.Reward) : person);
            var name = $"#{person.Kind}_id_{person.RewardId}_name";
            Fill(character, characterFragments, characterChance, isHere ? "fragments_guarantee" : "character_guarantee", ui.Localization.GetTranslation(name));
        }
        (title.Text, guaranteedLabel.Text) = (titleText, string.Join('\n', lines));

        void Fill(BigRewardChance prize, Row icons, Label chance, string key, string name)
        {
            (chance.Text, icons.Active) = (prize.Chance.Percent(), IsFragment(prize.Reward));
            icons.Show(Enumerable.Repeat(ui.IconOf(prize.Reward.RewardId), icons.Active ? MicrotransactionEventSlotsServerData.Reels : 0),
                () => new Picture().Sized(60, 60), (icon, address) => icon.Address = address);
            if (prize.GuaranteeRolls > 0) lines.Add(ui.Localization.GetTranslation(words + key, prize.GuaranteeRolls.Digits(), ticketsUsed.Digits(), name));
        }
    }

    static bool IsFragment(RewardBase reward) => WholeOf(reward) != reward;

    static RewardBase WholeOf(RewardBase reward) => ResourcesProvider.WholeOf(reward.RewardId) ?? reward;

    static Row Half(Node prize, Node fragments, Label chance) => new(16)
    {
        prize,
        new Column(8, Align.Center) { fragments, chance }.Padded(new(20, 22)).Spreading(Spread.Center).On(well),
    };
}
