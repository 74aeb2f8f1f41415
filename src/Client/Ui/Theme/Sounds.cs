namespace Velmorin.Client.Ui;

/// <summary>What the controls sound like.</summary>
public static class Sounds
{
    public const string Click = "UI/Click";
    public const string Tab = "ui_tab";
    public const string Toggle = "ui_toggle";
    public const string Open = "ui_open";
    public const string Close = "ui_close";
}
