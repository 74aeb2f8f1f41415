using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>One line that the player can type into. It draws the text and its caret; whoever uses it draws the box around.</summary>
public class TextField : Node, ITextTarget, IUpdates
{
    const double Blink = 0.5;

    readonly Label label;
    readonly Label placeholder;
    SKColor caretColor;
    string text = "";
    string composed = "";
    int caret;
    /// <summary>The other end of the selection.</summary>
    int anchor;
    bool caretShown;
    double blinkStart;

    /// <param name="hint">Shown while there is no text.</param>
    public TextField(TextStyle style, string hint = "", SKColor? hintColor = null)
    {
        placeholder = new Label(style, hint) { Color = hintColor };
        MiddleLeft(placeholder);
        label = new Label(style) { Tags = false, Name = "label" };
        caretColor = style.Color;
        Clip = true;
        MiddleLeft(label);
    }

    /// <summary>Characters that fit; 0: any number.</summary>
    public int MaxLength { get; set; }

    /// <summary>Takes the text, the place and the character that comes in there; gives what to put in, or '\0' for nothing.</summary>
    public Func<string, int, char, char>? Filter { get; set; }

    /// <summary>Setting it tells nobody; <see cref="Changed"/> is for what the player types.</summary>
    public string Text
    {
        get => text;
        set
        {
            text = value;
            composed = "";
            caret = anchor = text.Length;
            Refresh();
        }
    }

    public bool IsFocused { get; private set; }

    public event Action<string>? Changed;

    public event Action<bool>? FocusChanged;

    /// <summary>Typed letters come here from now on.</summary>
    public void Focus() => Game.Input.TextTarget = this;

    public void Unfocus()
    {
        if (IsFocused) Game.Input.TextTarget = null;
    }

    protected override bool HasContentSize => true;

    protected override Vector2 MeasureContent(float maxWidth) => new(maxWidth < float.PositiveInfinity ? maxWidth : 0, LineHeight);

    protected internal override PointerUse Uses => PointerUse.Press | PointerUse.Click | PointerUse.Drag;

    protected internal override void PointerPressed(PointerEvent e) => TakePress(e);

    protected internal override void Dragged(PointerEvent e) => TakeDrag(e);

    /// <summary>Also for whoever draws a box around the field: a press on that means the text. The second one chooses a word, the third all.</summary>
    public void TakePress(PointerEvent e)
    {
        Focus();
        caret = anchor = IndexAt(e.Position);
        if (e.Clicks == 2) (anchor, caret) = WordAt(caret);
        else if (e.Clicks > 2) (anchor, caret) = (0, text.Length);
        Refresh();
    }

    /// <inheritdoc cref="TakePress"/>
    public void TakeDrag(PointerEvent e)
    {
        caret = IndexAt(e.Position);
        Refresh();
    }

    protected override void OnDisabled() => Unfocus();

    void ITextTarget.TextFocusChanged(bool focused)
    {
        IsFocused = focused;
        composed = "";
        anchor = caret;
        Refresh();
        FocusChanged?.Invoke(focused);
    }

    void ITextTarget.TextTyped(string typed)
    {
        composed = "";
        Insert(typed);
    }

    void ITextTarget.TextComposed(string letters)
    {
        composed = letters;
        Refresh();
    }

    bool ITextTarget.KeyPressed(Key key, bool control, bool shift)
    {
        if (key is Key.Control or Key.Shift or Key.Alt) return false;
        // The input method uses the keys for its own letters.
        if (composed.Length > 0) return true;
        switch (key)
        {
            case Key.Escape: Unfocus(); break;
            // A line ends with whatever the game does for this key.
            case Key.Enter: return false;
            case Key.Left: Go(control ? NextWord(-1) : HasSelection && !shift ? SelectionStart : Step(-1), shift); break;
            case Key.Right: Go(control ? NextWord(1) : HasSelection && !shift ? SelectionEnd : Step(1), shift); break;
            case Key.Home: Go(0, shift); break;
            case Key.End: Go(text.Length, shift); break;
            case Key.Backspace: Delete(control ? NextWord(-1) : Step(-1)); break;
            case Key.Delete: Delete(control ? NextWord(1) : Step(1)); break;
            case Key.A when control: (anchor, caret) = (0, text.Length); Refresh(); break;
            case Key.C when control: Copy(); break;
            case Key.X when control && HasSelection: Copy(); Delete(caret); break;
            case Key.V when control: Insert(Game.Host.Clipboard); break;
        }
        return true;
    }

    (Vector2 Position, Vector2 Size) ITextTarget.Caret
    {
        get
        {
            var at = ToCanvas(new Vector2(CaretX(caret + composed.Length) + label.Position.X, 0));
            return (at, new(2, Size.Y));
        }
    }

    void IUpdates.Update()
    {
        var shown = IsFocused && (Game.Clocks.Real - blinkStart) % (2 * Blink) < Blink;
        Look(ref caretShown, shown);
    }

    protected override SKRect DrawnArea => SKRect.Inflate(OwnArea, 0, LineHeight);

