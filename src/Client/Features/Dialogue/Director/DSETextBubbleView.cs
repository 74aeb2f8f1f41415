namespace Velmorin.Client.Features;

/// <summary>
/// The words at the foot of a scene: on paper with the name plate on the speaker's side, or on a dark band for the narrator
/// and for voices from outside.
/// </summary>
public sealed class DSETextBubbleView : Node
{
    const float PlateHeight = 76, PlateAbove = 40, PlateInset = 56, TailInset = 290;

    static readonly ShapeStyle paper = new(44, Colors.Panel)
    {
        Outline = new(Colors.White, 4),
        Edge = new(Colors.PaperEdge, 8),
        Shadow = new(Colors.Shade(0.42f), 24, 14),
    };

    static readonly ShapeStyle band = new(36, new Fill(Colors.Hex(0x14485A, 0.94f), Colors.Hex(0x0B2E3C, 0.94f))) { Outline = new(Colors.Cream, 3) };
    static readonly ShapeStyle plate = new(22, Shapes.Second.Fill) { Outline = new(Colors.White, 4), Edge = new(Colors.DeepSea, 6) };
    static readonly TextStyle centred = Texts.Dialogue with { Align = TextAlign.Center };

    readonly UIStateChanger shown = new();
    readonly UIStateChanger placement = new();
    readonly Dictionary<DSETextBubblePreset, Words> words = [];
    readonly List<Picture> nextMarks = [];
    Tween? typing;
    Tween? nodding;

    public DSETextBubbleView() => this.Fill();

    public DSETextBubblePreset Placement { get; private set; }

    public bool IsOn => shown.CurrentState == UIStateChanger.OnState;

    public bool IsTyping => typing is { IsRunning: true };

    /// <summary>The label of the latest line.</summary>
    public Label Message => words[Placement].Message;

    /// <summary>The name on the plate; empty when there is none.</summary>
    public string Speaker => words[Placement].Speaker.Text;

    /// <summary>The caret that nods while a tap would go on.</summary>
    public bool ShowsNextMark
    {
        get => nodding is { IsRunning: true };
        set
        {
            if (value == ShowsNextMark) return;
            nodding?.Stop();
            foreach (var mark in nextMarks) mark.Active = value;
            if (value) nodding = this.Play(Tween.Between(30, 20, MoveNextMarks, 0.6, Ease.InOutSine).Repeat(backAndForth: true));
        }
    }

    protected override Node Layout()
    {
        var onPaper = Ground(paper, Colors.CoralOnCream,
            DSETextBubblePreset.Default, DSETextBubblePreset.Center, DSETextBubblePreset.Left, DSETextBubblePreset.Right);
        var onBand = Ground(band, Colors.LightGold, DSETextBubblePreset.Scene);
        return new Node { onPaper.AtTop(816, 1260, 220), onBand.AtTop(872, 1420, 170) }.Fill()
            .When(UIStateChanger.OnState, show: true, alpha: 1, of: shown);
    }

    /// <summary>One panel for several placements, so that it doesn't flicker when only the speaker changes.</summary>
    Shape Ground(ShapeStyle style, SKColor markColor, params DSETextBubblePreset[] presets)
    {
        var mark = new Picture("caret-double-down-bold") { Tint = markColor, Active = false }.AtBottomRight(34, 30, 40, 40);
        nextMarks.Add(mark);
        var ground = new Shape(style) { mark };
        foreach (var preset in presets)
        {
            ground.When(preset.ToString(), show: true, alpha: 1, of: placement);
            ground.Add(words[preset] = new Words(preset).Fill().When(preset.ToString(), show: true, alpha: 1, of: placement));
        }
        return ground;
    }

    protected override void OnDisabled()
    {
        ForceFinishTyping();
        ShowsNextMark = false;
    }

    /// <summary>The parts fade over; a bubble that isn't seen is there at once.</summary>
    public void Place(DSETextBubblePreset preset)
    {
        if (preset == Placement) return;
        Placement = preset;
        words[preset].Set("", "");
        placement.Go(preset.ToString(), instant: !IsOn);
    }

    public void Toggle(bool on, bool instant = false)
    {
        if (!on) ForceFinishTyping();
        if (on != IsOn || instant) shown.Go(UIStateChanger.StateFor(on), instant);
    }

    /// <summary>Ends when all of the line stands there, or another one has taken its place.</summary>
    public Task SetMessage(string name, string message, TextBubbleTypingSettings settings, bool needFastForward)
    {
        typing?.Stop();
        // A plate may fade out, but the line before must not show through the new one.
        foreach (var other in words.Values) other.Message.Text = "";
        words[Placement].Set(name, message);
        var seconds = needFastForward ? 0 : message.Length / settings.SymbolsPerSecond;
        typing = this.Play(Message.TypeTo(Message.CharacterCount, seconds, settings.Ease));
        return typing.Ended();
    }

    public void ForceFinishTyping() => typing?.Complete();

    void MoveNextMarks(float up)
    {
        foreach (var mark in nextMarks) mark.Position = mark.Position with { Y = MathF.Round(up) };
    }

    /// <summary>Name plate, tail and text of one placement.</summary>
    sealed class Words : Node
    {
        readonly DSETextBubblePreset preset;
        readonly Stack namePlate = new() { Height = PlateHeight, Padding = new(40, 0, 40, 4) };
        readonly Picture tail = new();

        public Words(DSETextBubblePreset preset)
        {
            this.preset = preset;
            Message = preset switch
            {
                DSETextBubblePreset.Scene => new Label(centred with { Color = Colors.Cream }).Fill(new Padding(90, 10)),
                DSETextBubblePreset.Left or DSETextBubblePreset.Right => new Label(Texts.Dialogue).Fill(new Padding(62, 42, 82, 28)),
                _ => new Label(centred).Fill(new Padding(78, 42, 78, 28)),
            };
            namePlate.Add(Speaker);
            Add(tail, Message, namePlate.On(plate));
        }

        public Label Speaker { get; } = new(Texts.Speaker with { Edge = new(Colors.DeepSea, 3) }) { Tags = false };

        public Label Message { get; }

        public void Set(string name, string message)
        {
            (Speaker.Text, namePlate.Active) = (name, name.Length > 0);
            // On the low band the text makes room for the plate.
            if (preset == DSETextBubblePreset.Scene) Message.Fill(new Padding(90, namePlate.Active ? 40 : 10, 90, 10));
            (Message.Text, Message.Fit) = (message, TextFit.Wrap);
            if (Message.PreferredHeight > Message.Size.Y) Message.Fit = TextFit.Shrink;

            var beside = Math.Max(TailInset, PlateInset + namePlate.PreferredSize().X + 6);
            switch (preset)
            {
                case DSETextBubblePreset.Left:
                    namePlate.At(PlateInset, -PlateAbove);
                    tail.At(beside, -52, 112, 56).Address = "speech-tail-left";
                    break;
                case DSETextBubblePreset.Right:
                    namePlate.AtTopRight(PlateInset, -PlateAbove);
                    tail.AtTopRight(beside, -52, 112, 56).Address = "speech-tail-right";
                    break;
                default:
                    namePlate.AtTop(-PlateAbove);
                    break;
            }
        }
    }
}
