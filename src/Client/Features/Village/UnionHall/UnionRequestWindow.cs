namespace Velmorin.Client.Features;

/// <summary>A graduate looks for a partner: the player accepts another one's offer, or makes one.</summary>
public sealed partial class UnionRequestWindow(GameUi ui, UnionHallRequests hall, PlayerPrefsWrapper prefs) : UIWindowBase<UnionRequestWindow.ShowData>
{
    /// <param name="Changed">An offer was made or accepted for the ambassador.</param>
    public sealed record ShowData(AmbassadorServerData Ambassador, Action Changed) : IShows<UnionRequestWindow>;

    /// <summary>Held while the player wants to choose a requirement.</summary>
    const string RequirementKey = "setSkipKey";

    Lifetime load = Lifetime.Over;
    int refreshIndex;
    bool isDealing;

    protected override void OnCreated()
    {
        requestButton.SetOnClickAction(RequestSetMin);
        refreshButton.SetOnClickAction(RefreshPost);
    }

    protected override void PrepareForShow()
    {
        requirementToggle.Init(prefs.HasKey(RequirementKey), description: "#union_ask_minimum", onClick: isWanted => prefs.SetFlag(RequirementKey, isWanted));
        LoadAmbassadors();
    }

    void LoadAmbassadors()
    {
        load.End();
        load = Showing.Nested();
        cards.ShowWaiting();
        load.Start(async token =>
        {
            if (await hall.LoadOthersOffers(refreshIndex, token) is { } offers)
            {
                cards.Show(offers, () => new VillageAmbassadorInUnionHall(ui, isOffered: true), (card, offer) => card.Init(offer, () => AcceptUnion(offer)));
            }

            cards.Unfold();
        });
    }

    void RefreshPost()
    {
        if (isDealing) return;
        refreshIndex++;
        this.PlaySound("page_turn");
        LoadAmbassadors();
    }

    void RequestSetMin()
    {
        if (requirementToggle.State) ui.Show(new UnionRequirementWindow.ShowData(Data.Ambassador, Request));
        else Request(0);
    }

    void Request(ulong requirement) => Deal(async ambassador =>
    {
        load.End();
        cards.ShowWaiting();
        await hall.Publish(ambassador, requirement);
        return true;
    });

    void AcceptUnion(AmbassadorsUnionOfferDTO offer) => Deal(async ambassador =>
    {
        if (!VillageCommandProcessor.MeetsRequirement(ambassador, offer))
        {
            ui.Inform("#union_not_enough_earning_error");
            return false;
        }

        if (!await hall.Accept(offer, ambassador)) return false;
        // The window shows both as they were before their union.
        var before = RulesJson.Copy(ambassador);
        hall.Pair(offer, ambassador);
        await Windows.Show(new UnionSuccessfulWindow.ShowData(offer, before));
        return true;
    });

    /// <summary>One at a time, and to its end even if the player leaves: the server may have said yes already.</summary>
    /// <param name="deal">Answers whether the ambassador is done with here.</param>
    void Deal(Func<AmbassadorServerData, Task<bool>> deal) => Life.Start(async () =>
    {
        var data = Data;
        if (isDealing || data.Ambassador.IsSettled) return;
        isDealing = true;
        try
        {
            if (!await deal(data.Ambassador)) return;
            data.Changed();
            if (Data.Ambassador == data.Ambassador) HideWindow();
        }
        finally
        {
            isDealing = false;
        }
    });
}
