namespace Velmorin.Client.Ui.Windows;

/// <summary>Asks the player to wait. Whoever shows it hides it again; it goes with the last of them.</summary>
public sealed class LoadingWindow : UIWindowBase;
