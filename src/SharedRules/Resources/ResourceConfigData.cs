using Microsoft.Extensions.Logging;

namespace Velmorin.SharedRules;

/// <summary>The definition of one countable good.</summary>
public sealed class ResourceConfigData
{
    public const string GiveStorageType = "give", GachaStorageType = "gacha", ChoiceStorageType = "choose", CombineStorageType = "combine";

    public readonly string id;

    /// <summary>What the item turns into; for a "gacha" item the id of the gacha.</summary>
    public readonly List<string> exchange_resource_id = [];

    /// <summary>How many items make one exchange.</summary>
    public readonly ulong exchange_resource_price;

    /// <summary>What one exchange gives, for each entry of <see cref="exchange_resource_id"/>.</summary>
    public readonly List<ulong> exchange_resource_count_recieve = [];

    /// <summary>Seconds until one more of it grows; 0 when it doesn't.</summary>
    public int restore_time;

    /// <summary>Grows up to this count.</summary>
    public ulong restore_limit;

    public string _icon = "";
    public FellowRarity rarity;
    public bool showInStorage;
    public bool IsEvent;

    /// <summary>How the storage treats the item: "all", "give", "gacha", "choose" or "combine"; null when it can't be used.</summary>
    public readonly string? storageType;

    /// <summary>The id that stands for this resource or for another one of its kind.</summary>
    public string alias = "";

    public BinaryQuest binaryUnlockData = new();

    /// <param name="exchange">"kind;id:amount,id:amount", "gacha;id", or nothing.</param>
    /// <param name="exchangePrice">Counts only with an exchange.</param>
    public ResourceConfigData(string id, string exchange = "", ulong exchangePrice = 0)
    {
        this.id = id;
        if (exchange.Length > 0) (storageType, exchange_resource_price) = (ReadExchange(exchange), exchangePrice);
        Use = ItemUse.Of(this);
    }

    public ItemUse Use { get; }

    /// <summary>Whether the id of something that it turns into holds these letters.</summary>
    public bool TurnsInto(string part) => exchange_resource_id.Exists(exchange => exchange.Contains(part, StringComparison.Ordinal));

    /// <summary>What so many of it turn into; a rest that makes no whole exchange is lost.</summary>
    public List<RewardBase> Exchange(ulong count) => [.. exchange_resource_id.Select((_, place) => Exchange(place, count))];

    /// <summary>What boxes with a choice turn into. A choice that the box doesn't hold gives nothing.</summary>
    /// <param name="choices">How many boxes become each thing.</param>
    public List<RewardBase> ExchangeChosen(IEnumerable<KeyValuePair<string, int>> choices) =>
    [
        .. choices.Where(choice => exchange_resource_id.Contains(choice.Key))
            .Select(choice => Exchange(exchange_resource_id.IndexOf(choice.Key), (ulong)choice.Value)),
    ];

    public string icon => id == ResourcesUtils.Real && CommonApplicationUtils.QuilloraSDKIsAvailableOnThisPlatform
        ? ResourcesUtils.QuilloraCoinIcon
        : _icon;

    /// <summary>Returns its kind.</summary>
    string ReadExchange(string exchange)
    {
        try
        {
            var parts = exchange.Split(';');
            if (parts[0] == GachaStorageType)
            {
                exchange_resource_id.Add(parts[1]);
                return parts[0];
            }
            foreach (var entry in parts[1].Split(','))
            {
                var pair = entry.Split(':');
                exchange_resource_id.Add(pair[0]);
                exchange_resource_count_recieve.Add(ulong.Parse(pair[1], CultureInfo.InvariantCulture));
            }
            return parts[0];
        }
        catch (Exception fault)
        {
            var message = $"[ResourceConfigData id:{id}] Error parsing exchange_id: {exchange}";
            LogUtil.LogLine(LogLevel.Error, message);
            throw new FormatException($"{message} {fault.Message}", fault);
        }
    }

    RewardBase Exchange(int place, ulong count) => new(RewardType.Resource, exchange_resource_id[place],
        exchange_resource_price == 0 ? 0 : count * exchange_resource_count_recieve[place] / exchange_resource_price);
}
