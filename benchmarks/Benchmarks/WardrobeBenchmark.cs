namespace Velmorin.Benchmarks;

/// <summary>A colour slider is dragged with the heroine before the mirror, and she is visited in the garden: no frame above 16 ms.</summary>
static class WardrobeBenchmark
{
    const string Mirror = "CharacterCustomizationWindow/customizationView/";

    public static void Run() => FrameTimes.Report(Play);

    static IEnumerable<(string, double[])> Play(ConfigService sheets)
    {
        using var game = new HeadlessGame(sheets);
        var (windows, input) = (game.Get<WindowManager>(), game.Host.Game.Input);
        game.Frames(90, () => windows.Show(new CharacterCustomizationWindow.ShowData(Heroine.CharacterName, Heroine.Skeleton), hideOtherWindows: true));
        game.Frames(30, Button(Mirror + "customColorButtonG").Click);

        var slider = game.Host.Find(Mirror + "sliders/popupG/hueSlider");
        input.PointerPressed(slider.ToCanvas(new(24, 32)));
        yield return ("a colour slider is dragged", [.. Enumerable.Range(0, 120).SelectMany(DragTo)]);
        input.PointerReleased(input.MousePosition);

        game.Frames(90, () => windows.Show(new InteractiveSceneWindow.ShowData("garden"), hideOtherWindows: true));
        yield return ("a dial opens in the garden", game.Frames(30, Button("InteractiveSceneWindow/actionsDial/openButton").Click));
        game.Frames(10, Button("InteractiveSceneWindow/actionsDial/stand_highfive").Click);
        yield return ("a high five", game.Frames(120, Button("InteractiveSceneWindow/characterClickButton").Click));

        UIButton Button(string path) => (UIButton)game.Host.Find(path);

        double[] DragTo(int step)
        {
            input.PointerMoved(slider.ToCanvas(new(24 + step * 3, 32)));
            return game.Frames(1);
        }
    }
}
