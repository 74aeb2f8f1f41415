using static Velmorin.SharedRules.RoamingCommandProcessor;

namespace Velmorin.Client.Features;

/// <summary>What one meeting brought: a gift, power for a fellow, or a step of a friendship and with the last one a new housemate.</summary>
public sealed partial class RoamingRewardWindow(GameUi ui, IEnumerable<EntranceWay> entrances) : UIWindowBase<RoamingRewardWindow.ShowData>
{
    /// <param name="fellowId">Who got the power, or the drink.</param>
    /// <param name="bounds">The steps that the drink was worth.</param>
    /// <param name="isStep">The friendship has grown. Only a complete one brings intimacy instead.</param>
    public sealed record ShowData(RoamingEncounter Encounter, string fellowId = "", int bounds = 0, RewardBase? tryItOutReward = null,
        bool isStep = false) : IShows<RoamingRewardWindow>;

    /// <summary>From so many housemates on, a new one is followed by the sight of them all.</summary>
    const int FullHouse = 3;

    string? newMemberId;

    Player Player => ui.Player;

    protected override void PrepareForShow()
    {
        var met = Data.Encounter;
        var isBond = met.Outcome is RoamingTypeBound or RoamingTypeBar;
        newMemberId = null;
        heart.Active = hearts.Active = isBond;
        incomeFameSliders.Active = !isBond;
        reward.Active = fellowCard.Active = gainLabel.Active = descriptionLabel.Active = false;
        fame.Show(1, withBar: isBond);
        incomeFameSliders.Empty();
        incomeFameSliders.Init(slides: true);

        switch (met.Outcome)
        {
            case RoamingTypeBound: ShowBoundsReward(met.Row.id, met.Amount); break;
            case RoamingTypeBar: ShowBoundsReward(Data.fellowId, Data.bounds); break;
            case RoamingTypePower: ShowPower(); break;
            case RoamingTypeFortuneTeller or RoamingTypeNextDate: break;
            case RoamingTypeTryItOut when !(long.TryParse(Data.tryItOutReward?.RewardValue, CultureInfo.InvariantCulture, out var won) && won > 0):
                descriptionLabel.ShowText("#roaming_trying_out_unluck");
                break;
            default: ShowGift(Data.tryItOutReward ?? met.Reward!); break;
        }
    }

    protected override void OnShowStart()
    {
        this.PlaySound(heart.Active ? "reward_sr" : fellowCard.Active ? "level_up" : "reward_r");
        prize.Arrive(new(0, -120));
        if (newMemberId is { } id) Life.Start(() => ui.Introductions.ShowCard(id, new Doors.NewFamily(id)));
    }

    protected override void OnHide()
    {
        member.Release();
        if (newMemberId is null || Player.Profile.Family.Collection is not { Count: >= FullHouse }) return;
        newMemberId = null;
        if (entrances.FirstOrDefault(way => way.Entrance == Entrance.Family) is { } family) Life.Start(family.Open);
    }

    void ShowGift(RewardBase gift)
    {
        reward.Active = true;
        reward.Init(gift);
        gainLabel.Color = Colors.DeepSea;
        gainLabel.ShowText(ui.WordsOf(gift).Name);
        descriptionLabel.ShowText(ui.GivingWords(Data.Encounter));
    }

    void ShowPower()
    {
        gainLabel.Color = Colors.PositiveOnCream;
        gainLabel.ShowText(ui.Text("#power_plus_text", GetPowerToGive(Player.Table<RoamingConfig>()).Digits()));
        if (ui.PersonOf(Data.fellowId) is not FellowCharacter fellow) return;
        fellowCard.Active = true;
        fellowCard.Init(fellow.Rarity, fellow.Config.Type, fellow.WornAssets.PreviewBig, fellow.TextKey(FellowLocalization.Name));
    }

    void ShowBoundsReward(string id, int value)
    {
        var (who, row) = (new FamilyCharacter(Player, id), Player.Table<RoamingConfig>().Find(id)!);
        var hasJustMovedIn = Player.Profile.Roaming.NewFamilyIds.Contains(id);
        var isIntimacy = who.IsOwned && !hasJustMovedIn && !Data.isStep;
        descriptionLabel.ShowText($"#{id}_bound_description_bar");
        heart.Show(Player.BondWith(id), row.bounds_to_obtain, gained: isIntimacy ? 0 : value);
        gainLabel.Color = RoamingPeople.Pink;
        gainLabel.ShowText(isIntimacy ? $"{Localization.GetTranslation("#family_intimacy")} +{value.Digits()}" : ui.Text("#bound_plus_text", value.Digits()));
        Player.MarkBondShown(hasJustMovedIn ? id : "");
        Showing.Start(() => member.LoadWithView(who.DefaultAssets.AnimationBig, "a:idle"));
        if (who.IsOwned && hasJustMovedIn) newMemberId = id;
    }
}
