namespace Velmorin.Client.Features;

// The camera is the viewport's pivot and scale. The viewport fills the screen, so the point that it grows around stays in
// its place and no edge comes into view.
partial class DSECharacterDirector
{
    Tween? viewportSequence;

    public async Task PlayPointCamera(DSEPointCameraData data, SkipEffectData skip)
    {
        var (preset, token) = (data.PresetData, SceneEndCt);
        var motion = new Motion(skip.Seconds(preset.Time), (Ease?)data.Ease ?? Ease.InOutCubic, skip.Seconds(data.Delay));
        viewportSequence?.Complete();
        await Game.Frame.Next(token);
        // A movement waits this delay once more, and the scenes are timed for that.
        await Wait(motion.Delay, token);
        if (string.IsNullOrEmpty(data.CharacterName) || string.IsNullOrEmpty(data.InterestPoint))
            await PointViewportToTarget(new(preset.X, preset.Y), preset.Zoom, motion);
        else
            await PointViewportToTarget(data.CharacterName, data.InterestPoint, preset.Zoom, motion);
    }

    public async Task PointViewportToTarget(string characterName, string interestPoint, float zoom, Motion motion)
    {
        var (name, pointName) = (Controller.ReplaceVariables(characterName), Controller.ReplaceVariables(interestPoint));
        if (!CurrentCharacters.TryGetValue(name, out var character))
        {
            LogUtil.LogError(this, $"couldn't find character \"{name}\"");
            return;
        }
        if (Dependencies.Player.Table<DialogueInterestPointDataProvider>().GetInterestPoint(character.VisualName, pointName, out var listed))
            character.TryAddInterestPoint(listed);
        if (character.GetInterestPoint(pointName) is not { } point)
        {
            LogUtil.LogError(this, $"couldn't find interest point \"{pointName}\" in character \"{name}\"");
            return;
        }
        await Game.Frame.Next(SceneEndCt);
        if (!point.IsDestroyed) await PointViewportToTarget(GetNormalizedTargetPositionInView(Viewport, point), zoom, motion);
    }

    /// <param name="target">Shares of the stage, from its lower left.</param>
    public Task PointViewportToTarget(Vector2 target, float zoom, Motion motion)
    {
        var (seconds, ease, delay) = motion.Seconds > 0 ? motion : default;
        viewportSequence?.Complete();
        viewportSequence = this.Play(new TweenSequence()
            .Together(Viewport.PivotTo(target, seconds, ease, delay))
            .Together(Viewport.ScaleTo(zoom, seconds, ease, delay)));
        return viewportSequence.Ended(SceneEndCt);
    }

    /// <summary>A point beyond the view counts as on its nearest edge.</summary>
    public static Vector2 GetNormalizedTargetPositionInView(Node view, Node target)
    {
        var share = view.FromCanvas(target.ToCanvas(Vector2.Zero)) / view.Size;
        return float.IsFinite(share.X) && float.IsFinite(share.Y) ? Vector2.Clamp(share, Vector2.Zero, Vector2.One) : Vector2.Zero;
    }

    void ResetViewport()
    {
        viewportSequence?.Stop();
        (Viewport.Pivot, Viewport.Scale) = (new(0.5f), Vector2.One);
    }
}
