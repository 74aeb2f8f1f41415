namespace Velmorin.Client.Ui;

/// <summary>A long text to read: rules and help. <c>windows.Show&lt;BigInfoWindow, string&gt;("#fountain_info")</c></summary>
public sealed partial class BigInfoWindow : UIWindowBase<string>
{
    protected override void OnShowStart()
    {
        info.Text = Data;
        content.View.VerticalPosition = 1;
    }
}
