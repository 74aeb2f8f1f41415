namespace Velmorin.Client.Features;

/// <summary>
/// A date from the press to its end: the rules say beforehand what it brings, the commands run, and then come its scene, its result
/// and the friends whom it has brought to the embassy. Whoever asks has seen to it that it can be paid.
/// </summary>
public sealed class FamilyDates(GameUi ui, FamilyModule family, DialogueModule dialogues, KeptScenes keptScenes, ScopeNode scope)
{
    VelmorinGameProfile Profile => ui.Player.Profile;

    /// <summary>Ends when the result is shown.</summary>
    /// <param name="familyId">A random date finds its own partner.</param>
    public Task GoOnOne(FamilyDateCommand.DateType type, string familyId = "") =>
        Go(family.GetDateResult(Profile, familyId, type) is { } outcome ? [outcome] : [], new FamilyDateCommand { Id = familyId, Type = type },
            date => type != FamilyDateCommand.DateType.Random && family.GenericRepeatDateDialogueIds(Profile).Length == 0
                ? PlayFirstTime(date)
                : PlayAgain(date));

    /// <summary>Random dates, of which only those that are new play their scenes.</summary>
    public Task GoOnSeveral(ulong count) =>
        Go(family.GetMultiDateResults(Profile, count), new FamilyMultiDateCommand { Count = count }, _ => Task.CompletedTask);

    /// <summary>The gallery's page of dates: everybody's, or those with one housemate.</summary>
    public void ShowMemories(string? familyId = null) =>
        ui.Show(new GalleryWindow.ShowData { Page = GalleryWindowPageType.Dates, DatesPageShowData = { CharacterId = familyId } });

    async Task Go(List<FamilyDateCommand.DateResult> outcomes, CommandDataBase command, Func<Outing, Task> repeat)
    {
        if (outcomes.Count == 0)
        {
            ui.Refuse("#date_nobody_has_time");
            return;
        }
        var dates = Describe(outcomes);
        // One that is refused moves the player's luck on all the same.
        if (!ui.Player.Execute(command) || TimesHad(outcomes[0]) == dates[0].TimesBefore) return;
        keptScenes.Keep(dates.Where(date => date.TimesBefore == 0).Select(date => date.Config.DialogueIds));
        scope.PlaySound("heart");
        var hasGuests = false;
        foreach (var date in dates.Where(date => date.Outcome.AmbassadorCount > 0)) hasGuests |= ui.Player.Execute(AmbassadorsOf(date));

        foreach (var date in dates) await (date.TimesBefore == 0 ? PlayFirstTime(date) : repeat(date));
        await ui.Windows.Show(new FamilyDateResultWindow.ShowData(dates.ConvertAll(date => ResultOf(date, isAlone: dates.Count == 1))), onHideStart: () =>
        {
            if (hasGuests) scope.Life.Start(() => ui.Windows.Show<ReceivingAmbassadorWindow>());
        });
    }

    /// <summary>Before the command runs, which counts them.</summary>
    List<Outing> Describe(List<FamilyDateCommand.DateResult> outcomes) => [.. outcomes.Select((outcome, index) =>
    {
        var partner = new FamilyCharacter(ui.Player, outcome.FamilyId);
        var today = outcomes.Take(index).Count(earlier => earlier.FamilyId == outcome.FamilyId && earlier.DateId == outcome.DateId);
        return new Outing(outcome, partner, partner.Config.Dates.First(date => date.Id == outcome.DateId), TimesHad(outcome) + (ulong)today);
    })];

    ulong TimesHad(FamilyDateCommand.DateResult date) =>
        Profile.Statistic.FamilyDatesTotal.GetValueOrDefault(date.FamilyId)?.GetValueOrDefault(date.DateId) ?? 0;

    /// <summary>The town's very first ambassador, and those whom a date names, are somebody in particular; the embassy names the others.</summary>
    AddAmbassadorsCommand AmbassadorsOf(Outing date)
    {
        var special = date.Config.SpecialAmbassadors?.GetValueOrDefault(date.TimesBefore + 1)?.Data ?? [];
        var command = new AddAmbassadorsCommand { PlayerLanguage = ui.Localization.CurrentLanguage.ToString() };
        for (var i = 0; i < date.Outcome.AmbassadorCount; i++)
        {
            var known = i == 0 && Profile.Village.Ambassadors.Count == 0
                ? new() { Name = family.FirstAmbassadorName(Profile), Portrait = family.FirstAmbassadorPortrait(Profile) }
                : special.ElementAtOrDefault(i);
            command.Data.Add(new()
            {
                FamilyId = date.Partner.Id,
                Rarity = family.GetAmbassadorRarity(Profile, date.Partner.Owned!.Bond),
                Name = known?.Name is { Length: > 0 } name ? ui.Localization.GetTranslation(name) : "",
                Portrait = known?.Portrait ?? "",
            });
        }
        return command;
    }

    async Task PlayFirstTime(Outing date)
    {
        await ui.Windows.ShowAndWait<FamilyDateNewWindow>();
        await dialogues.ShowDialogueSequence(date.Config.DialogueIds);
    }

    Task PlayAgain(Outing date) => date.Config.RepeatDateData switch
    {
        { UniqueDialogueId: { Length: > 0 } own } => dialogues.ShowDialogueSequence(own),
        var again => dialogues.ShowDialogueSequence(family.GenericRepeatDateDialogueIds(Profile), variables: again is null ? null : new Dictionary<string, string>
        {
            ["family_name"] = ui.Localization.GetTranslation(date.Partner.TextKey(FellowLocalization.Name)),
            ["speaker"] = again.Speaker ?? "",
            ["message"] = again.Message ?? "",
            ["character_asset"] = again.CharAssetName ?? "",
            ["background_asset"] = again.BackgroundAssetName ?? "",
        }),
    };

    FamilyDateResultWindow.DateResultData ResultOf(Outing date, bool isAlone) => new(
        date.Partner.Rarity, date.Partner.Id, date.Config.Id,
        isAlone ? date.Partner.WornAssets.PreviewBig : date.Partner.WornAssets.PreviewSmall,
        date.Outcome.BlessingPoints,
        string.IsNullOrEmpty(date.Config.GalleryId) ? 0 : (int)((family.GetDateCgMultiplier(Profile).ToDecimal() - 1) * 100));

    sealed record Outing(FamilyDateCommand.DateResult Outcome, FamilyCharacter Partner, FamilyDateData Config, ulong TimesBefore);
}
