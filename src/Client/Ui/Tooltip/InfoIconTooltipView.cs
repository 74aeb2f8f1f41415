namespace Velmorin.Client.Ui;

/// <param name="IconAddress">May be empty.</param>
public sealed record IconTooltip(string LocalizedName, string LocalizedDescription, string IconAddress);

/// <summary>A picture with its name and a few words.</summary>
public sealed class InfoIconTooltipView : ThingTooltipView<IconTooltip>
{
    readonly Picture icon = new() { Width = 96, Height = 96 };

    protected override Node Layout() => Beside(icon);

    protected override Task InitContent()
    {
        icon.ShowPicture(Data.IconAddress);
        Write((Data.LocalizedName, Data.LocalizedDescription));
        return Task.CompletedTask;
    }
}
