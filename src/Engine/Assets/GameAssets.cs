namespace Velmorin.Engine;

/// <summary>Puts the assets of a game together: its content folder and a reader for each type.</summary>
public static class GameAssets
{
    public static AssetStore Open(ContentFolder content, Background background)
    {
        var catalogue = Catalogue.Parse(content.ReadText("addresses.csv"));
        var assets = new AssetStore(catalogue, background);
        var figures = new FigureReader(content);
        assets.Register(new SpriteReader(content, catalogue, figures).Read, sprite => sprite.Bytes);
        assets.Register(figures.Read, FigureReader.Bytes);
        assets.Register(entry => new FileAsset(entry.Address, content.ReadBytes(entry.Source)), file => file.Bytes.Length);
        assets.Register(entry => SoundClip.Load(entry.Address, content.ReadBytes(entry.Source)), clip => clip.Bytes);
        assets.Register(entry => MovieClip.Load(entry.Address, content.ReadBytes(entry.Source)), clip => clip.Bytes);
        return assets;
    }
}
