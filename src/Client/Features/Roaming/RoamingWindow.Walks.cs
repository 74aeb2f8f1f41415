using static Velmorin.SharedRules.RoamingCommandProcessor;

namespace Velmorin.Client.Features;

// All that is still to be settled stands in the profile, so it is offered again after a restart.
partial class RoamingWindow
{
    /// <summary>Walks and follow-ups whose window isn't there yet. Meanwhile no other begins.</summary>
    int flows;

    RoamingConfig Config => Player.Table<RoamingConfig>();

    RoamingServerData State => Player.Profile.Roaming;

    void Run(Func<Task> flow) => Life.Start(async () =>
    {
        flows++;
        try
        {
            await flow();
        }
        finally
        {
            flows--;
        }
    });

    void Roaming(ulong count)
    {
        if (flows == 0 && !IsLeaving && ui.Affords(ResourcesUtils.RoamingEnergy, count)) Run(() => count == 1 ? RoamOnce() : RoamQuickly(count));
    }

    /// <summary>One walk: whom it meets, whether their friendship grew, and its scene if one is due. Null when it was refused.</summary>
    (RoamingEncounter Met, bool IsStep, string? BondScene)? Walk()
    {
        var met = GetNextRoaming(Player.Profile, Player.Rules);
        var livesHere = Player.Profile.HasFamily(met.Row.id) && !State.NewFamilyIds.Contains(met.Row.id);
        var before = Player.BondWith(met.Row.id);
        if (!Player.Execute(new RoamingCommand())) return null;

        // Somebody who moved in by another way still has the steps of the friendship to go, each with its scene.
        var bond = Player.BondWith(met.Row.id);
        return (met, bond > before, livesHere && bond == before ? null : met.Row.dialogs.Find(scene => scene.bound == bond)?.dialog_id);
    }

    async Task RoamOnce()
    {
        if (Walk() is not var (met, isStep, bondScene)) return;
        var scene = bondScene ?? met.Row.x1_dialog;
        keptScenes.Keep(scene);
        Life.Start(() => LoadWindowFor(met.Outcome));
        await SetOut();
        if (!await Play(scene)) return;
        await (met.Outcome switch
        {
            RoamingTypePower => OfferPower(),
            RoamingTypeNextDate => OfferDate(),
            RoamingTypeBar => OfferBar(met.Row),
            RoamingTypeTryItOut => Windows.Show(new RoamingTryItOutWindow.ShowData(ShowTryItOutReward, met.Row)),
            _ => Windows.Show(new RoamingRewardWindow.ShowData(met, isStep: isStep)),
        });
    }

    async Task RoamQuickly(ulong count)
    {
        var (scenes, listed) = (new List<string>(), new List<RoamingEncounter>());
        for (; count > 0 && Walk() is var (met, _, bondScene); count--)
        {
            if (bondScene is not null) scenes.Add(bondScene);
            if (!met.IsFollowUp) listed.Add(met);
        }

        keptScenes.Keep(scenes);
        if (listed.Count > 0) Life.Start(Windows.GetWindow<RoamingQuickWindow>);
        await SetOut();
        if (!await Play(string.Join(',', scenes))) return;
        await (listed.Count == 0 ? CheckSpecialWindowsToShow() : Windows.Show(new RoamingQuickWindow.ShowData(listed)));
    }

    /// <summary>The window that will follow loads while the scene plays.</summary>
    Task LoadWindowFor(string outcome) => outcome switch
    {
        RoamingTypePower => Windows.GetWindow<RoamingGivePowerWindow>(),
        RoamingTypeNextDate => Windows.GetWindow<RoamingNextDateWindow>(),
        RoamingTypeBar => Windows.GetWindow<RoamingBarWindow>(),
        RoamingTypeTryItOut => Windows.GetWindow<RoamingTryItOutWindow>(),
        _ => Windows.GetWindow<RoamingRewardWindow>(),
    };

    /// <summary>False when the player has left the street meanwhile.</summary>
    async Task<bool> Play(string? sceneIds)
    {
        if (Active && !IsLeaving) await dialogues.ShowDialogueSequence(sceneIds);
        return Active && !IsLeaving;
    }

    /// <summary>Offers one of the follow-ups that wait.</summary>
    Task CheckSpecialWindowsToShow()
    {
        // A choice among nobody would be a window without a way out.
        var (waiting, profile) = (State.PreparedRoamingType, Player.Profile);
        if (waiting.Contains(RoamingTypePower) && profile.Fellows.Collection is { Count: > 0 }) return OfferPower();
        if (waiting.Contains(RoamingTypeNextDate) && profile.Family.Collection is { Count: > 0 }) return OfferDate();
        if (waiting.Contains(RoamingTypeBar)) return OfferBar(FirstWith(RoamingTypeBar).Row);
        if (GetPendingBondId(profile) is not { } id) return Task.CompletedTask;
        if (Config.Find(id) is { } row)
        {
            return Windows.Show(new RoamingRewardWindow.ShowData(new(row, row.random_rewards.IndexOf(RoamingTypeBound), 0), isStep: true));
        }

        LogUtil.LogError(this, "Invalid id configData is null: " + id);
        return Task.CompletedTask;
    }

    /// <summary>The first encounter that can end so stands for all of them.</summary>
    RoamingEncounter FirstWith(string outcome) =>
        new(GetConfigDataByRewardType(outcome, Config, out var index) ?? throw new KeyNotFoundException($"No roaming leads to {outcome}."), index, 0);

    Task OfferPower() => Windows.Show(new RoamingGivePowerWindow.ShowData(ApplyFellowPowerReward));

    Task OfferDate() => Windows.Show<RoamingNextDateWindow>();

    Task OfferBar(RoamingConfigData host) => Windows.Show(new RoamingBarWindow.ShowData(ShowBarReward, host));

    void ApplyFellowPowerReward(FellowOwnedData fellow)
    {
        if (!Player.Execute(new RoamingGivePowerCommand { FellowId = fellow.Id })) return;
        Run(() => Windows.Show(new RoamingRewardWindow.ShowData(FirstWith(RoamingTypePower), fellowId: fellow.Id)));
    }

    /// <summary>A drink may be worth several steps: the scenes of all of them are played.</summary>
    void ShowBarReward(RoamingBuyDrinkCommand drink, int previousBond) => Run(async () =>
    {
        var guest = Config.Find(drink.FellowId)!;
        var scenes = guest.dialogs.Where(scene => scene.bound > previousBond && scene.bound <= Player.BondWith(guest.id))
            .OrderBy(scene => scene.bound).Select(scene => scene.dialog_id).DefaultIfEmpty(guest.x1_dialog).ToList();
        keptScenes.Keep(scenes);
        if (!await Play(string.Join(',', scenes))) return;
        var isStep = Player.BondWith(guest.id) > previousBond;
        await Windows.Show(new RoamingRewardWindow.ShowData(FirstWith(RoamingTypeBar), guest.id, drink.Bounds, isStep: isStep));
    });

    void ShowTryItOutReward(RewardBase reward) =>
        Run(() => Windows.Show(new RoamingRewardWindow.ShowData(FirstWith(RoamingTypeTryItOut), tryItOutReward: reward)));
}
