/*
 * Carries the offers of the union hall and the requests that create, accept, cancel and settle
 * them. The offer itself holds the offering side's data next to the name and earnings of the
 * accepting side, and the repository form adds the owner's id to it. CreateTutorialOffer builds an
 * offer on the spot and leaves Requirement at 0, so that no ambassador earns too little for it.
 */
namespace Velmorin.SharedRules;

/// <summary>An ambassador whom another player offers as a partner.</summary>
public class AmbassadorsUnionOfferDTO
{
    /// <summary>
    /// Available is 0, so an offer whose status was never set counts as available.
    /// </summary>
    public enum OfferStatus
    {
        Available = 0,
        Selected = 1,
    }

    /// <summary>
    /// Identifies the offer; AmbassadorId cannot, since it is an id within one profile.
    /// </summary>
    public Guid Id { get; set; }

    /// <summary>The ambassador's id in the owner's profile.</summary>
    public int AmbassadorId { get; set; }
    public string AmbassadorName { get; set; } = "";
    public string CreatedPlayerName { get; set; } = "";
    public string AcceptedPlayerName { get; set; } = "";
    public ulong Earnings { get; set; }
    public ulong AcceptedPlayerEarnings { get; set; }
    public string Portrait { get; set; } = "";

    /// <summary>The least earnings that an accepting ambassador must have.</summary>
    public ulong Requirement { get; set; }
    public Rarity Rarity { get; set; }
    public DateTime CreatedAt { get; set; }
    public DateTime ExpiresAt { get; set; }
    public OfferStatus Status { get; set; }

    /// <summary>
    /// The portrait is handed on unchanged, while the two rarity addresses below are derived from
    /// Rarity.
    /// </summary>
    public string GetPortraitForAddressables() => Portrait;

    public string GetRarityIconForAddressables() => Rarity.ToIconAddress();

    public string GetRarityBackgroundForAddressables() => Rarity.ToBackgroundAddress();

    /// <summary>The offer that a player's first union is made with.</summary>
    public static AmbassadorsUnionOfferDTO CreateTutorialOffer(string ambassadorName, string ambassadorPortrait) => new()
    {
        Id = Guid.NewGuid(),
        AmbassadorId = 1,
        AmbassadorName = ambassadorName,
        CreatedPlayerName = ambassadorName,
        Portrait = ambassadorPortrait,
        Earnings = 2026,
        Rarity = Rarity.S,
        CreatedAt = RulesClock.TimeOfDay,
        ExpiresAt = RulesClock.TimeOfDay.AddDays(1),
        Status = OfferStatus.Available,
    };
}

public sealed class AmbassadorsUnionOfferRepositoryData : AmbassadorsUnionOfferDTO
{
    /// <summary>Who offers.</summary>
    public Guid PlayerId { get; set; }
}

/// <summary>
/// Has no offer id, dates or status: it describes only the ambassador, the owner's name and the
/// requirement.
/// </summary>
public sealed record CreateOfferRequestDto(string PlayerName, int AmbassadorId, string AmbassadorName, ulong Earnings,
    string Portrait, ulong Requirement, Rarity Rarity);

public sealed record AcceptUnionOfferRequestDTO(string PlayerName, ulong AcceptedPlayerEarnings);

public sealed record BatchCancelRequestDto(List<Guid> OfferIds);

public sealed record CreateUnionRequestDTO(int MyStudentId, Guid OfferId);
