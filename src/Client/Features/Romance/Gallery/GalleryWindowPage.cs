namespace Velmorin.Client.Features;

/// <summary>What one tab shows on both pages of the album. It lies over the whole screen, and is filled anew at each focus.</summary>
public abstract class GalleryWindowPage(GameUi ui) : Node
{
    protected const float Left = 146, Right = 976, Top = 174, PageWidth = 700, PageHeight = 810;

    /// <summary>Set by the window; a page calls it when it has put a dot out.</summary>
    public Action? BadgeStateChanged { get; set; }

    public virtual bool HasNotificationBadge => false;

    protected GameUi Ui => ui;

    protected VelmorinGameProfile Profile => ui.Player.Profile;

    protected QuestProgressController Quests => ui.Player.Rules.QuestProgressController;

    protected GalleryNotificationService Badges => field ??= new(ui.Player.Rules);

    public abstract void Init(GalleryWindow.ShowData showData);

    /// <summary>The page was turned to: its lists begin at their top, and things come one after the other.</summary>
    public abstract void Unfold();

    protected string NameOf(Character person) => ui.Localization.GetTranslation(person.TextKey(FellowLocalization.Name));
}
