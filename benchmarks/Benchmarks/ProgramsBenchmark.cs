namespace Velmorin.Benchmarks;

/// <summary>
/// Which windows make a GPU compile programs while they show already: kinds of drawing that <c>GpuPrograms</c> lacks. Any GPU will do,
/// also an imitated one. Needs a display.
/// </summary>
static class ProgramsBenchmark
{
    public static void Run()
    {
        var (folder, late) = (WindowTour.NewDataFolder(), 0);
        DesktopGame.Play(new Arguments(Output.Gpu, Data: folder.FullName), (host, entry) => host.Game.Root.Life.Start(async () =>
        {
            try
            {
                var tour = new WindowTour(host, entry, Tell);
                await tour.Arrive();
                Console.WriteLine($"  until home: {DesktopHost.GpuPrograms}");
                await tour.Round(isFirst: true);
            }
            finally
            {
                host.Quit();
            }
        }));
        folder.Delete(recursive: true);
        Console.WriteLine($"  in all {DesktopHost.GpuPrograms}, too late {late}");

        void Tell(Visit visit)
        {
            late += visit.Programs;
            if (visit.Programs > 0) Console.WriteLine($"  {visit.Name}: {visit.Programs} too late");
        }
    }
}
