using System.Text.Json;

namespace Velmorin.Client.Features;

/// <summary>Asks how far an automatic run is to go and what it may spend. The answers stay on the device.</summary>
public sealed partial class AutoUpgradeSkillWindow(GameUi ui, PlayerPrefsWrapper prefs) : UIWindowBase<AutoUpgradeSkillWindow.ShowData>
{
    public enum VisualType { ArtifactSkills, FamilySkills }

    /// <param name="Price">Of one more draw for any of the skills.</param>
    /// <param name="NextTarget">The least that isn't reached yet.</param>
    public sealed record ShowData(VisualType Type, string BaseResourceId, string AdvancedResourceId, ulong AdvancedResourcePrice,
        Action<AutoUpgradeData> StartAutoAction, int MinTargetValue, int MaxTargetValue, ulong Price, int NextTarget) : IShows<AutoUpgradeSkillWindow>;

    public sealed record AutoUpgradeData
    {
        /// <summary>The value that every skill should reach.</summary>
        public int targetSkillEffect;
        public ulong baseResourceQuota;

        /// <summary>The quota counts ones, thousands, millions and so on.</summary>
        public int baseResourceQuotaMagnitude = 1;
        public bool useAdvancedResourceFirst;
        public bool upgradeAllSkills;

        public double GetQuota() => Math.Pow(1000, baseResourceQuotaMagnitude) * baseResourceQuota;
    }

    /// <summary>What one run has done.</summary>
    public sealed class AutoUpgradeResultData
    {
        public int appliedResults;
        public int iterationsCount;
        public ulong baseResourceSpent;
        public ulong advancedResourceSpent;
    }

    /// <summary>The quota that it proposes. Each draw is dearer than the last, so these are about eight.</summary>
    const int ProposedPrices = 20;

    static readonly JsonSerializerOptions json = new() { IncludeFields = true };

    AutoUpgradeData settings = new();
    bool hasStarted;

    public static string GetPrefsKey(VisualType type) => $"#auto_upgrade_skill_window_{type}".ToLowerInvariant();

    protected override void OnCreated()
    {
        targetField.Input.Filter = quotaField.Input.Filter = (_, _, typed) => char.IsAsciiDigit(typed) ? typed : '\0';
        targetField.Input.Changed += text =>
        {
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var target)) ShowTarget(target);
        };
        // An emptied field allows nothing, rather than the digit that was deleted last.
        quotaField.Input.Changed += text => settings.baseResourceQuota = ulong.TryParse(text, CultureInfo.InvariantCulture, out var quota) ? quota : 0;
        targetMinusButton.SetOnClickAction(() => StepTarget(-1));
        targetPlusButton.SetOnClickAction(() => StepTarget(1));
        quotaMinusButton.SetOnClickAction(() => StepMagnitude(-1));
        quotaPlusButton.SetOnClickAction(() => StepMagnitude(1));
        startButton.SetOnClickAction(StartRun);
    }

    protected override void PrepareForShow()
    {
        (settings, hasStarted) = (Stored(), false);
        RaiseLimits();
        (title.Text, targetTitle.Text) = (Key("title"), Key("target_title"));
        StepTarget(0);
        StepMagnitude(0);
        quotaField.Input.Text = settings.baseResourceQuota.Digits();
        (baseResourceImage.Address, advancedResourceImage.Address) = (ui.IconOf(Data.BaseResourceId), ui.IconOf(Data.AdvancedResourceId));
        baseResourceOwned.Text = ui.OwnedText(Data.BaseResourceId);
        var advancedOwned = ui.Text("#owned_str_count", ui.Player.Count(Data.AdvancedResourceId).OutOf(Data.AdvancedResourcePrice));
        advancedCheckBox.Init(settings.useAdvancedResourceFirst, description: advancedOwned, onClick: on => settings.useAdvancedResourceFirst = on);
        allSkillsCheckBox.Init(settings.upgradeAllSkills, description: Key("upgrade_all_skills"), onClick: on => settings.upgradeAllSkills = on);
    }

    protected override void OnHide() => prefs.SetString(GetPrefsKey(Data.Type), JsonSerializer.Serialize(settings, json));

    /// <summary>What can't be read is as good as nothing.</summary>
    AutoUpgradeData Stored()
    {
        try
        {
            return JsonSerializer.Deserialize<AutoUpgradeData>(prefs.GetString(GetPrefsKey(Data.Type), "{}"), json) ?? new();
        }
        catch (JsonException)
        {
            return new();
        }
    }

    /// <summary>It never opens with limits that allow nothing.</summary>
    void RaiseLimits()
    {
        settings.targetSkillEffect = Math.Max(settings.targetSkillEffect, Data.NextTarget);
        var reforges = settings.useAdvancedResourceFirst && ui.Player.Count(Data.AdvancedResourceId) > Data.AdvancedResourcePrice;
        if (reforges || settings.GetQuota() >= Data.Price) return;
        (settings.baseResourceQuota, settings.baseResourceQuotaMagnitude) = (ProposedPrices * Data.Price, 0);
        for (; settings.baseResourceQuota >= 1000; settings.baseResourceQuotaMagnitude++) settings.baseResourceQuota /= 1000;
    }

    string Key(string part) => $"#auto_upgrade_skill_window__{Data.Type}_{part}".ToLowerInvariant();

    void ShowTarget(int target) => (settings.targetSkillEffect, targetValue.Text) = (target, ui.Text(Key("target_value"), target.Digits()));

    void StepTarget(int by)
    {
        ShowTarget((int)Math.Clamp((long)settings.targetSkillEffect + by, Data.MinTargetValue, Data.MaxTargetValue));
        targetField.Input.Text = settings.targetSkillEffect.Digits();
    }

    void StepMagnitude(int by)
    {
        var postfixes = GoldCalculator.ResourcePostfixes;
        settings.baseResourceQuotaMagnitude = Math.Clamp(settings.baseResourceQuotaMagnitude + by, 0, postfixes.Count - 1);
        quotaMagnitude.Text = postfixes[settings.baseResourceQuotaMagnitude];
    }

    void StartRun()
    {
        // The button can still be pressed while the window fades.
        if (hasStarted) return;
        hasStarted = true;
        HideWindow();
        Data.StartAutoAction(settings with { });
    }
}
