namespace Velmorin.Client.Ui;

/// <summary>What somebody says, at the foot of a scene, with the name plate on the side of the speaker.</summary>
public sealed class SpeechPanel : Node
{
    const float PanelWidth = 1260;
    const float Padding = 62;
    const float PlateHeight = 76;

    /// <summary>How far name plate and tail stand above the panel.</summary>
    const float PlateAbove = 40;
    const double LettersEachSecond = 45;

    static readonly ShapeStyle panel = new(44, Colors.Panel)
    {
        Outline = new(Colors.White, 4),
        Edge = new(Colors.PaperEdge, 8),
        Shadow = new(Colors.Shade(0.42f), 50, 20),
    };

    static readonly ShapeStyle plate = new(22, Shapes.Second.Fill) { Outline = new(Colors.White, 4), Edge = new(Colors.DeepSea, 6) };

    readonly Label speaker = new(Texts.Speaker with { Edge = new(Colors.DeepSea, 3) });
    readonly Label role = new(new(Texts.ExtraBold, 24, 32) { Color = Colors.Hex(0xD8F5F0) });
    readonly Label text = new(Texts.Dialogue) { VerticalAlign = Align.Start };
    readonly Picture nextMark = new("caret-double-down-bold") { Tint = Colors.CoralOnCream };
    readonly Row namePlate = new(16) { Height = PlateHeight, Padding = new(40, 0, 38, 4) };
    readonly Picture tail = new();
    Tween? typing;
    Tween? nodding;

    public SpeechPanel()
    {
        this.AtTop(756, PanelWidth, 250);
        Add(new Shape(panel) { TakesPointer = true }.Fill());
        Add(tail);
        Add(text.Fill(new Padding(Padding, Padding, Padding, 30)));
        Add(nextMark.AtBottomRight(40, 30, 40, 40));
        namePlate.Add(speaker);
        namePlate.Add(role);
        Add(namePlate.On(plate));
    }

    /// <summary>Types the text; ends when all of it is there.</summary>
    /// <param name="name">Empty for the narrator: then there is neither plate nor tail.</param>
    /// <param name="who">What the speaker is: "Map scholar".</param>
    /// <param name="onRight">The speaker stands on the right.</param>
    public Tween Say(string name, string who, string says, bool onRight = false)
    {
        typing?.Stop();
        (speaker.Text, role.Text, text.Text) = (name, who, says);
        role.Active = who.Length > 0;
        namePlate.Active = tail.Active = name.Length > 0;
        PlaceName(onRight);
        nextMark.Active = false;
        text.VisibleCharacters = 0;
        text.LayoutNow();
        var letters = text.CharacterCount;
        return typing = this.Play(text.TypeTo(letters, letters / LettersEachSecond).OnComplete(ShowNextMark));
    }

    /// <summary>Shows the whole text at once.</summary>
    /// <returns>False when it was all there: the tap means "go on".</returns>
    public bool Finish()
    {
        if (typing is not { IsRunning: true }) return false;
        typing.Complete();
        return true;
    }

    void PlaceName(bool onRight)
    {
        namePlate.LayoutNow();
        var beside = 56 + namePlate.PreferredSize().X + 6;
        tail.Address = onRight ? "speech-tail-right" : "speech-tail-left";
        if (onRight)
        {
            namePlate.AtTopRight(56, -PlateAbove);
            tail.AtTopRight(beside, -52, 112, 56);
        }
        else
        {
            namePlate.At(56, -PlateAbove);
            tail.At(beside, -52, 112, 56);
        }
    }

    void ShowNextMark()
    {
        nextMark.Active = true;
        nodding?.Stop();
        nodding = this.Play(Tween.Between(30, 22, y => nextMark.Position = new(-40, y), 0.6, Ease.InOutSine).Repeat(backAndForth: true));
    }

    protected override void OnDisabled()
    {
        typing?.Stop();
        nodding?.Stop();
    }
}
