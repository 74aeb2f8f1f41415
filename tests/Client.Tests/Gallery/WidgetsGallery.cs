/*
 * Builds scenes of reward cards, character cards, chips and flying coins and hands them to the
 * gallery base under the names of the tests. Cards shows one fixed layout, while the other two
 * tests let the host's time run between their pictures, so what a picture holds depends on the
 * steps before it. Card and Person fill a widget through Init before they return it, so no scene
 * gets an empty one. Flights also checks a value, the text of the gold counter after its count.
 */
namespace Velmorin.Client.Tests;

public sealed class WidgetsGallery : GalleryTest
{
    [Fact]
    public void Cards()
    {
        // Fading is a flag of its own: a claimed or locked card gets IsFaded set beside its state.
        var claimed = Card(FellowRarity.SR, "wrapped-gift", "×5");
        claimed.IsFaded = claimed.IsClaimed = true;
        var locked = Card(FellowRarity.SSR, "crystal-ball", "×2");
        locked.IsFaded = locked.IsLocked = true;
        Show(new Column(50, Align.Start)
        {
            new Row(34)
            {
                Card(FellowRarity.N, "tropical-fish", "×25"),
                Card(FellowRarity.R, "energy", "×40"),
                Card(FellowRarity.SR, "scroll", "×12"),
                Card(FellowRarity.SSR, "i_resource_gems", "×300"),
                Card(FellowRarity.UR, "i_isaura_small", "Isaura", isPerson: true, isNew: true),
                Card(FellowRarity.Any, "i_resource_gold", "×1.2M"),
                claimed, locked,
            },
            new Row(34)
            {
                Card(FellowRarity.SSR, "i_resource_gems", "×20", RewardCard.Small),
                Card(FellowRarity.SRp, "scroll", "×3", RewardCard.Small),
                Card(FellowRarity.R, "i_resource_gold", "×90K", RewardCard.Small),
                Card(FellowRarity.URp, "crystal-ball", "×2", RewardCard.Large, isNew: true),
            },
            new Row(34)
            {
                Person(FellowRarity.SR, CoreType.Inspiring, "joren", "Joren", "Lv 32"),
                Person(FellowRarity.SSR, CoreType.Informed, "nerys", "Nerys", "Lv 41"),
                Person(FellowRarity.R, CoreType.Diligent, "tamsin", "Tamsin", "Lv –", isOwned: false),
                Person(FellowRarity.UR, CoreType.Brave, "isaura", "Isaura of the Lighthouse", "Lv 160"),
                new Column(14, Align.Start)
                {
                    new TemperamentChip(CoreType.Diligent), new TemperamentChip(CoreType.Informed), new TemperamentChip(CoreType.Brave),
                    new TemperamentChip(CoreType.Inspiring), new TemperamentChip(CoreType.Unfettered),
                },
            },
        }.At(60, 60));
    }

    [Fact]
    public void Rewards_that_appear()
    {
        // i runs from 0 to 4, so the texts run from ×1 to ×5 and card 0 alone is UR. ToList
        // matters: the row and the loop below must hold the same five cards, and a lazy query
        // would make new ones on each pass.
        var cards = Enumerable.Range(0, 5).Select(i => Card(i == 0 ? FellowRarity.UR : FellowRarity.SR, "wrapped-gift", $"×{i + 1}")).ToList();
        var row = new Row(60) { cards };
        // Added from back to front: the city, the veil, the rays and then the cards.
        Game.Root.Add(new Picture("city-square") { PreserveAspect = false }.Fill());
        Game.Root.Add(new Shape(new(0, Colors.RewardVeil)).Fill());
        Game.Root.Add(new RewardRays());
        Game.Root.Add(row.AtCenter());
        Host.Step();
        // By now a frame has passed with the row in the tree; each card is told its index, 0 to 4.
        for (var i = 0; i < cards.Count; i++) cards[i].Appear(i);
        Keep("Rewards_that_appear", after: 0.2);
        Keep("Rewards_that_have_appeared", after: 2.45);
    }

    [Fact]
    public void Flights()
    {
        var gold = new ResourceCapsule("i_resource_gold") { Amount = "48.2M", OnPlus = () => { } };
        var claim = Buttons.Main("Claim");
        var coins = new FlyingCoins();
        Show(new Node { gold.AtTopRight(80, 60), claim.At(1250, 700), coins }.Fill());
        // Both ends of the flight must already be in the scene, so this comes after Show. The
        // result is waited for further down, before the counter starts.
        var arrived = coins.Fly(claim, gold.IconPlace, "i_resource_gold");
        Service<FlyText>().MoveToFront();
        Service<FlyText>().Show("+12.4K", "i_resource_gold", startOffset: new(0, 260), color: ColorPreset.GreenLight);
        // The first text gets a head start of 0.2 seconds, and the offsets 260 and -420 keep the
        // two apart.
        Host.PassTime(TimeSpan.FromSeconds(0.2));
        Service<FlyText>().Show("Not enough yet: gold", startOffset: new(0, -420), color: ColorPreset.RedLight);
        Keep("Flights", after: 0.5);
        Host.Run(() => arrived);
        gold.CountTo(48_200_000, 51_700_000);
        Keep("Counting_up", after: 0.15);
        Host.StepSeconds(0.6);
        // 51,700,000 is written with one decimal as 51.7M, and the count has ended by now.
        Assert.Equal("51.7M", gold.Amount);
    }

    static RewardCard Card(FellowRarity rarity, string icon, string text, float width = RewardCard.Normal, bool isPerson = false, bool isNew = false)
    {
        var card = new RewardCard(width);
        card.Init(rarity, icon, text, isPerson, isNew);
        return card;
    }

    /// <summary>
    /// The id is wrapped into a picture name, so "joren" asks for "i_joren_big". The locked state
    /// is set after Init, on a card that is already filled.
    /// </summary>
    static CharacterCard Person(FellowRarity rarity, CoreType type, string id, string name, string level, bool isOwned = true)
    {
        var card = new CharacterCard();
        card.Init(rarity, type, $"i_{id}_big", name, level);
        if (!isOwned) card.SetState(CharacterCard.CardState.Locked);
        return card;
    }
}
