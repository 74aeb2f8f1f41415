using Microsoft.Extensions.Logging;

namespace Velmorin.SharedRules;

/// <summary>The definition of one countable good.</summary>
public sealed class ResourceConfigData
{
    const string GachaStorageType = "gacha", ChoiceStorageType = "choose";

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
        if (exchange.Length == 0) return;
        exchange_resource_price = exchangePrice;
        try
        {
            var parts = exchange.Split(';');
            storageType = parts[0];
            if (storageType == GachaStorageType)
            {
                exchange_resource_id.Add(parts[1]);
                return;
            }
            foreach (var entry in parts[1].Split(','))
            {
                var pair = entry.Split(':');
                exchange_resource_id.Add(pair[0]);
                exchange_resource_count_recieve.Add(ulong.Parse(pair[1], CultureInfo.InvariantCulture));
            }
        }
        catch (Exception fault)
        {
            var message = $"[ResourceConfigData id:{id}] Error parsing exchange_id: {exchange}";
            LogUtil.LogLine(LogLevel.Error, message);
            throw new FormatException($"{message} {fault.Message}", fault);
        }
    }

    /// <summary>The player gets one of the things it can turn into, not all of them.</summary>
    public bool HasChoice => storageType == ChoiceStorageType;

    public string icon => id == ResourcesUtils.Real && CommonApplicationUtils.QuilloraSDKIsAvailableOnThisPlatform
        ? ResourcesUtils.QuilloraCoinIcon
        : _icon;
}
