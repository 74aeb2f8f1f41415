using System.Numerics;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>Tweens of what every node has. They are made here and started with <see cref="Play"/>, alone or in a sequence.</summary>
public static class NodeTweens
{
    /// <summary>Starts a tween that ends without a word when the node is destroyed.</summary>
    public static T Play<T>(this Node node, T tween) where T : Tween
    {
        tween.Owner ??= node;
        return node.Game.Tweens.Play(tween);
    }

    /// <summary>Plays a tween and waits for it. Cancelling stops both.</summary>
    public static async Task PlayWhile(this Node node, CancellationToken token, Tween tween)
    {
        try
        {
            await node.Play(tween).Ended(token);
        }
        finally
        {
            tween.Stop();
        }
    }

    /// <summary>Lets the tween live with a node: once that is destroyed, it ends without any callback.</summary>
    public static T For<T>(this T tween, Node node) where T : Tween
    {
        tween.Owner = node;
        return tween;
    }

    public static ValueTween FadeTo(this Node node, float alpha, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        Tween.To(() => node.Alpha, v => node.Alpha = v, alpha, seconds, ease, delay).For(node);

    public static ValueTween MoveTo(this Node node, Vector2 position, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        Tween.To(() => node.Position, v => node.Position = v, position, seconds, ease, delay).For(node);

    public static ValueTween MoveXTo(this Node node, float x, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        Tween.To(() => node.Position.X, v => node.Position = node.Position with { X = v }, x, seconds, ease, delay).For(node);

    public static ValueTween MoveYTo(this Node node, float y, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        Tween.To(() => node.Position.Y, v => node.Position = node.Position with { Y = v }, y, seconds, ease, delay).For(node);

    public static ValueTween ScaleTo(this Node node, Vector2 scale, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        Tween.To(() => node.Scale, v => node.Scale = v, scale, seconds, ease, delay).For(node);

    public static ValueTween ScaleTo(this Node node, float scale, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        node.ScaleTo(new Vector2(scale), seconds, ease, delay);

    /// <summary>Turns through all degrees between the two angles, also more than once around.</summary>
    public static ValueTween RotateTo(this Node node, float degrees, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        Tween.To(() => node.Rotation, v => node.Rotation = v, degrees, seconds, ease, delay).For(node);

    public static ValueTween ResizeTo(this Node node, Vector2 sizeOffset, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        Tween.To(() => node.SizeOffset, v => node.SizeOffset = v, sizeOffset, seconds, ease, delay).For(node);

    public static ValueTween PivotTo(this Node node, Vector2 pivot, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        Tween.To(() => node.Pivot, v => node.Pivot = v, pivot, seconds, ease, delay).For(node);

    public static ValueTween AnchorMinTo(this Node node, Vector2 anchor, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        Tween.To(() => node.AnchorMin, v => node.AnchorMin = v, anchor, seconds, ease, delay).For(node);

    public static ValueTween AnchorMaxTo(this Node node, Vector2 anchor, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        Tween.To(() => node.AnchorMax, v => node.AnchorMax = v, anchor, seconds, ease, delay).For(node);

    public static ValueTween FillTo(this Picture picture, float amount, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        Tween.To(() => picture.FillAmount, v => picture.FillAmount = v, amount, seconds, ease, delay).For(picture);

    public static ValueTween ColorTo(this Label label, SKColor color, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        Tween.To(() => label.Color ?? label.Style.Color, v => label.Color = v, color, seconds, ease, delay).For(label);

    /// <summary>Types the text from its first character up to a number of them.</summary>
    public static ValueTween TypeTo(this Label label, int characters, double seconds, Ease ease = Ease.Linear, double delay = 0) =>
        Tween.Between(0, characters, v => label.VisibleCharacters = (int)MathF.Round(v), seconds, ease, delay).For(label);

    public static ValueTween ShakePosition(this Node node, Vector2 strength, double seconds, double frequency = 10, double delay = 0) =>
        Tween.Shake(() => node.Position, v => node.Position = v, strength, seconds, frequency, delay).For(node);

    public static ValueTween ShakeRotation(this Node node, float degrees, double seconds, double frequency = 10, double delay = 0) =>
        Tween.Shake(() => new(node.Rotation, 0), v => node.Rotation = v.X, new(degrees, 0), seconds, frequency, delay).For(node);
}
