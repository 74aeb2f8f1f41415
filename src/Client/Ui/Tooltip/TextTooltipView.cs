namespace Velmorin.Client.Ui;

/// <summary>A title and a few words: <c>tooltips.ShowTooltip&lt;TextTooltipView, TextTooltip&gt;(new(name, what), icon)</c>.</summary>
public sealed class TextTooltipView : TooltipView<TextTooltip>
{
    const float MostWidth = 560;

    readonly Label title = new(Texts.TooltipTitle);
    readonly Label text = new(Texts.TooltipText);

    protected override Node Layout() => new Column(4) { title, text };

    protected override Task InitContent()
    {
        (title.Text, text.Text) = (Data.Title, Data.Text);
        title.Active = Data.Title.Length > 0;
        text.FreeWidth();
        if (text.PreferredSize().X > MostWidth) text.Width = MostWidth;
        return Task.CompletedTask;
    }
}

public sealed record TextTooltip(string Title, string Text);
