namespace Velmorin.Client.Start;

/// <summary>The harbour at sunset, its tune, and somebody who waves back.</summary>
public sealed class FirstScreen : Node
{
    readonly Picture background = new Picture("title-background") { PreserveAspect = false }.Fill();
    readonly Label title = new Label(Texts.TitleWord, "Velmorin").AtTop(91);
    readonly Greeter greeter = new Greeter().AtBottom(-40, 480, 680);

    public static void Show(Game game, PlayerPrefsWrapper prefs)
    {
        game.Fonts = GameFonts.Open(ContentFolder.Find());
        game.Root.Add(new SoundManager(prefs));
        game.Root.Add(new FirstScreen { Name = nameof(FirstScreen) }.Fill());
    }

    protected override Node Layout() => new Node { background, title, Ribbon(), greeter }.Fill();

    static Node Ribbon()
    {
        var star = new ShapeStyle(new Star(), Colors.Gold);
        var band = new ShapeStyle(Form.Rectangle, Colors.Teal) { TopLine = new(Colors.Hex(0x7AD6CE), 5) };
        var tagline = Texts.OnCapsule with { Size = 32, Color = Colors.Cream, LetterSpacing = 2 };
        return new Shape(new ShapeStyle(new Ribbon(30), Colors.DeepSea))
        {
            new Shape(star).At(6, 18, 24, 24),
            new Shape(star).AtTopRight(6, 18, 24, 24),
            new Shape(band) { new Label(tagline, "A harbour to call your own").AtCenter() }.AtTop(-8, 520, 60),
        }.AtTop(360, 600, 60);
    }

    /// <summary>Breathes and blinks; a tap gets a wave.</summary>
    sealed class Greeter : Node
    {
        readonly AddressableSkeletonDataLoader person = new AddressableSkeletonDataLoader().Fill();

        protected override PointerUse Uses => PointerUse.Click;

        protected override Node Layout() => person;

        protected override void OnStarted() => Life.Start(() => person.LoadWithView("Heroine_SkeletonData", "a:idle"));

        protected override void PointerClicked(PointerEvent e)
        {
            if (person.Target.Data is null) return;
            person.Target.Play("wave");
            person.Target.Queue("idle", loop: true);
        }
    }
}
