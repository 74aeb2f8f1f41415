namespace Velmorin.Client.Features;

/// <summary>The first servers that play an event together; its button names them all.</summary>
public sealed class ServersLine : Row
{
    readonly Label serverNameText = new Label(Texts.Strong(26, Colors.Cream).OverPicture()) { Tags = false }.Shrinking();
    readonly UIButton serversInfoButton = Buttons.Round("info-bold", size: 64);

    public ServersLine() : base(14) => Add(serverNameText.Growing(0.001f), serversInfoButton);

    public void Show(EventRun run, string names)
    {
        serverNameText.Text = names;
        serversInfoButton.SetOnClickAction(run.ShowServers);
    }

    /// <summary>Two names at most.</summary>
    public void ShowBriefly(EventRun run) => Show(run, string.Join(", ", run.Data.Servers.Take(2)) + (run.IsCrossServer ? "..." : ""));
}
