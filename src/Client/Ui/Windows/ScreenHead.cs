namespace Velmorin.Client.Ui;

/// <summary>The upper left corner of a screen: the way back, its name over a line, and the question mark that explains it.</summary>
[Unnamed]
public sealed class ScreenHead : Row
{
    public const float Left = 40, Top = 30;

    readonly UIButton closeButton = Buttons.Back();
    readonly Label title = new(Texts.Title(54, Colors.Cream).OverPicture());
    readonly Label subtitle = new(Texts.Body.OverPicture());
    readonly UIButton infoButton = Buttons.Info();
    [Unnamed] readonly Column words;

    /// <param name="closes">False on main screens, which have no way back.</param>
    /// <param name="explains">True when the window has a <see cref="UIWindowBase.ShowWindowInfo"/>.</param>
    public ScreenHead(string title = "", string subtitle = "", bool closes = true, bool explains = false) : base(22)
    {
        // Of one height, so that the arrow doesn't move when a second line comes.
        this.At(Left, Top).Height = 84;
        Add(closeButton, words = new Column { this.title, this.subtitle }, infoButton);
        (Title, Subtitle, closeButton.Active, infoButton.Active) = (title, subtitle, closes, explains);
    }

    public string Title
    {
        set => (title.Text, words.Active) = (value, value.Length > 0);
    }

    public string Subtitle
    {
        set => subtitle.ShowText(value);
    }
}
