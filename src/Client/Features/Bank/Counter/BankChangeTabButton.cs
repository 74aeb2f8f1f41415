namespace Velmorin.Client.Features;

/// <summary>One tab inside a page, in its <see cref="TabTrough"/>.</summary>
public sealed class BankChangeTabButton : Stack
{
    [Unnamed] readonly PillTab tab = new(0, "");

    public BankChangeTabButton() => Add(tab);

    /// <summary>By which a quest finds it.</summary>
    public string NameOrId { get; private set; } = "";

    public void Init(string visualGroup, bool isSelected, string title, bool badgeIsActive, Action select)
    {
        (NameOrId, tab.Text) = (visualGroup, title);
        tab.Init(_ => select(), badgeIsActive);
        tab.ToggleActive(isSelected, instant: !ActiveInTree);
    }
}
