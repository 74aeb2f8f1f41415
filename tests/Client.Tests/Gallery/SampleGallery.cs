/*
 * Draws the garden window, giving it one Garden through the services that it needs.
 */
using Microsoft.Extensions.DependencyInjection;

namespace Velmorin.Client.Tests;

public sealed class SampleGallery() : GalleryTest(services => services.AddSingleton(new Garden()))
{
    [Fact]
    public void Garden_window() => Show(() => Windows.Show(new GardenWindow.ShowData("Isaura")));
}
