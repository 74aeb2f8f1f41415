namespace Velmorin.Client.Features;

/// <summary>The line down the list that joins the steps of a pass, filled as far as the player has come.</summary>
public sealed class PassRoad : Node
{
    const float Thickness = 22;

    readonly Shape filled = new(new ShapeStyle(Form.Pill, Colors.Progress));
    Tween? growing;

    public PassRoad()
    {
        // It begins half a row above the list, so that a whole number of steps ends at a step's mark.
        this.At(PassStepView.MarkAt - Thickness / 2, -PassStepView.RowHeight / 2, Thickness, 0);
        Add(new Shape(new ShapeStyle(Form.Pill, Colors.Track)).Fill(), filled.At(0, 0, Thickness, 0));
    }

    public float Share
    {
        get;
        set => (field, filled.Height) = (value, value * Height);
    }

    public static float ShareOf(IReadOnlyList<BattlePassStepConfigData> steps, ulong progress)
    {
        var reached = steps.Count(step => step.StepValue <= progress);
        if (reached == steps.Count) return 1;
        var from = reached == 0 ? 0 : steps[reached - 1].StepValue;
        var partial = (float)(progress - from) / (steps[reached].StepValue - from);
        return Math.Clamp((Math.Max(reached, 0.5f) + partial) / steps.Count, 0, 1);
    }

    public void GrowTo(float share, int steps)
    {
        Height = steps * PassStepView.RowHeight;
        growing?.Stop();
        growing = this.Play(Tween.Between(Share, share, now => Share = now, Motion.Progress.Seconds, Motion.Progress.Ease));
    }
}
