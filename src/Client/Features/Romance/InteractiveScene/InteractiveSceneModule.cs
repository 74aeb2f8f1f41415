namespace Velmorin.Client.Features;

/// <summary>The way to a visit.</summary>
public sealed class InteractiveSceneModule(WindowManager windows)
{
    /// <param name="poseId">Empty for the scene's first.</param>
    public Task Open(string sceneId, string poseId = "")
    {
        if (!string.IsNullOrEmpty(sceneId)) return windows.Show(new InteractiveSceneWindow.ShowData(sceneId, poseId));
        LogUtil.LogError(this, "Open called with null/empty sceneId");
        return Task.CompletedTask;
    }

    public void Close() => windows.Hide<InteractiveSceneWindow>();
}
