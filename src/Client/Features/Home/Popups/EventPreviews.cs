namespace Velmorin.Client.Features;

/// <summary>Which events may be announced, and of which this player has been told.</summary>
public sealed class EventPreviews(Player player, ServerActivities activities, HomeMainButtonsHelper buttons, PlayerPrefsWrapper prefs, StoredIdentity identity)
{
    /// <summary>Null when its button is locked, when it doesn't run, and in its claim phase.</summary>
    public ServerActivityResponseDTO? PlayedRunOf(AnnouncedEvent candidate)
    {
        var list = activities.List;
        return buttons.IsHomeMainButtonUnlocked(candidate.Button) && list.ViaNameOrGroup(candidate.ActivityName, candidate.ActivityGroup) is { } run
            && !list.IsInClaimPhase(run)
            ? run
            : null;
    }

    public bool IsUnlocked(ServerActivityResponseDTO run) => activities.List.RowOf(run) is { } row && player.IsUnlocked(row.binaryUnlockData);

    /// <summary>False when the mark was there already.</summary>
    public bool TryMarkEventPreviewShown(Guid run)
    {
        var key = $"EventPreview_{identity.UserIdOrEmpty}_{run}";
        if (prefs.HasKey(key)) return false;
        prefs.SetInt(key, 1);
        return true;
    }
}
