namespace Velmorin.Client.Ui;

/// <summary>A short explanation with a picture.</summary>
public sealed class InfoTooltipWindow : UIWindowBase<InfoTooltipWindow.ShowData>
{
    /// <param name="Image">Address of the picture.</param>
    public sealed record ShowData(string Title, string Description, string Image) : IShows<InfoTooltipWindow>;

    readonly Label title = new(Texts.WindowTitle);
    readonly Label description = new(Texts.DialogText);
    readonly Picture image = new() { Width = 180, Height = 180 };

    protected override Node Layout() => new Dialog(heading: title, width: 760)
    {
        new Showcase { image }.Padded(24),
        description,
    };

    protected override void PrepareForShow() => (title.Text, description.Text, image.Address) = (Data.Title, Data.Description, Data.Image);
}
