/*
 * Lists the characters who have visible chats and shows the chats of the chosen one as cards. Init
 * gathers and sorts them and selects a character, and Unfold then plays the entrance. A click in
 * the list goes through SelectCharacter, which refills the right side from shownLoveDirects. A tap
 * on a card opens the chat, leads to what unlocks it or says why it is locked.
 */
namespace Velmorin.Client.Features;

/// <summary>Who writes on the left; on the right the chosen fellow and their chats.</summary>
public sealed partial class GalleryWindowLoveDirectPage(GameUi ui, QuestGoToController goTo) : GalleryWindowPage(ui)
{
    /// <summary>
    /// SelectCharacter writes the choice back into this object, and Init starts from the id it
    /// finds there.
    /// </summary>
    public sealed class ShowData
    {
        public string? CharacterId;
    }

    ShowData data = new();
    /// <summary>
    /// Filled by Init and not before. A lookup gives an empty sequence for an unknown id, so a
    /// character without visible chats just gets no cards.
    /// </summary>
    ILookup<string, LoveDirectData> shownLoveDirects = null!;

    /// <summary>Two quick taps open one chat.</summary>
    bool openAllowed;

    public override bool HasNotificationBadge => Badges.HasLoveDirectBadge(Profile);

    public override void Init(GalleryWindow.ShowData showData)
    {
        (data, openAllowed) = (showData.LoveDirectPageShowData, true);
        shownLoveDirects = Ui.Player.Table<LoveDirectDataProvider>().Directs.Values
            .Where(direct => direct.IsShowUnlocked(Profile, Quests)).ToLookup(direct => direct.CharacterId);
        var constants = Ui.Player.Constants;
        // Null while the condition is not met; then no id equals it and the order rests on
        // ownership and name.
        var first = Ui.Player.IsUnlocked(constants.show_custom_fellow_first_chats_unlock) ? constants.show_custom_fellow_first_chats_id : null;
        var writers = shownLoveDirects.Select(PersonOf)
            .OrderByDescending(person => (person.Who.IsOwned, person.Who.Id == first))
            .ThenBy(person => person.Name, StringComparer.OrdinalIgnoreCase).ToList();
        people.Show(writers, OnCharacterClick);
        // Without a stored choice the top of the list is taken. If there are no writers,
        // SelectCharacter gets "" and is left to show that nobody is chosen.
        if (string.IsNullOrEmpty(data.CharacterId)) data.CharacterId = writers.FirstOrDefault()?.Who.Id;
        SelectCharacter(data.CharacterId ?? "");
    }

    public override void Unfold()
    {
        people.Unfold();
        SlideIn();
    }

    GalleryPerson PersonOf(IGrouping<string, LoveDirectData> directs)
    {
        var fellow = new FellowCharacter(Ui.Player, directs.Key);
        return new(fellow, NameOf(fellow), directs.Count(direct => Badges.IsOpen(Profile, direct)), directs.Count(),
            directs.Any(direct => Badges.DirectHasBadge(Profile, direct)));
    }

    void OnCharacterClick(string characterId)
    {
        // SelectCharacter would clear the right side for a character the player does not have, so
        // such a click is dropped here and the present choice stays.
        if (!Profile.HasFellow(characterId)) return;
        SelectCharacter(characterId);
        SlideIn();
        this.PlaySound("message_typed");
    }

    void SelectCharacter(string characterId)
    {
        chosen.Active = Profile.HasFellow(characterId);
        nobody.Active = !chosen.Active;
        people.Select(chosen.Active ? characterId : null);
        if (!chosen.Active) return;
        // Reached only for an owned character, so an id that fails the test above is not stored
        // here.
        data.CharacterId = characterId;
        var fellow = new FellowCharacter(Ui.Player, characterId);
        portrait.Address = fellow.WornAssets.PreviewBig;
        selectedCharacterName.Text = NameOf(fellow);
        selectedCharacterBio.Text = fellow.TextKey(FellowLocalization.Bio);
        var directs = shownLoveDirects[characterId].OrderBy(direct => direct.DirectId, StringComparer.OrdinalIgnoreCase).ToList();
        directButtons.Show(directs, () => new GalleryLoveDirectButton(), (button, direct) =>
        {
            // With several chats the next one peeps in, so that it is found.
            button.Width = directs.Count == 1 ? PageWidth : PageWidth - 60;
            var isUnlocked = direct.IsUnlocked(Profile, Quests, Ui.Localization, out var reason);
            button.Init(direct.DirectId, isUnlocked ? WonPhotoOf(direct) : null, isUnlocked ? null : reason, () => OnDirectClick(direct));
            button.SetBadgeState(Badges.DirectHasBadge(Profile, direct));
        });
    }

    /// <summary>The chat's first picture, once it is unlocked.</summary>
    string? WonPhotoOf(LoveDirectData direct)
    {
        // Null unless the chat has a step with a known picture, the player has a record of the
        // chat, that step is reached and its completion is recorded. Being at the step is not
        // enough.
        var pictures = Ui.Player.Table<GalleryDataProvider>().Gallery;
        var step = Ui.Player.Table<LoveDirectStepsDataProvider>().StepsOf(direct.DirectId)
            .FirstOrDefault(step => step.StepType == LoveDirectStepType.gallery && pictures.ContainsKey(step.Content));
        if (step is null || Profile.LoveDirect.Find(direct.DirectId) is not { } record) return null;
        return record.CurrentStep >= step.StepId && record.CompletionOf(step.StepId) is not null ? pictures[step.Content].Preview : null;
    }

    void OnDirectClick(LoveDirectData direct)
    {
        if (!openAllowed) return;
        // The condition is tested again at the tap, so the outcome does not rest on what the card
        // showed when it was filled.
        var condition = direct.UnlockNoModulationReplacements;
        if (Ui.Player.IsUnlocked(condition))
        {
            // Stays false until the next Init. The other two outcomes leave it true, so a locked
            // card can be tapped again.
            openAllowed = false;
            Ui.Show(new LoveDirectWindow.ShowData(direct.DirectId));
        }
        else if (condition.GetFirstLocked(Profile, Quests) is { } goal && goTo.RouteOf(goal) is not null)
        {
            goTo.Lead(goal);
        }
        else
        {
            Ui.Refuse(Ui.WhyLocked(condition));
        }
    }

    void SlideIn()
    {
        // Back to the first card, as the strip may still be scrolled from the character before.
        directsView.Offset = Vector2.Zero;
        portraitPlace.Arrive(new(-90, 0));
    }
}
