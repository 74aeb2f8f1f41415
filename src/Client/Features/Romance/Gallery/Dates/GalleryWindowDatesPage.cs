/*
 * Shows the housemates with their counts and, for the chosen one, the scenes that CharacterEntries
 * builds from the profile. Init fills the left page and then picks somebody; a tap goes through
 * OnCharacterClick to the same SelectCharacter. Playing a scene that has a picture ends in
 * MarkGallerySeen, which refreshes the left page and tells the window to refresh its tabs.
 */
namespace Velmorin.Client.Features;

/// <summary>The housemates on the left; on the right the walks, dates and first meetings of the chosen one.</summary>
public sealed class GalleryWindowDatesPage(GameUi ui, GalleryModule gallery) : GalleryWindowPage(ui)
{
    public sealed class ShowData
    {
        public string? CharacterId;
    }

    readonly GalleryPeople people = new("#label_page_dates", "heart-fill");
    readonly TitleRibbon selectedName = new(width: 640);
    readonly ScrollList scenes = new(new Column(14)) { RowsKeepPlace = true };
    readonly GalleryDateSection roaming = new("footprints", "#gallery_walks");
    readonly GalleryDateSection dates = new("rose", "#label_page_dates");
    readonly GalleryDateSection acquire = new("house-with-garden", "#gallery_at_the_door");
    readonly NobodyChosen nobody = new("rose");
    ShowData data = new();

    public override bool HasNotificationBadge => Badges.HasDatesBadge(Profile);

    protected override Node Layout()
    {
        scenes.Add(roaming, dates, acquire);
        return new Node
        {
            people.At(Left, Top, PageWidth, PageHeight),
            selectedName.At(Right + 30, Top - 16),
            scenes.At(Right, Top + 104, PageWidth + 26, PageHeight - 110),
            nobody.At(Right, Top, PageWidth, PageHeight),
        }.Fill();
    }

    public override void Init(GalleryWindow.ShowData showData)
    {
        // This is the window's own ShowData object, not a copy, so a choice written to CharacterId
        // is found again at the next Init.
        data = showData.DatesPageShowData;
        var members = InitCharacterButtons();
        // InitCharacterButtons puts owned housemates first, so the first one has scenes to show if
        // anybody is owned.
        if (string.IsNullOrEmpty(data.CharacterId)) data.CharacterId = members.FirstOrDefault()?.Who.Id;
        SelectCharacter(data.CharacterId ?? "");
    }

    public override void Unfold()
    {
        people.Unfold();
        UnfoldScenes();
    }

    List<GalleryPerson> InitCharacterButtons()
    {
        var members = Ui.Player.Rules.FamilyModule.GetAllVisibleFamilyMembers(Profile).Select(PersonOf)
            .OrderByDescending(person => person.Who.IsOwned).ThenBy(person => person.Name, StringComparer.OrdinalIgnoreCase).ToList();
        people.Show(members, OnCharacterClick);
        return members;
    }

    GalleryPerson PersonOf(FamilyConfigData config)
    {
        var member = new FamilyCharacter(Ui.Player, config.Id);
        // Scenes are built only for an owned housemate; others count 0/0. With 3 walks, 4 dates of
        // which 2 are locked, and 1 acquire scene, the photo reads 6/8.
        var all = member.IsOwned ? CharacterEntries.Of(Ui, config).All : [];
        return new(member, NameOf(member), all.Count(scene => scene.IsUnlocked), all.Count, Badges.MemberHasBadge(Profile, config));
    }

    void OnCharacterClick(string characterId)
    {
        // Refused before SelectCharacter, which would otherwise replace the open scenes with the
        // NobodyChosen page and drop the selection.
        if (!Profile.HasFamily(characterId))
        {
            Ui.Refuse("#character_card_locked");
            return;
        }
        SelectCharacter(characterId);
        UnfoldScenes();
        this.PlaySound("card_flip");
    }

    void SelectCharacter(string characterId)
    {
        var member = new FamilyCharacter(Ui.Player, characterId);
        (selectedName.Active, scenes.Active, nobody.Active) = (member.IsOwned, member.IsOwned, !member.IsOwned);
        // Button ids are never null, so null clears the mark from all photos.
        people.Select(member.IsOwned ? characterId : null);
        if (!member.IsOwned) return;
        data.CharacterId = characterId;
        selectedName.Text = NameOf(member);
        var entries = CharacterEntries.Of(Ui, member.Config);
        foreach (var (section, replays) in new[] { (roaming, entries.Roaming), (dates, entries.Dates), (acquire, entries.Acquire) })
        {
            // A kind without scenes hides its heading too. Show still runs on the empty list, so
            // that the section doesn't keep the previous housemate's rows.
            section.Active = replays.Count > 0;
            // The dot of a date is its housemate's: the rows show none.
            section.Show(replays, () => new ReplayRow(Ui, gallery),
                (row, replay) => row.Init(replay, hasBadge: false, gallery.OpenGallery, () => MarkGallerySeen(replay.GalleryId!)));
        }
    }

    /// <summary>
    /// ReplayRow calls this only when the replay has a gallery id, which is what allows the
    /// GalleryId! at the call.
    /// </summary>
    void MarkGallerySeen(string galleryId)
    {
        if (GalleryNotificationService.IsGallerySeen(Profile, galleryId)) return;
        // The counts and dots below are read from the profile, so the command has to run before
        // them.
        Ui.Player.Execute(new GalleryMarkDateSeenCommand { GalleryId = galleryId });
        InitCharacterButtons();
        BadgeStateChanged?.Invoke();
    }

    void UnfoldScenes()
    {
        scenes.View.Offset = Vector2.Zero;
        // Rows are counted through all sections, and those of hidden sections are left out so that
        // they make no gap: the first three get 0, 0.03 and 0.06.
        foreach (var (index, row) in scenes.Tree().OfType<ReplayRow>().Where(row => row.ActiveInTree).Index()) row.FadeIn(index * 0.03);
    }
}

/// <summary>A heading with its thing and a line, over the rows of one kind of scenes.</summary>
sealed class GalleryDateSection : Column
{
    public GalleryDateSection(string icon, string title) : base(12) => Add(new Row(12)
    {
        new Picture(icon).Sized(38, 38),
        new Label(Texts.Title(28, Colors.Teal), title),
        new Shape(new(1.5f, Colors.CardEdge)) { Height = 3 }.Growing(),
    });
}
