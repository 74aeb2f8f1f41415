using Microsoft.Extensions.DependencyInjection;
using Velmorin.Client.Tests.Gallery.Sample;

namespace Velmorin.Client.Tests.Gallery;

public sealed class SampleGallery() : GalleryTest(services => services.AddSingleton(new Garden()))
{
    [Fact]
    public void Garden_window() => Show(() => Windows.Show(new GardenWindow.ShowData("Isaura")));
}
