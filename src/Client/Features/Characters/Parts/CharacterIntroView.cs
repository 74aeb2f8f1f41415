/*
 * Stages the arrival of a new person. Introduce fills in texts and rarity, sets the dark starting
 * state and starts Reveal, which lights the scene after a short wait, fades the parts in and sets
 * the figure moving once it has loaded. The Lifetime bounds all of it: its end releases the figure
 * and stops the tween. Layout places the parts around StandsAt and other fixed coordinates.
 */
namespace Velmorin.Client.Features;

/// <summary>The whole screen for somebody who has just come: a dark shape, a flash, and there they are, with their story.</summary>
public sealed class CharacterIntroView(string heading, string buttonText, Tone tone) : Node
{
    const double DarkSeconds = 0.4;
    const float StandsAt = 560;

    /// <summary>Larger than in the window about them: it is their moment.</summary>
    static readonly Vector2 figureSize = CharacterCommonDataView.FigureSize * 1.08f;

    readonly AddressableSkeletonDataLoader animation = new();
    readonly Glow flash = new(1300, Colors.White);
    readonly Confetti confetti = new(28, hearts: tone == Tone.Rose);
    readonly RarityCorner corner = new();
    readonly Picture star = new();
    readonly RarityTag rarity = new(RarityTag.Large);
    readonly Label name = new Label(Texts.Shine(104) with { Align = TextAlign.Left }).Shrinking();
    readonly Label title = new Label(Texts.Strong(30, Colors.Cream).OverPicture()).Shrinking();
    readonly CharacterBioView bioView = new(tone);
    readonly UIButton closeButton = Buttons.Main(buttonText, ButtonSize.Wide).HidesWindow().AnswersEnter();
    readonly Row nameRow = new(26) { Spread = Spread.Center };
    readonly Stack card = new Stack().Padded(34).On(Shapes.Window);

    /// <param name="showing">When it ends, the figure is given back.</param>
    public void Introduce(Character character, Lifetime showing)
    {
        // Taken at zero stars, so the tag, corner, star and sound show the rarity somebody starts
        // with, whatever stars they have now.
        var baseRarity = character.StarsAt(0).Rarity;
        (rarity.Rarity, corner.Rarity, star.Address) = (baseRarity, baseRarity, StellaStarRow.StarOf(baseRarity));
        (name.Text, title.Text) = (character.TextKey(FellowLocalization.Name), character.TextKey(FellowLocalization.Title));
        bioView.Init(character);

        (animation.Target.Tint, confetti.Active) = (Colors.Ink, false);
        // Reveal fades the name, card and button up from these zeros; the flash alone jumps to 1
        // and fades back.
        flash.Alpha = nameRow.Alpha = card.Alpha = closeButton.Alpha = 0;
        // Registered before the load begins, so the figure is given back even if the screen ends
        // while it is loading.
        showing.OnEnd(animation.Release);
        showing.Start(() => Reveal(character.DefaultAssets.AnimationBig, baseRarity, showing));
    }

    async Task Reveal(string figure, FellowRarity baseRarity, Lifetime showing)
    {
        // The load is started before the wait and awaited after it, so the two overlap: a load of
        // 0.3 seconds adds nothing to the 0.4 of darkness, while one of 1 second lets the scene
        // light up first.
        var loading = animation.Load(figure, showing);
        await showing.Delay(DarkSeconds);
        (animation.Target.Tint, confetti.Active, flash.Alpha) = (Colors.White, true, 1);
        this.PlaySound(Sounds.Reward(baseRarity));
        // The flash lasts 0.35 seconds, so the name and the card begin to appear while it fades,
        // and the button begins as it ends.
        var entrance = this.Play(new TweenSequence()
            .Insert(0, flash.FadeTo(0, 0.35))
            .Insert(0.05, nameRow.FadeTo(1, Motion.Change.Seconds))
            .Insert(0.2, card.FadeTo(1, Motion.Change.Seconds))
            .Insert(0.35, closeButton.FadeTo(1, Motion.Change.Seconds)));
        showing.OnEnd(entrance.Stop);
        _ = nameRow.Pop(1.08f);
        // Without a figure only its animations are skipped; the texts and the close button are
        // already on their way in.
        if (!await loading) return;
        animation.Target.Play("break");
        animation.Target.Queue("idle", loop: true);
    }

    protected override Node Layout()
    {
        this.Fill();
        nameRow.Add(rarity, new Column { name, title });
        card.Add(bioView);
        var night = tone == Tone.Rose ? tone.Box.To : Colors.RewardVeil;
        Add(new RewardRays { Aside = StandsAt - 960, Above = 140, StandsStill = true, Light = RayLight.Cream, Night = night });
        Add(confetti.At(60, 0, 940, 1080));
        Add(new Sparkle(242, 292, 76), new Sparkle(832, 222, 56), new Sparkle(878, 620, 42), new Sparkle(208, 678, 44), new Sparkle(716, 92, 36));
        // Half the width is taken off so that the figure is centred on StandsAt, where the flash
        // also has its anchor.
        Add(animation.At(StandsAt - figureSize.X / 2, -76, figureSize.X, figureSize.Y), new Node { flash }.At(StandsAt, 440, 0, 0));
        Add(new Shape(Shapes.Dusk(night)).FillBottom(300), corner, star.At(24, 20, 96, 96));
        Add(new TitleRibbon(heading, tone == Tone.Rose ? TitleRibbon.Coral : TitleRibbon.Violet, 820).At(1020, 37));
        return new Column(24) { nameRow, card, closeButton.Centered() }.Spreading(Spread.Center).At(1040, 172, 780, 880);
    }
}
