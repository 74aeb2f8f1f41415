using Velmorin.Client.Shell;
using Velmorin.Client.Ui.Assets;
using Velmorin.Client.Ui.Sound;
using Velmorin.Client.Ui.Theme;
using Velmorin.Engine;
using Velmorin.Engine.Assets;
using Velmorin.Engine.Drawing;
using Velmorin.Engine.Input;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Start;

/// <summary>The harbour at sunset, its tune, and somebody who waves back.</summary>
public sealed class FirstScreen : Node
{
    readonly Picture background = new Picture("title-background") { PreserveAspect = false }.Fill();
    readonly Label title = new Label(Texts.TitleWord, "Velmorin").AtTop(96);
    readonly Shape ribbon = new Shape(new ShapeStyle(new Ribbon(28), Colors.Teal) { TopLine = new(Colors.Lagoon, 5) }).AtTop(352, 600, 68);
    readonly Label tagline = new Label(Texts.RowTitle with { Color = Colors.Cream, LetterSpacing = 2 }, "A harbour to call your own").AtCenter();
    readonly Greeter greeter = new Greeter().AtBottom(-40, 480, 680);

    public static void Show(Game game, PlayerPrefsWrapper prefs)
    {
        game.Fonts = GameFonts.Open(ContentFolder.Find());
        game.Root.Add(new SoundManager(prefs));
        game.Root.Add(new FirstScreen { Name = nameof(FirstScreen) }.Fill());
    }

    protected override Node Layout()
    {
        ribbon.Add(tagline);
        return new Node { background, title, ribbon, greeter }.Fill();
    }

    /// <summary>Breathes and blinks; a tap gets a wave.</summary>
    sealed class Greeter : Node
    {
        readonly AddressableSkeletonDataLoader person = new AddressableSkeletonDataLoader().Fill();

        protected override PointerUse Uses => PointerUse.Click;

        protected override Node Layout() => person;

        protected override void OnStarted() => Game.Start(() => person.LoadWithView("Heroine_SkeletonData", "a:idle"));

        protected override void PointerClicked(PointerEvent e)
        {
            if (person.Target.Data is null) return;
            person.Target.Play("wave");
            person.Target.Queue("idle", loop: true);
        }
    }
}
