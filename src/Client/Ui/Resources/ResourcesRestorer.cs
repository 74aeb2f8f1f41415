namespace Velmorin.Client.Ui;

/// <summary>Tops up the resources that grow back with time.</summary>
public sealed class ResourcesRestorer(Player player, ScopeNode scope)
{
    public void StartProduce() => scope.Life.Every(1, () =>
    {
        if (ResourcesRestoreCalculator.HasResourcesToRestore(player.Profile, player.Rules.ResourcesProvider, player.Now, player.Table<ProfileConfigsProvider>()))
            player.Execute(new RestoreResourceCommand());
    });
}
