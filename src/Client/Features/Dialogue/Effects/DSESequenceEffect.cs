namespace Velmorin.Client.Features;

/// <summary>An effect that takes one value through a list of steps: the fade, the blur, the eyelids.</summary>
public abstract class DSESequenceEffect : DSEBaseEffect
{
    protected Tween? Sequence { get; private set; }

    public override void ForceFinish() => Sequence?.Complete();

    public override void ResetEffect() => Sequence?.Stop();

    /// <summary>Runs the steps one after the other, in place of what ran before.</summary>
    protected Task Run(IEnumerable<Tween> steps)
    {
        Sequence?.Stop();
        var sequence = new TweenSequence();
        foreach (var step in steps) sequence.Chain(step);
        Sequence = this.Play(sequence);
        return sequence.Ended(SceneEndCt);
    }

    /// <summary>A step without a duration doesn't wait for its turn: it is where the others start from.</summary>
    protected Task RunTimed(IEnumerable<Tween> steps)
    {
        var all = steps.ToLookup(step => step.Length > 0);
        return Run([.. all[false], .. all[true]]);
    }

    /// <summary>Reads "#rgb", "#rgba", "#rrggbb", "#rrggbbaa" or the name of a colour; logs what is none of them.</summary>
    protected SKColor? ReadColor(string text, [System.Runtime.CompilerServices.CallerMemberName] string operation = "")
    {
        if (text is ['#', .. var digits] && digits.Length is 3 or 4 or 6 or 8)
        {
            // The library expects the opacity first.
            var opacity = digits.Length % 3 == 0 ? 0 : digits.Length / 4;
            if (SKColor.TryParse(digits[^opacity..] + digits[..^opacity], out var color)) return color;
        }
        else if (System.Drawing.Color.FromName(text) is { IsKnownColor: true } named)
        {
            return new SKColor(named.R, named.G, named.B, named.A);
        }
        LogUtil.LogError(this, "Failed to parse color " + text, memberName: operation);
        return null;
    }
}
