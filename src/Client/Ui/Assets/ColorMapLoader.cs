namespace Velmorin.Client.Ui;

/// <summary>Brings the picture that says where another one may be dyed into that one's material. Without it nothing is dyed.</summary>
sealed class ColorMapLoader(Material material)
{
    const string TexturePropertyName = "_ColorMap";

    readonly AssetSlot<Sprite> loaded = new();

    public SKImage? Image => material.GetTexture(TexturePropertyName);

    /// <summary>The last one holds until the new one is there. One that can't be loaded is left out: an undyed picture is better than none.</summary>
    public async Task Load(IAssets assets, string address, CancellationToken token)
    {
        if (loaded.Asset?.Name == address)
        {
            loaded.Cancel();
            return;
        }
        try
        {
            await loaded.Load(assets, address, map => material.SetTexture(TexturePropertyName, map.Image), token);
        }
        catch (Exception e)
        {
            Release();
            LogUtil.LogWarning(this, e.Message);
        }
    }

    public void Release()
    {
        material.SetTexture(TexturePropertyName, null);
        loaded.Release();
    }
}
