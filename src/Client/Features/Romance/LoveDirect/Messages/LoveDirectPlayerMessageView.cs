namespace Velmorin.Client.Features;

/// <summary>The player's turn: the answers to choose from, then the chosen one as a message.</summary>
public sealed class LoveDirectPlayerMessageView(GameUi ui) : Column(0, Align.End)
{
    const int MostChoices = 3;

    readonly Column choices = new(14);
    readonly ChatBubble message = new(isOwn: true) { Active = false };
    Func<int, bool>? onChoiceSelected;
    int selectedChoice;

    protected override Node Layout() => new Column(0, Align.End) { choices, message };

    /// <summary>Ends when an answer is chosen and written.</summary>
    /// <param name="stored">The answer of an earlier visit, from 1; 0 for none.</param>
    /// <param name="accept">False leaves the answers where they are.</param>
    public async Task Init(IReadOnlyList<string> options, int stored, bool instant, PriceConfig? price, Func<int, bool> accept, CancellationToken token)
    {
        (selectedChoice, onChoiceSelected) = (stored, accept);
        if (selectedChoice <= 0)
        {
            foreach (var (index, option) in options.Take(MostChoices).Index())
            {
                var choice = new LoveDirectPlayerMessageChoiceView(ui, index + 1, option, price, SelectChoice);
                choices.Add(choice);
                if (!instant) choice.ContentNode.Arrive(new(60, 0), index * 0.06);
            }
            await Game.Frame.Until(() => selectedChoice > 0, token);
        }
        (choices.Active, message.Active) = (false, true);
        message.Text = options.Take(selectedChoice).LastOrDefault("");
        await message.Reveal(instant, token);
    }

    /// <summary>A second tap in the same frame would pay twice.</summary>
    public void SelectChoice(int number)
    {
        if (selectedChoice <= 0 && onChoiceSelected?.Invoke(number) == true) selectedChoice = number;
    }
}
