namespace Velmorin.Client.Features;

/// <summary>What a tutorial's actions have put in place and not taken back, so that its end can.</summary>
sealed class TutorialLeftovers(string tutorialId, TutorialDependencies dependencies)
{
    readonly List<string> fades = [];
    readonly List<ScreenRect01> areas = [];
    readonly List<string> paths = [];
    readonly List<string> inputActions = [];
    bool blocksScrolling;

    public void BeforeExecute(TutorialAction action)
    {
        switch (action)
        {
            case TutorialActionAddFade fade:
                fades.Add(fade.Target.ToString());
                break;
            case TutorialActionAddInputBlock block:
                areas.AddRange(block.ScreenAreas);
                paths.AddRange(block.RectTransformPaths);
                inputActions.AddRange(block.InputActions);
                break;
            case TutorialActionRemoveInputBlock block:
                Forget(block);
                break;
            case TutorialActionAddMainScrollBlock:
                blocksScrolling = true;
                break;
        }
    }

    public void BeforeDispose(TutorialAction action, bool isCanceled)
    {
        if (action is TutorialActionAddFade fade && (fade.HideAfter || isCanceled)) fades.Remove(fade.Target.ToString());
        if (action is TutorialActionAddInputBlock block && (block.RemoveAfter || isCanceled)) Forget(block);
    }

    /// <summary>A tutorial that finishes may hand blocked keys and a locked map on to the next. One that breaks off leaves nothing.</summary>
    public void Release(GraphEnd end)
    {
        var (view, isBrokenOff) = (dependencies.TutorialView, end != GraphEnd.Finished);
        dependencies.GameProfileProvider.RemoveSendCommandBlocker(tutorialId);
        new TutorialActionRemoveInputBlock { ScreenAreas = areas, RectTransformPaths = paths, InputActions = isBrokenOff ? inputActions : [] }
            .RemoveFrom(view.InputGate);
        foreach (var key in fades) view.Fade.RemoveHole(key);
        view.Ping.CloseIfShownBy(tutorialId);
        view.TextBubble.CloseIfShownBy(tutorialId);
        if (isBrokenOff && blocksScrolling)
            dependencies.Scope.WhileActive.Start(token => new TutorialActionRemoveMainScrollBlock().Execute(tutorialId, dependencies, token));
    }

    void Forget(TutorialInputBlock block)
    {
        foreach (var area in block.ScreenAreas) areas.Remove(area);
        foreach (var path in block.RectTransformPaths) paths.Remove(path);
        foreach (var name in block.InputActions) inputActions.Remove(name);
    }
}
