namespace Velmorin.Client.Features;

/// <summary>The energy for dates: its heart beats when it is full, and without any it tells when the next comes.</summary>
public sealed class DateEnergyCapsule(GameUi ui) : ResourceCapsule
{
    const double BeatSeconds = 2;

    Player Player => ui.Player;

    ulong Owned => Player.Count(ResourcesUtils.DateEnergy);

    ulong Limit => Player.RestoreLimit(ResourcesUtils.DateEnergy);

    protected override void OnCreated()
    {
        Icon = ui.IconOf(ResourcesUtils.DateEnergy);
        OnPlus = () => ui.Show(new NotEnoughWindow.ShowData(ResourcesUtils.DateEnergy, 1));
    }

    protected override void OnEnabled()
    {
        Refresh();
        Player.OnChanged(WhileActive, Refresh);
        WhileActive.Every(1, Refresh);
        WhileActive.Every(BeatSeconds, () =>
        {
            if (Owned >= Limit) IconPlace.Pop();
        });
    }

    void Refresh() => Amount = Owned > 0 ? Owned.OutOf(Limit) : ui.TimeText(Player.TimeToRestore(ResourcesUtils.DateEnergy));
}