    protected override void Draw(Canvas canvas)
    {
        if (!IsFocused || !HasSelection) return;
        var (left, right) = (CaretX(SelectionStart) + label.Position.X, CaretX(SelectionEnd) + label.Position.X);
        canvas.Skia.DrawRect(SKRect.Create(left, 0, right - left, Size.Y), canvas.Solid(caretColor.WithAlpha(50)));
    }

    protected override bool DrawsOver => caretShown;

    protected override void DrawOver(Canvas canvas)
    {
        var x = CaretX(caret + composed.Length) + label.Position.X;
        canvas.Skia.DrawRect(SKRect.Create(Math.Min(x, Size.X - 3), (Size.Y - LineHeight) / 2 + 3, 3, LineHeight - 6), canvas.Solid(caretColor));
    }

    void MiddleLeft(Label child)
    {
        child.AnchorMin = child.AnchorMax = child.Pivot = new(0, 0.5f);
        Add(child);
    }

    bool HasSelection => caret != anchor;

    int SelectionStart => Math.Min(caret, anchor);

    int SelectionEnd => Math.Max(caret, anchor);

    float LineHeight => label.Style.LineHeight > 0 ? label.Style.LineHeight : label.Style.Size * 1.3f;

    /// <summary>One character on, also where two code units make one.</summary>
    int Step(int by)
    {
        var to = Math.Clamp(caret + by, 0, text.Length);
        return to > 0 && to < text.Length && char.IsLowSurrogate(text[to]) ? to + by : to;
    }

    /// <summary>Past what separates the words, and then to the far end of the next one.</summary>
    int NextWord(int by)
    {
        var to = caret;
        while (IsInside(to, by) && !IsOfWord(to, by)) to += by;
        while (IsInside(to, by) && IsOfWord(to, by)) to += by;
        return to;
    }

    /// <summary>The word, or the run of spaces and signs, that holds this place.</summary>
    (int Start, int End) WordAt(int index)
    {
        if (text.Length == 0) return (0, 0);
        var isWord = IsOfWord(Math.Min(index, text.Length - 1), 1);
        var (start, end) = (index, index);
        while (IsInside(start, -1) && IsOfWord(start, -1) == isWord) start--;
        while (IsInside(end, 1) && IsOfWord(end, 1) == isWord) end++;
        return (start, end);
    }

    bool IsInside(int place, int by) => by < 0 ? place > 0 : place < text.Length;

    /// <summary>Whether the character on that side of a place belongs to a word. Signs of two code units do.</summary>
    bool IsOfWord(int place, int by) => text[by < 0 ? place - 1 : place] is var letter
        && (char.IsLetterOrDigit(letter) || char.IsSurrogate(letter) || letter is '_' or '\'' or '’' || char.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark);

    void Go(int to, bool select)
    {
        caret = to;
        if (!select) anchor = to;
        Refresh();
    }

    void Copy()
    {
        if (HasSelection) Game.Host.Clipboard = text[SelectionStart..SelectionEnd];
    }

    /// <summary>Deletes the selection, or else everything up to there.</summary>
    void Delete(int to)
    {
        if (!HasSelection) anchor = to;
        if (!HasSelection) return;
        text = text.Remove(SelectionStart, SelectionEnd - SelectionStart);
        caret = anchor = SelectionStart;
        TellChange();
    }

    void Insert(string typed)
    {
        var (before, selected) = (text, (caret, anchor));
        if (HasSelection) text = text.Remove(SelectionStart, SelectionEnd - SelectionStart);
        var start = caret = anchor = SelectionStart;
        foreach (var character in typed)
        {
            // Two code units can make one character: half of it is none.
            if (MaxLength > 0 && text.Length + (char.IsHighSurrogate(character) ? 2 : 1) > MaxLength) break;
            var kept = char.IsControl(character) ? '\0' : Filter?.Invoke(text, caret, character) ?? character;
            if (kept == '\0') continue;
            text = text.Insert(caret, kept.ToString());
            anchor = ++caret;
        }
        // What the filter refuses, or an empty clipboard, takes nothing away.
        if (caret == start) (text, (caret, anchor)) = (before, selected);
        if (text != before) TellChange();
        else Refresh();
    }

    void TellChange()
    {
        Refresh();
        Changed?.Invoke(text);
    }

    int IndexAt(Vector2 canvasPoint)
    {
        var x = FromCanvas(canvasPoint).X - label.Position.X;
        return text.Length == 0 ? 0 : Math.Clamp(label.LaidOut().IndexNear(new SKPoint(x, 0)), 0, text.Length);
    }

    float CaretX(int index) => label.Text.Length == 0 ? 0 : label.LaidOut().PositionOf(index).X;

    void Refresh()
    {
        label.Text = text.Insert(caret, composed);
        placeholder.Active = label.Text.Length == 0;
        // Before its first layout the field has no width, and would push all of its text out of sight.
        if (!IsInScene || Size.X <= 0) return;
        blinkStart = Game.Clocks.Real;
        // A long text moves so that the caret stays in sight.
        var x = CaretX(caret + composed.Length);
        var left = label.Position.X;
        if (x + left > Size.X - 4) left = Size.X - 4 - x;
        if (x + left < 0) left = -x;
        label.Position = new(Math.Min(0, left), 0);
        Invalidate();
    }
}
