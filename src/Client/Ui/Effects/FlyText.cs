namespace Velmorin.Client.Ui;

/// <summary>
/// Texts that rise and fade after an action: what was gained, why something can't be done. It is a layer of its own just
/// above the windows, so that no text ever takes the focus from them.
/// </summary>
public sealed class FlyText : Node
{
    /// <summary>A text begins a little below its place.</summary>
    const float Below = 0.05f;

    /// <summary>Between a text and the edge of the screen.</summary>
    const float Margin = 16;

    /// <summary>An answer stays a second, and one more for so much of its width.</summary>
    const float ReadInASecond = 450;

    const float AnswerRise = 40;

    static readonly ShapeStyle answerPlate = new(32, Colors.Capsule) { Outline = new(Colors.Cream, 2) };

    readonly ObjectPool<FlyTextView> pool;
    [Unnamed] FlyTextView? answer;
    DateTime lastShown = DateTime.MinValue;

    public FlyText(Pools pools)
    {
        this.Fill();
        BlocksPointer = false;
        pool = pools.GetPool(() => new FlyTextView());
    }

    /// <summary>How far a text rises.</summary>
    public float MoveY { get; init; } = 100;

    public Motion Rise { get; init; } = Motion.FloatingText;

    public Motion Fade { get; init; } = Motion.FloatingTextFade;

    /// <summary>Shows a text, unless another one began just before: a tenth of the rise must lie between them.</summary>
    /// <param name="icon">Address of a picture before the text.</param>
    /// <param name="parent">Rises in the middle of this node; by default in the middle of the screen.</param>
    /// <param name="startOffset">From that middle.</param>
    /// <returns>Null for a text that was not shown.</returns>
    public FlyTextView? Show(string text, string icon = "", Node? parent = null, float? moveY = null, Vector2 startOffset = default,
        Motion? rise = null, Motion? fade = null, SKColor? color = null)
    {
        var (rising, fading) = (rise ?? Rise, fade ?? Fade);
        var now = Game.Clocks.UtcNow;
        if ((now - lastShown).TotalSeconds < rising.Seconds / 10 - 1e-6) return null;
        lastShown = now;

        parent ??= this;
        var way = moveY ?? MoveY;
        var start = startOffset - new Vector2(0, Below * way);
        var view = pool.Get();
        view.SetParent(parent);
        (view.Scale, view.Rotation) = (Vector2.One, -AngleOf(parent));
        view.Show(text, icon, color);
        view.AtCenter(start.X + IntoScreen(view, parent, start), start.Y);

        view.Top = start.Y + way;
        Fly(view, rising, fading);
        return view;
    }

    /// <summary>"+12 Fame". As long as the last text about the same thing can be read there, it grows in place of a second one.</summary>
    public void ShowGain(string name, ulong amount, string icon, Node? parent = null, Vector2 startOffset = default)
    {
        var view = (parent ?? this).Children.OfType<FlyTextView>().FirstOrDefault(other => other.Gained.Name == name);
        amount += view?.Gained.Amount ?? 0;
        var text = $"+{amount.Short()} {name}";
        if (view is null) view = Show(text, icon, parent, startOffset: startOffset, color: ColorPreset.GreenLight);
        else
        {
            view.Show(text, icon, ColorPreset.GreenLight);
            Fly(view, Rise, Fade);
        }
        if (view is not null) view.Gained = (name, amount);
    }

    void Fly(FlyTextView view, Motion rising, Motion fading)
    {
        foreach (var before in view.Flight) before.Stop();
        view.Alpha = 1;
        var faded = view.Play(view.FadeTo(0, fading.Seconds, fading.Ease, fading.Delay));
        var risen = view.Play(view.MoveYTo(view.Top, rising.Seconds, rising.Ease, rising.Delay).OnComplete(() =>
        {
            faded.Stop();
            pool.Release(view);
        }));
        view.Flight = [faded, risen];
    }

    /// <summary>Words to be read, such as the reason of a lock: on a plate, for as long as that takes, and in place of the last ones.</summary>
    public void Answer(string text)
    {
        answer?.DestroyNow();
        var view = answer = new FlyTextView().Padded(new(36, 14)).On(answerPlate);
        Add(view.AtCenter());
        view.Show(text);
        view.Play(view.MoveYTo(AnswerRise, Rise.Seconds, Rise.Ease));
        view.Play(view.FadeTo(0, Fade.Seconds, Fade.Ease, 1 + view.PreferredSize().X / ReadInASecond).OnComplete(() =>
        {
            answer = null;
            view.Destroy();
        }));
    }

    /// <summary>How far a long text must move aside to be whole on the screen.</summary>
    static float IntoScreen(FlyTextView view, Node parent, Vector2 start)
    {
        var scale = MathF.Abs(parent.World.M11);
        if (scale < 0.1f) return 0;
        var middle = parent.ToCanvas(parent.Size / 2 + start).X;
        var half = MathF.Min(view.PreferredSize().X * scale + 2 * Margin, Game.CanvasSize.X) / 2;
        return (Math.Clamp(middle, half, Game.CanvasSize.X - half) - middle) / scale;
    }

    static float AngleOf(Node node) => MathF.Atan2(node.World.M12, node.World.M11) * 180 / MathF.PI;
}
