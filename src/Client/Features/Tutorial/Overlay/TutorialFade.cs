using static Velmorin.Client.Ui.UIStateChanger;

namespace Velmorin.Client.Features;

/// <summary>Darkens the game but for holes, which stay on their targets. It takes no taps: that is the <see cref="InputGate"/>'s job.</summary>
public sealed class TutorialFade : Node, ILateUpdates
{
    /// <summary>Of each shape.</summary>
    const int MostHoles = 8;

    readonly HoleVeil veil = new(Colors.Veil.WithAlpha(140));
    readonly UIStateChanger stateChanger = new();
    readonly OrderedDictionary<string, Hole> holes = [];

    public TutorialFade() => Add(veil.Fill().When(OnState, show: true, alpha: 1, of: stateChanger));

    public int CircleCount => holes.Values.Count(hole => hole.Shape == HoleShape.Circle);

    public int RoundedRectCount => holes.Count - CircleCount;

    /// <summary>Cuts the hole that is named after its position, or cuts it anew; ends when it has faded in.</summary>
    public async Task SetHole(TutorialPosition target, HoleShape holeShape, float alpha = 1, float animationTime = 0,
        CircleParams? circleParams = null, RoundedRectParams? roundedRectParams = null)
    {
        var key = target.ToString();
        var start = holes.GetValueOrDefault(key)?.Alpha ?? 0;
        RemoveHole(key, animationTime);
        if ((holeShape == HoleShape.Circle ? CircleCount : RoundedRectCount) >= MostHoles)
        {
            LogUtil.LogError(this, $"Max {(holeShape == HoleShape.Circle ? "circle" : "rounded rect")} fade amount reached.");
            return;
        }
        holes[key] = new Hole(new(target, Game), holeShape, circleParams ?? CircleParams.Usual, roundedRectParams ?? RoundedRectParams.Usual) { Alpha = start };
        PushToMaterial();
        Switch(true, animationTime);
        await FadeHole(key, alpha, animationTime);
    }

    /// <summary>The hole closes at once; after the last one the darkness goes in that time.</summary>
    public void RemoveHole(string key, float animationTime = 0)
    {
        if (!holes.Remove(key, out var hole)) return;
        hole.Fade?.Stop();
        Switch(holes.Count > 0, animationTime);
        PushToMaterial();
    }

    public Task FadeHole(string key, float to, float duration, Ease ease = Ease.InOutSine, bool unscaled = true)
    {
        if (!holes.TryGetValue(key, out var hole)) return Task.CompletedTask;
        hole.Fade?.Stop();
        if (duration <= 0)
        {
            SetHoleAlpha(key, to);
            return Task.CompletedTask;
        }
        var fade = Tween.Between(hole.Alpha, to, alpha => SetHoleAlpha(key, alpha), duration, ease);
        hole.Fade = this.Play(unscaled ? fade.Unscaled() : fade);
        return fade.Ended(Life);
    }

    public void SetHoleAlpha(string key, float alpha)
    {
        if (!holes.TryGetValue(key, out var hole)) return;
        hole.Alpha = Math.Clamp(alpha, 0, 1);
        PushToMaterial();
    }

    public void ClearHoles()
    {
        foreach (var key in holes.Keys.ToArray()) RemoveHole(key, stateChanger.DefaultTransitionTime);
    }

    public void StopAllTweens()
    {
        foreach (var hole in holes.Values) hole.Fade?.Stop();
    }

    /// <summary>The veil is painted anew only if a number differs.</summary>
    public void PushToMaterial()
    {
        Span<Vector4> circles = stackalloc Vector4[MostHoles], rects = stackalloc Vector4[MostHoles], rectParams = stackalloc Vector4[MostHoles];
        Span<float> circleVis = stackalloc float[MostHoles], rectVis = stackalloc float[MostHoles];
        var (circleCount, rectCount, scale) = (0, 0, Game.PixelScale);
        foreach (var hole in holes.Values)
        {
            var (center, halfSize) = hole.Place();
            var (center01, visibility) = (center / Game.CanvasSize, hole.Target.IsCovered ? 0 : hole.Alpha);
            if (hole.Shape == HoleShape.Circle)
            {
                circles[circleCount] = new(center01, hole.Circle.Radius * scale, hole.Circle.Feather * scale);
                circleVis[circleCount++] = visibility;
            }
            else
            {
                rects[rectCount] = new(center01, halfSize.X * scale, halfSize.Y * scale);
                rectParams[rectCount] = new(hole.RoundedRect.CornerRadius * scale, hole.RoundedRect.Feather * scale, 0, 0);
                rectVis[rectCount++] = visibility;
            }
        }
        var material = veil.Material;
        material.SetNumber("_CircleCount", circleCount);
        material.SetVectors("_Circles", circles);
        material.SetNumbers("_CircleVis", circleVis);
        material.SetNumber("_RectCount", rectCount);
        material.SetVectors("_RectsCW", rects);
        material.SetVectors("_RectParams", rectParams);
        material.SetNumbers("_RectVis", rectVis);
    }

    void ILateUpdates.LateUpdate()
    {
        if (holes.Count == 0) return;
        PushToMaterial();
        // With nothing to look at through it, it would only darken the window that the player works in.
        var isAnyOpen = false;
        foreach (var hole in holes.Values) isAnyOpen |= !hole.Target.IsCovered;
        this.StepAside(!isAnyOpen);
    }

    void Switch(bool on, float seconds) => Life.Start(() => stateChanger.SetState(StateFor(on), seconds, cancelPrevious: true));
}
