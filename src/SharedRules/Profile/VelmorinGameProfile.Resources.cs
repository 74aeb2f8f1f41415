namespace Velmorin.SharedRules;

/// <summary>Every change of a balance goes through here: it feeds statistics, quests, leaderboards and analytics.</summary>
public sealed partial class VelmorinGameProfile
{
    readonly List<PendingResourceAnalyticsEvent> pendingResourceAnalytics = [];
    readonly List<Task> ratingReports = [];

    public ulong GetResourceCount(string resourceId, RulesHost rules) =>
        Resources.Resources.GetValueOrDefault(CanonicalId(resourceId, rules));

    /// <summary>A balance stops at the largest number.</summary>
    public void AddResource(string? resourceId, ulong count, RulesHost rules, CommandDataBase command, bool ignoreAlias = false)
    {
        if (string.IsNullOrEmpty(resourceId))
        {
            LogUtil.LogError(this, "Resource id is empty!");
            return;
        }
        var id = ignoreAlias ? resourceId : CanonicalId(resourceId, rules);
        var total = AddUpTo(Resources.Resources, id, count);
        AddUpTo(Statistic.ResourceReceive, id, count);
        QuestsData.AddQuestProgressByType(QuestProgressTypes.ReceiveResource, count, id);
        RememberForAnalytics(id, Text(count), total, command, rules);
    }

    /// <summary>Pays a price, or nothing when the player has too little. What is free needs no balance.</summary>
    public bool TrySpendResource(string resourceId, ulong price, RulesHost rules, CommandDataBase cmd) =>
        TrySpendResources([new(resourceId, price)], rules, cmd, out _);

    /// <summary>Pays all prices, or nothing when one of them is too high.</summary>
    /// <param name="missing">The first that can't be paid.</param>
    public bool TrySpendResources(List<PriceConfig> prices, RulesHost rules, CommandDataBase cmd, [NotNullWhen(false)] out PriceConfig? missing)
    {
        missing = prices.Find(price => GetResourceCount(price.ResourceType, rules) <
            prices.Where(other => other.ResourceType == price.ResourceType).Sum(other => (decimal)other.Price));
        if (missing is not null) return false;
        foreach (var price in prices.Where(price => price.Price > 0)) SpendResource(price.ResourceType, price.Price, rules, cmd);
        return true;
    }

    /// <summary>Fails before any change when the balance is too small.</summary>
    public void SpendResource(string resourceId, ulong count, RulesHost rules, CommandDataBase cmd)
    {
        var definition = rules.ResourcesProvider.GetResource(this, resourceId);
        var id = definition?.id ?? resourceId;
        if (!Resources.Resources.TryGetValue(id, out var balance))
        {
            throw new KeyNotFoundException($"The player has never held the resource {id}.");
        }
        if (balance < count) throw new InvalidOperationException($"Can't spend {count} of the resource {id}: the balance is {balance}.");
        // A full store doesn't grow: it starts to again when something is taken out.
        if (definition is { restore_time: > 0 } && balance >= ResourcesRestoreCalculator.GetResourceRestoreLimit(
            this, definition, rules.Config<ProfileConfigsProvider>(this)))
        {
            SetResourceRestoredTime(id, cmd.ClientUtcDateTime);
        }
        var total = balance - count;
        Resources.Resources[id] = total;
        AddUpTo(Statistic.ResourceSpent, id, count);
        QuestsData.AddQuestProgressByType(QuestProgressTypes.SpendResource, count, id);
        ReportRating(RatingProgressType.spend_resource, id, count, rules, cmd);
        RememberForAnalytics(id, "-" + Text(count), total, cmd, rules);
    }

    public string? GetResourceRestoredTime(string resourceId) => Resources.RestoredTime.GetValueOrDefault(resourceId);

    public void SetResourceRestoredTime(string resourceId, string restoredTime) =>
        Resources.RestoredTime[resourceId] = restoredTime;

    /// <summary>Sends what the last command changed; afterwards nothing waits, whatever failed.</summary>
    public void FlushResourceAnalytics()
    {
        if (pendingResourceAnalytics.Count == 0) return;
        var changes = pendingResourceAnalytics.ToArray();
        pendingResourceAnalytics.Clear();
        foreach (var change in changes)
        {
            var source = change.Command.GetType().Name;
            try
            {
                change.ResourcesProvider.SendAnalyticsEvent(this, _id.ToString(), Profile.LastPlatform ?? "", ServerName,
                    Profile.Version, change.ResourceId, source, change.Diff, change.Total, change.Command);
            }
            catch (Exception fault)
            {
                LogUtil.LogError(this, $"Failed to send resource analytics for {source}: {fault}");
            }
        }
    }

    /// <summary>
    /// Tells the leaderboards of running events what the player did. The command doesn't wait for them: they never
    /// change the profile.
    /// </summary>
    public void ReportRating(RatingProgressType kind, string valueId, ulong value, RulesHost rules, CommandDataBase command) =>
        ReportRating(kind, valueId, (int)Math.Min(value, int.MaxValue), rules, command);

    public void ReportRating(RatingProgressType kind, string valueId, int value, RulesHost rules, CommandDataBase command) =>
        ratingReports.Add(FeatureCommandProcessor.ProcessRatingValue(this, kind, valueId, value,
            command.ClientUtcDateTime.ToDateTimeISOFormat(), rules));

    /// <summary>Waits for the leaderboards that the last command told something. A report that fails is only logged.</summary>
    internal async Task FinishRatingReports()
    {
        var reports = ratingReports.ToArray();
        ratingReports.Clear();
        foreach (var report in reports)
        {
            try
            {
                await report;
            }
            catch (Exception fault)
            {
                LogUtil.LogError(this, fault);
            }
        }
    }

    string CanonicalId(string resourceId, RulesHost rules) =>
        rules.ResourcesProvider.TryGetResource(this, resourceId, out var definition) ? definition.id : resourceId;

    void RememberForAnalytics(string id, string diff, ulong total, CommandDataBase command, RulesHost rules)
    {
        if (!Profile.IsQA) pendingResourceAnalytics.Add(new(id, diff, Text(total), command, rules.ResourcesProvider));
    }

    static ulong AddUpTo(SortedTextMap<ulong> counts, string id, ulong count)
    {
        var before = counts.GetValueOrDefault(id);
        var after = before > ulong.MaxValue - count ? ulong.MaxValue : before + count;
        counts[id] = after;
        return after;
    }

    static string Text(ulong count) => count.ToString(CultureInfo.InvariantCulture);
}
