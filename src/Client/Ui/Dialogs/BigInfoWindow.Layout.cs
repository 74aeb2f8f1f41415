namespace Velmorin.Client.Ui;

partial class BigInfoWindow
{
    readonly Label info = new(Texts.Body) { VerticalAlign = Align.Start };
    readonly ScrollList content = new() { MinHeight = 160, MaxHeight = 638 };

    protected override Node Layout()
    {
        content.Add(info);
        return new Dialog("#label_rules", width: 1100, icon: "light-bulb") { content };
    }
}
