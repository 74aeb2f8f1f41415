namespace Velmorin.Client.Features;

/// <summary>A quest's pointer in a collection: it shows a card, and goes on in the window that the next tap on a card opens.</summary>
public sealed class CardPointer(QuestGoToController goTo)
{
    QuestProgressConfigData? waiting;

    /// <summary>Scrolls the card into view.</summary>
    public Node PointAt(Node card, QuestProgressConfigData quest)
    {
        waiting = quest;
        card.FindAbove<UIWindowBase>()!.LayoutNow();
        card.FindAbove<ScrollView>()!.Reveal(card);
        return card;
    }

    public void Forget() => waiting = null;

    /// <param name="showing">Ends when the card's window is there.</param>
    public async Task GoOnIn<TWindow>(Task<TWindow> showing) where TWindow : UIWindowBase
    {
        (var quest, waiting) = (waiting, null);
        var window = await showing;
        if (quest is not null && window.GetGoToPath().ContainsKey(quest.quest_type)) goTo.HandOn<TWindow>(quest);
    }
}
