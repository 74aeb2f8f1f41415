namespace Velmorin.Client.Ui;

/// <summary>The overlay that ends a game which can't go on; its button starts the game anew.</summary>
public interface INetworkErrorWindow
{
    void ShowNetworkError();
}
