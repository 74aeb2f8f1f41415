/*
 * Draws the window for changing the language, with a reload service that does nothing when it is
 * called.
 */
namespace Velmorin.Client.Tests;

public sealed class LocalizationGallery() : GalleryTest(services => services.AddSingleton<IGameReload>(new Reloads()))
{
    [Fact]
    public void Change_language() => Show(() => Windows.Show<ChangeLanguageWindow>());

    sealed class Reloads : IGameReload
    {
        public void ReloadGame()
        {
        }
    }
}
