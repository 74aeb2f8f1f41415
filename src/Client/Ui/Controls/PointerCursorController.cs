namespace Velmorin.Client.Ui;

/// <summary>The pictures of the mouse cursor.</summary>
/// <param name="HotSpot">The pixel that points, in all three.</param>
public sealed record PointerCursorControllerSetting(string Normal, string Hover, string Click, Vector2 HotSpot)
{
    public static readonly PointerCursorControllerSetting Harbour = new("cursor-normal", "cursor-hover", "cursor-click", new(7, 6));
}

/// <summary>Shows another mouse cursor over whatever can be pressed, and while it is pressed. One stands in the main scene.</summary>
public sealed class PointerCursorController(PointerCursorControllerSetting settings) : Node
{
    AssetHandle<Sprite>[] pictures = [];
    bool hovers;
    bool clicks;

    protected override void OnStarted()
    {
        ControlServices.Of(Game).Cursor = this;
        pictures = [.. new[] { settings.Normal, settings.Hover, settings.Click }.Select(Game.Assets.Load<Sprite>)];
        Life.Start(async () =>
        {
            foreach (var picture in pictures) await picture.Wait(Life);
            Apply();
        });
    }

    public void ToggleHover(bool on)
    {
        hovers = on;
        Apply();
    }

    public void ToggleClick(bool on)
    {
        clicks = on;
        Apply();
    }

    protected override void OnDestroyed()
    {
        if (ControlServices.Of(Game).Cursor == this) ControlServices.Of(Game).Cursor = null;
        Game.Host.ShowCursor(null, default);
        foreach (var picture in pictures) picture.Release();
    }

    void Apply()
    {
        if (pictures.Length > 0 && pictures[clicks ? 2 : hovers ? 1 : 0].Result is { } picture) Game.Host.ShowCursor(picture, settings.HotSpot);
    }
}
