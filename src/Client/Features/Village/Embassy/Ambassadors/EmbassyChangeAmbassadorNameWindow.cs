/*
 * Asks for a name for each ambassador of a group and saves them together. The save button, the
 * closing action and a click beside the dialog all end in SaveNewName, which checks the names
 * before it sends a command for each. Boxes and ambassadors are matched by their order alone, from
 * PrepareForShow through to saving. A name that isn't valid keeps the window open.
 */
namespace Velmorin.Client.Features;

/// <summary>Asks for the names of a new group. The embassy would only ask again, so every way out saves them.</summary>
public sealed class EmbassyChangeAmbassadorNameWindow(GameUi ui) : UIWindowBase<EmbassyChangeAmbassadorNameWindow.ShowData>
{
    public sealed record ShowData(List<AmbassadorServerData> Group) : IShows<EmbassyChangeAmbassadorNameWindow>;

    readonly BuildingShowcase embassy = new(764, 200);
    readonly Column playerNameInputs = new(18) { Width = 600 };
    readonly Label lettersLimits = new(Texts.Small.InMiddle());
    readonly UIButton changeName = Buttons.Main("#label_save", ButtonSize.Normal with { MinWidth = 340 }).AnswersEnter();

    /// <summary>
    /// Passes over inactive boxes, which would otherwise add names that belong to nobody in the
    /// group.
    /// </summary>
    List<TextField> Inputs => [.. playerNameInputs.Children.OfType<UITextField>().Where(box => box.Active).Select(box => box.Input)];

    protected override PointerUse Uses => PointerUse.Click;

    public override void OnClosePress() => SaveNewName();

    protected override Node Layout() => new Dialog("#ambassador_name_title", width: 840, icon: "pencil-simple-fill", closes: false)
    {
        embassy,
        playerNameInputs.Centered(),
        lettersLimits,
        changeName.Centered(),
    };

    protected override void OnCreated() => changeName.SetOnClickAction(SaveNewName);

    protected override void PrepareForShow()
    {
        embassy.Show(new VillageBuilding(ui.Player, VillageBuildingType.Embassy));
        playerNameInputs.Show(Data.Group, () => new UITextField(), (box, ambassador) => NicknameFilter.Prepare(box.Input, ui.Player, ambassador.Name));
        lettersLimits.Text = NicknameFilter.LimitsText(ui);
    }

    /// <summary>
    /// Needs a group of at least one: without a box the index throws.
    /// </summary>
    protected override void OnFocus() => Inputs[0].Focus();

    protected override void OnUnfocus() => Inputs.ForEach(input => input.Unfocus());

    protected override void PointerClicked(PointerEvent e)
    {
        // Clicks count only once the window is at rest, and those inside the panel are left to its
        // controls.
        if (IsAtRest && !Find<Dialog>()!.Panel.Contains(e.Position)) SaveNewName();
    }

    void SaveNewName()
    {
        var names = Inputs.ConvertAll(input => input.Text);
        // Checks the names before the first command goes out, so one bad name of two means that
        // neither is saved.
        if (!names.TrueForAll(name => VillageCommandProcessor.AmbassadorNameIsValid(ui.Player.Constants, name)))
        {
            ui.Inform(lettersLimits.Text);
            return;
        }

        // Zip pairs by position, the first box with the first ambassador. Names the player left
        // alone are sent too.
        foreach (var (ambassador, name) in Data.Group.Zip(names)) ui.Player.Execute(new ChangeAmbassadorNameCommand { Id = ambassador.Id, NewName = name });
        HideWindow();
    }
}
