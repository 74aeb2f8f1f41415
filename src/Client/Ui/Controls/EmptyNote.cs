namespace Velmorin.Client.Ui;

/// <summary>Where a list has nothing to show, Ballast sleeps over a line that says so.</summary>
public sealed class EmptyNote : Column
{
    readonly Label line;

    /// <param name="onPicture">Also on dark ground: the words stand in a capsule.</param>
    public EmptyNote(string text = "#label_empty", bool onPicture = false) : base(14, Align.Center)
    {
        (Width, BlocksPointer) = (560, false);
        line = new Label(Texts.DialogText with { Color = onPicture ? Colors.Cream : Colors.MutedInk }, text);
        Add(new SleepingCat().Sized(260, 156));
        Add(onPicture ? new Stack { line }.Padded(new(34, 12)).On(Shapes.Capsule with { Form = new Rounded(32) }) : line);
    }

    public string Text
    {
        set => line.Text = value;
    }
}
