/*
 * Builds the cards that stand beside a puzzle board, all as wide as CardWidth. The coin card is
 * filled once by Init and then moved by CountTo with totals from its caller. The stamina card
 * keeps itself up to date instead: Follow ties it to the player's changes and to a timer until the
 * given lifetime ends.
 */
namespace Velmorin.Client.Features;

/// <summary>A dark card beside a board, with a heading over its buttons.</summary>
public sealed class PuzzleCard : Column
{
    public const float CardWidth = 400;

    public PuzzleCard(string heading) : base(22)
    {
        this.Padded(new(26, 16, 26, 28)).On(Shapes.DarkBox);
        Width = CardWidth;
        Add(new Label(Texts.TooltipTitle.InMiddle(), heading));
    }
}

/// <summary>What the player has of the event's coins.</summary>
public sealed class CoinCard : Row
{
    readonly Picture resourceIcon = new Picture().Sized(76, 76);
    readonly Label name = new Label(Texts.TooltipTitle).Shrinking();
    readonly CountingLabel resourcesText = new(Texts.Title(44, Colors.White), Amounts.Short);

    public CoinCard() : base(22)
    {
        this.Padded(new(26, 0)).On(Shapes.DarkBox).Sized(PuzzleCard.CardWidth, 112);
        Add(resourceIcon, new Column { name, resourcesText }.Growing());
    }

    public void Init(GameUi ui, string resourceId)
    {
        (resourceIcon.Address, name.Text) = (ui.IconOf(resourceId), $"#{resourceId}");
        // Set, not CountTo, so the starting amount stands there at once instead of running up from
        // 0.
        resourcesText.Set(ui.Player.Count(resourceId));
    }

    /// <returns>What was gained.</returns>
    public ulong CountTo(ulong owned)
    {
        // Takes the new total, not the difference: going from 120 to 150 returns 30 and pops the
        // icon, while a lower total jumps there and returns 0.
        var gain = resourcesText.CountTo(owned);
        if (gain > 0) resourceIcon.Pop();
        return gain;
    }
}

/// <summary>The stamina and when the next comes back; or, with a cost, the stamina against that.</summary>
public sealed class StaminaCard : Row
{
    readonly Picture icon = new Picture().Sized(96, 96);
    readonly Label staminaCount = new Label(Texts.Title(52, Colors.White)).Shrinking();
    readonly Label regeneration = new Label(Texts.Strong(24, Colors.Positive)).Shrinking();
    readonly UIButton plusButton = new() { new TickDisc(64, "plus-bold") };

    public StaminaCard() : base(16)
    {
        this.Padded(new(24, 0, 18, 0)).On(Shapes.DarkBox).Sized(PuzzleCard.CardWidth, 140);
        Add(icon, new Column { staminaCount, regeneration }.Growing(), plusButton.Sized(64, 64));
        // Hidden until OnPlus is set, so a card without an action has no dead button.
        plusButton.Active = false;
    }

    /// <summary>Without it there is no plus.</summary>
    public Action OnPlus
    {
        set
        {
            plusButton.Active = true;
            plusButton.SetOnClickAction(value);
        }
    }

    /// <summary>
    /// The two triggers cover different things: the change event catches spending and gains, the
    /// timer moves the countdown on while nothing changes. Each call adds both again, so call it
    /// once per lifetime, or two Refresh functions write to the same labels.
    /// </summary>
    public void Follow(GameUi ui, string staminaId, Lifetime lifetime, ulong? cost = null)
    {
        icon.Address = ui.IconOf(staminaId);
        ui.Player.OnChanged(lifetime, Refresh);
        lifetime.Every(1, Refresh);

        void Refresh()
        {
            var (player, texts) = (ui.Player, ui.Localization);
            var (owned, limit) = (player.Count(staminaId), cost ?? player.RestoreLimit(staminaId));
            staminaCount.Text = texts.GetTranslation("#tile_merge_stamina", owned.Short(), limit.Short());
            // Comparing with a null cost gives false, so without a cost the colour is never
            // Missing.
            staminaCount.Color = owned < cost ? Colors.Missing : null;
            // Cuts off the fraction and adds one, so 12.4 seconds left reads 13 and the last
            // moment reads 1, not 0.
            var seconds = (int)player.TimeToRestore(staminaId).TotalSeconds + 1;
            regeneration.ShowText(cost is null && owned < limit ? texts.GetTranslation("#recover_val_sec", 1, seconds) : "");
        }
    }
}
