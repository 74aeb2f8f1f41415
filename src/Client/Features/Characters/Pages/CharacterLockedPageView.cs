/*
 * Joins the story and the skills of somebody who isn't owned yet on one page, with two tabs to
 * switch between them. Layout creates the bio view and the tab group, so it must run before
 * OnCreated, Reset and Refresh, which use both without a null check. A subclass supplies the
 * skills node and fills it in RefreshSkills, which Refresh calls last.
 */
namespace Velmorin.Client.Features;

/// <summary>The one page about somebody who isn't met yet: their story, what they would bring, and where to meet them.</summary>
public abstract class CharacterLockedPageView(GameUi ui) : CharacterPage(ui, "#fellow_preview_locked")
{
    public enum Page { Info, Skills }

    readonly UITab infoButton = Tabs.InPanel((int)Page.Info, "#character_about");
    readonly UITab skillsButton = Tabs.InPanel((int)Page.Skills, "#label_page_skills");
    readonly UIButton sourceButton = Buttons.Quiet("#character_where_to_meet", FootButton);
    readonly CharacterBuyButton buyButton = new(ui);
    readonly PageRows rows = new();
    CharacterBioView bioView = null!;
    TabGroup halves = null!;

    public override bool IsOffered => !Character.IsOwned;

    /// <summary>The second half, which scrolls with the page.</summary>
    protected abstract Node SkillsView { get; }

    protected abstract void RefreshSkills();

    public override void Reset() => halves.Select((int)Page.Info, instant: true);

    public override void Refresh()
    {
        bioView.Init(Character);
        buyButton.Init(Character, Window.Offer);
        RefreshSkills();
    }

    protected override void OnCreated()
    {
        sourceButton.SetOnClickAction(() => Ui.Tell("#unlock_info_" + Character.Id));
        halves.Init(half =>
        {
            (bioView.Active, SkillsView.Active) = (half == (int)Page.Info, half == (int)Page.Skills);
            // Both halves share one scroll position, so the new half would otherwise open wherever
            // the old one was left.
            rows.ScrollToTop();
            // A change of half while the page is outside the tree stays silent.
            if (ActiveInTree) this.PlaySound("page_turn");
        });
    }

    protected override Node Layout()
    {
        rows.Add(bioView = new(Window.Tone), SkillsView);
        return Parts(Tabs.Trough(halves = new(infoButton, skillsButton), Window.Tone).Centered(), rows, new Row(22) { sourceButton.Growing(), buyButton.Growing() });
    }
}
