namespace Velmorin.Client.Ui;

/// <summary>For effects that are a figure's single animation: switches a node off when its figure is through with an animation or begins another one.</summary>
public static class DisableOnAnimationEnd
{
    public static FigureRun Disables(this FigureRun run, Node node)
    {
        node.Life.Start(async () =>
        {
            await run.Over.Wait(node.Life);
            node.Active = false;
        });
        return run;
    }
}
