namespace Velmorin.Client.Ui;

partial class BigInfoWindow
{
    readonly Label info = new(Texts.Body) { VerticalAlign = Align.Start };
    readonly ScrollList content = new() { MinHeight = 160, MaxHeight = 638 };

    protected override Node Layout()
    {
        content.Add(info);
        return new Dialog("#info_window_title", width: 1100) { content };
    }
}
