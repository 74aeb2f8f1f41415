using Velmorin.Client.Ui.Theme;
using Velmorin.Engine;
using Velmorin.Engine.Assets;
using Velmorin.Engine.Drawing;
using Velmorin.Engine.Figures;
using Velmorin.Engine.Input;
using Velmorin.Engine.Loop;
using Velmorin.Engine.Scene;
using Velmorin.Engine.Sound;

namespace Velmorin.Client.Start;

/// <summary>The harbour at sunset, its tune, and somebody who waves back.</summary>
public sealed class FirstScreen : Node
{
    readonly Picture background = new Picture("title-background") { PreserveAspect = false }.Fill();
    readonly Label title = new Label(Texts.TitleWord, "Velmorin").AtTop(91);
    readonly Greeter greeter = new Greeter().AtBottom(-40, 480, 680);
    AssetHandle<SoundClip> music;

    public static void Show(Game game)
    {
        game.Fonts = GameFonts.Open(ContentFolder.Find());
        game.Root.Add(new FirstScreen { Name = nameof(FirstScreen) }.Fill());
    }

    protected override Node Layout()
    {
        return new Node { background, title, TaglineRibbon(), greeter }.Fill();
    }

    static Node TaglineRibbon()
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

    protected override void OnStarted() => Game.Start(async () =>
    {
        music = Game.Assets.Load<SoundClip>("bgm_main");
        if (!await music.Wait(Life)) return;
        var source = Game.Host.Sound.CreateSource(SoundGroup.Music);
        (source.Clip, source.Loop, source.Volume) = (music.Result, true, 0.6f);
        source.Play();
    });

    protected override void OnDestroyed() => music.Release();

    /// <summary>Breathes and blinks; a tap gets a wave.</summary>
    sealed class Greeter : Node
    {
        readonly Figure figure = new Figure().Fill();
        AssetHandle<FigureData> data;

        protected override PointerUse Uses => PointerUse.Click;

        protected override Node Layout() => figure;

        protected override void OnStarted() => Game.Start(async () =>
        {
            data = Game.Assets.Load<FigureData>("Heroine_SkeletonData");
            if (!await data.Wait(Life)) return;
            figure.Data = data.Result;
            figure.Play("idle", loop: true);
        });

        protected override void PointerClicked(PointerEvent e)
        {
            if (figure.Data is null) return;
            figure.Play("wave");
            figure.Queue("idle", loop: true);
        }

        protected override void OnDestroyed() => data.Release();
    }
}
