/*
 * Picks a language in the window and checks that the setting, the fonts and the reload follow. A
 * counting reload service stands in for the real restart.
 */
namespace Velmorin.Client.Tests;

public sealed class LanguageWindowTests : UiTest
{
    /// <summary>
    /// Static because the base constructor call cannot reach instance fields.
    /// </summary>
    static readonly Reloads reloads = new();

    public LanguageWindowTests() : base(services => services.AddSingleton<IGameReload>(reloads))
    {
    }

    [Fact]
    public void A_choice_starts_the_game_over_in_that_language()
    {
        Host.Run(() => Windows.Show<ChangeLanguageWindow>());
        Host.StepSeconds(1);
        var buttons = Windows.LastOpenedWindow!.Tree().OfType<LanguageSelectionButton>().ToList();
        Assert.Equal(13, buttons.Count);

        // The buttons stand in enum order, so the value serves as index.
        Host.Tap(buttons[(int)SystemLanguage.Polish].Find("button")!);
        Assert.Equal((SystemLanguage.Polish, 1), (Localization.CurrentLanguage, reloads.Count));
        Assert.Equal("pl", Game.Fonts.Language);
        // Choosing the current language again reloads too.
        Host.Tap(buttons[(int)SystemLanguage.Polish].Find("button")!);
        Assert.Equal(2, reloads.Count);
    }

    sealed class Reloads : IGameReload
    {
        public int Count { get; private set; }

        public void ReloadGame() => Count++;
    }
}
