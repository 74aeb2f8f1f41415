/*
 * Builds the window's tree from Pages: a tab for each page that has an icon, and a panel in which
 * the pages lie on top of one another. Layout has to fill tabs before OnCreated wires them and
 * ShowFrame marks the open one. Whatever fades away for the hidden page hangs under controls;
 * showUiButton stays outside it, so that it can bring the rest back.
 */
namespace Velmorin.Client.Features;

partial class CharacterInfoWindow<TData, TPage>
{
    const float PanelLeft = 956, PanelTop = 52, PanelWidth = 826, PanelHeight = 984, PageWidth = 750, PageHeight = 802;

    /// <summary>More tabs than these are lower, and stand closer.</summary>
    const int MostLargeTabs = 6;

    readonly OrderedDictionary<TPage, UITab> tabs = [];
    readonly Label heading = new(Texts.WindowTitle);
    readonly UIButton closeButton = Buttons.Back();
    readonly UIButton closePageButton = Buttons.Close();
    readonly UIButton previousButton = Buttons.Round("caret-left-bold");
    readonly UIButton nextButton = Buttons.Round("caret-right-bold");
    readonly UIButton showBioButton = Buttons.Round("identification-card-fill", "#character_about");
    readonly UIButton hideUiButton = Buttons.Round("eye-slash-fill", "#character_hide");
    readonly UIButton showUiButton = Buttons.Round("eye-fill");
    readonly Column sideBar = new();
    [Unnamed] readonly Node controls = new Node().Fill();
    [Unnamed] Panel panel = null!;
    FadeableUI controlsFade = null!;

    protected override Node Layout()
    {
        var withTab = Pages.Where(page => page.Value.TabIcon.Length > 0).ToList();
        // Seven tabs at 100 with gaps of 12 take 772; at the large size they would take 976,
        // nearly the panel's whole 984.
        var isCrowded = withTab.Count > MostLargeTabs;
        foreach (var (type, page) in withTab)
        {
            sideBar.Add(tabs[type] = Tabs.Right(0, page.TabIcon, page.TabText, Tone).Sized(Tabs.RightWidth, isCrowded ? 100 : 124).Named($"{type}"));
        }
        sideBar.Gap = isCrowded ? 12 : 18;
        // The pages share one area, so each starts inactive until Open activates the one asked
        // for.
        foreach (var page in Pages.Values) page.Active = false;
        panel = new Panel(heading: heading, width: PanelWidth, height: PanelHeight, tone: Tone, cross: closePageButton)
        {
            new Node { Pages.Values.Select(page => page.Fill()) }.Sized(PageWidth, PageHeight),
        };

        controls.Add(closeButton, previousButton.At(40, 620), nextButton.At(832, 620));
        controls.Add(showBioButton.At(832, 52), hideUiButton.At(832, 184));
        controls.Add(sideBar.At(PanelLeft + PanelWidth, isCrowded ? 128 : 146), panel);
        controlsFade = new(controls);
        return new FullScreen { CommonDataView, controls, showUiButton.AtTopRight(40, 34) };
    }
}
