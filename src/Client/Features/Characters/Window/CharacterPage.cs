namespace Velmorin.Client.Features;

/// <summary>What a page may ask of the window around it.</summary>
public interface ICharacterWindow
{
    Character Character { get; }

    Tone Tone { get; }

    CharacterSkinsPageView.ShowData SkinsPageShowData { get; }

    /// <summary>The offer of the recruiting office from which the player came, if any.</summary>
    SummonConfigData? Offer { get; }

    CharacterCommonDataView CommonDataView { get; }

    /// <summary>Brings all that is seen up to date, after a command.</summary>
    void Reinit();
}

/// <summary>One page in the panel of a <see cref="CharacterInfoWindow{TData, TPage}"/>: a column, 750 wide and 802 high.</summary>
/// <param name="tabIcon">A white sign. Without one the page has no tab.</param>
public abstract class CharacterPage(GameUi ui, string title, string tabIcon = "") : Column(16)
{
    /// <summary>For the buttons at a page's foot.</summary>
    public static readonly ButtonSize FootButton = ButtonSize.Large with { Text = 34, Padding = 22, MinWidth = 190 };

    public string Title => title;

    public string TabIcon => tabIcon;

    public virtual string TabText => title;

    /// <summary>Whether the person on show has this page.</summary>
    public virtual bool IsOffered => Character.IsOwned;

    /// <summary>On its tab.</summary>
    public virtual bool HasDot => false;

    protected GameUi Ui => ui;

    protected VelmorinGameProfile Profile => ui.Player.Profile;

    protected ICharacterWindow Window => field ??= FindAbove<ICharacterWindow>()!;

    protected Character Character => Window.Character;

    /// <summary>Fills it from the profile: when it opens and at each refresh while it is open, and only if it <see cref="IsOffered"/>.</summary>
    public abstract void Refresh();

    /// <summary>The window is shown anew.</summary>
    public virtual void Reset()
    {
    }

    /// <summary>The control that a quest's pointer shows, if it is on this page.</summary>
    public virtual Node? GetTransformForTutorialPing(QuestProgressConfigData quest) => null;

    /// <summary>Runs a command that costs something; when it took effect, the sound plays and the window follows.</summary>
    protected bool Buy(IEnumerable<PriceConfig> prices, CommandDataBase command, string sound)
    {
        if (!ui.Buy(prices, command)) return false;
        this.PlaySound(sound);
        Window.Reinit();
        return true;
    }

    /// <summary>Puts parts below each other, for <c>Layout() => Parts(picture, rows, foot)</c>.</summary>
    protected Node Parts(params ReadOnlySpan<Node> parts)
    {
        Add(parts);
        return this;
    }
}
