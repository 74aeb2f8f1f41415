namespace Velmorin.Engine;

/// <summary>Puts the assets of a game together: its content folder and a reader for each type.</summary>
public static class GameAssets
{
    /// <param name="seldomDrawn">For tests: a picture is decoded only when it is drawn, and so everything can stay loaded.</param>
    public static AssetStore Open(ContentFolder content, Background background, bool seldomDrawn = false)
    {
        var catalogue = Catalogue.Parse(content.ReadText("addresses.csv"));
        var assets = seldomDrawn ? new AssetStore(catalogue, background) { KeptBytes = 1 << 30 } : new AssetStore(catalogue, background);
        var figures = new FigureReader(content);
        assets.Register(new SpriteReader(content, catalogue, figures) { DecodesAtOnce = !seldomDrawn }.Read, sprite => sprite.Bytes);
        assets.Register(figures.Read, _ => FigureReader.Bytes);
        assets.Register(entry => new FileAsset(entry.Address, content.ReadBytes(entry.Source)), file => file.Bytes.Length);
        assets.Register(entry => SoundClip.Load(entry.Address, content.PathOf(entry.Source)), clip => clip.Bytes);
        assets.Register(entry => MovieClip.Load(entry.Address, content.ReadBytes(entry.Source)), clip => clip.Bytes);
        return assets;
    }
}
