/*
 * Lays a word over a pill and ties both to the OnState of ActiveStateChanger, so that the pill is
 * at full alpha just when the word is white.
 */
namespace Velmorin.Client.Ui;

/// <summary>A word in a trough of tabs.</summary>
public sealed class PillTab : UITab
{
    [Unnamed] readonly Shape pill = new(new ShapeStyle(Form.Pill, Tone.Sea.Chosen));
    readonly Label word;

    public PillTab(int type, string text) : base(type)
    {
        (Height, word) = (52, new Label(Texts.Tab, text));
        Add(pill.Fill().When(UIStateChanger.OnState, alpha: 1, of: ActiveStateChanger));
        Add(new Stack { word.When(UIStateChanger.OnState, color: Colors.White, of: ActiveStateChanger) }.Padded(new(25, 0)).Fill());
    }

    public string Text
    {
        set => word.Text = value;
    }

    public Tone Tone
    {
        // The style is replaced whole, so the form must be given again; of the tone only Chosen is
        // used.
        set => pill.Style = new ShapeStyle(Form.Pill, value.Chosen);
    }

    /// <summary>Above the word, not on its last letter.</summary>
    protected override NotificationDot NewDot() => new NotificationDot().AtTopRight(-8, -16);
}
