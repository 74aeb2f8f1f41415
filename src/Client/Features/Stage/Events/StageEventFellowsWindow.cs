namespace Velmorin.Client.Features;

/// <summary>An event asks for one fellow by name, or for some of one temperament: the player picks whom to send.</summary>
public sealed partial class StageEventFellowsWindow(GameUi ui) : StageEventWindow(ui)
{
    /// <summary>So many fellows are worth a filter.</summary>
    const int FilteredFrom = 8;

    /// <summary>Those in the slots, which fill up from the left.</summary>
    readonly List<string> chosen = [];
    StageFellowsRequest request = new(0, CoreType.No, null);

    public IReadOnlyList<string> Chosen => chosen;

    FellowDataProvider Fellows => Ui.Player.Table<FellowDataProvider>();

    List<string> OwnedIds => Ui.Player.Profile.Fellows.Collection?.ConvertAll(fellow => fellow.Id) ?? [];

    /// <summary>Where one fellow is asked for by name, sending nobody is an answer too.</summary>
    bool CanAssign => request.FellowId is not null || chosen.Count == request.Count;

    protected override void OnCreated()
    {
        assignButton.SetOnClickAction(Assign);
        quickAssignButton.SetOnClickAction(QuickAssign);
        filter.Init(_ => InitFellowsScroll());
    }

    protected override void PrepareForShow()
    {
        base.PrepareForShow();
        request = StageFellowsRequest.Parse(Fellows, Data.Specific);
        chosen.Clear();
        var wanted = request.FellowId is { } id
            ? Localization.GetTranslation(FellowModule.GetFellowLocalization(id, FellowLocalization.Name))
            : $"{request.Count.Digits()} {Localization.GetTranslation($"#core_type_{request.Type}".ToLowerInvariant())}";
        requirementsLabel.Text = Localization.ApplyEndings(Ui.Text("#stage_event_fellows_window_requirements", wanted));
        Refresh();
        fellowsContainer.Unfold();
    }

    void Refresh()
    {
        slots.Show(Enumerable.Range(0, request.Count), () => new FaceTile(140), (slot, index) =>
        {
            var fellow = index < chosen.Count ? new FellowCharacter(Ui.Player, chosen[index]) : null;
            if (fellow is null) slot.ShowEmpty();
            else slot.Init(fellow.Rarity, fellow.WornAssets.PreviewSmall, fellow.Config.Type);
        });
        statusLabel.Text = Ui.Text("#stage_event_fellows_window_completion_status", chosen.Count.Digits()).Replace("%max%", request.Count.Digits());
        assignButton.LooksReady = CanAssign;
        InitFellowsScroll();
    }

    void InitFellowsScroll()
    {
        var owned = OwnedIds;
        var shelf = owned.Count <= 3 ? few : owned.Count <= 6 ? some : (Shelf)fellowsContainer.Rows;
        (few.Active, some.Active, fellowsContainer.Active, filter.Active) = (shelf == few, shelf == some, shelf == fellowsContainer.Rows, owned.Count >= FilteredFrom);
        shelf.Show(owned.Where(id => Fellows.GetConfigData(id) is { } config && filter.Lets(config.Type)), shelf.NewCard, (card, id) =>
        {
            card.Init(Ui, id, () => OnSelected(id));
            card.SetState(chosen.Contains(id) ? FellowPreview.FellowPreviewState.Selected : FellowPreview.FellowPreviewState.Normal);
            card.SetSelectionNumber(chosen.IndexOf(id) + 1);
        });
    }

    /// <summary>When all slots are taken, whoever was picked first makes room.</summary>
    void OnSelected(string id)
    {
        if (!chosen.Remove(id)) chosen.Add(id);
        if (chosen.Count > request.Count) chosen.RemoveAt(0);
        Refresh();
        if (chosen.Contains(id)) slots.Children[chosen.Count - 1].Pop();
        this.PlaySound("card_flip");
    }

    /// <summary>Those who fit, if there are enough of them; otherwise anybody.</summary>
    void QuickAssign()
    {
        var unlock = Ui.Player.Constants.stage_select_fellows_quick_assign;
        if (!Ui.Player.IsUnlocked(unlock))
        {
            Ui.Inform(Ui.WhyLocked(unlock));
            return;
        }

        var fitting = OwnedIds.FindAll(id => request.FellowId is null ? Fellows.GetConfigData(id)?.Type == request.Type : id == request.FellowId);
        chosen.Clear();
        foreach (var id in (fitting.Count >= request.Count ? fitting : OwnedIds).Take(request.Count)) OnSelected(id);
    }

    void Assign()
    {
        if (!CanAssign)
        {
            Ui.Refuse(statusLabel.Text);
            return;
        }

        List<string> sent = [.. chosen, .. Enumerable.Repeat("", request.Count - chosen.Count)];
        Answer(new StageEventSelectFellowsCommand { Id = Data.Id, SelectedFellowIds = sent }, StageCommandProcessor.IsWinChoice(Fellows, Data.Specific, sent));
    }
}
