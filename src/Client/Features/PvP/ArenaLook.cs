namespace Velmorin.Client.Features;

/// <summary>What the arena's screens share. The player is teal and on the left, the rival coral and on the right.</summary>
static class ArenaLook
{
    public const string Scene = "scene-arena";
    public const string InfluenceIcon = "megaphone-simple-fill";

    /// <summary>Six of them side by side, with what a ring around them needs between, fill a panel of 1240.</summary>
    public const float CardWidth = 172, CardGap = 26;

    static readonly Fill sides = new(Colors.Teal.WithAlpha(175), Colors.CoralOnCream.WithAlpha(150), 90, Colors.Wash(0.1f));
    static readonly SKColor floor = Tone.Sea.Box.To;

    /// <summary>The arena between two crews.</summary>
    public static Backdrop Divided() => new(Scene, blur: 5, wash: sides, vignette: true);

    /// <summary>Darkness along the lower edge, for what stands there.</summary>
    public static Node Floor(float height) => new Shape(new(Form.Rectangle, new Fill(floor.WithAlpha(0), floor))).FillBottom(height);

    /// <summary>Rays that stand still: turning, they would have the people before them drawn anew all the time.</summary>
    public static Node Light(float x, float y, float size) =>
        new Node { new Glow(size * 0.8f), new Picture("reward-rays") { Alpha = 0.5f }.AtCenter(0, 0, size, size) }.At(x, y, 0, 0);

    public static Picture PowerSign(float size) => new Picture("i_fellow_power").Sized(size, size);

    /// <summary>"+7", "0", "-12".</summary>
    public static string Signed(int change) => (change > 0 ? "+" : "") + change.Digits();

    /// <summary>Plays a gesture once, if the figure is there and knows it, and goes back to breathing.</summary>
    public static void ActOut(this Figure figure, string gesture)
    {
        if (!figure.HasAnimation(gesture)) return;
        figure.Play(gesture);
        figure.Queue("idle", loop: true);
    }

    /// <summary>A card at the rarity and in the look that all of that name have.</summary>
    public static void ShowPlain(this FellowPreview card, GameUi ui, FellowConfigData fellow, int level, string power = "") =>
        card.Init(fellow.Id, fellow.BaseRarity, fellow.Assets.PreviewBig, FellowModule.GetFellowLocalization(fellow.Id, FellowLocalization.Name), power,
            ui.Localization.GetTranslation("#fellow_preview_level", level), fellow.Type, onClickAction: null, showBadge: false);
}
