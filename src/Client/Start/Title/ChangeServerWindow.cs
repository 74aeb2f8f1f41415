/*
 * Lets the player pick a region and then a server in it. Showing the window or pressing a region
 * button leads to SetRegion, which redraws the buttons and starts ShowList in a lifetime of its
 * own. ShowList asks for a region's servers only when AllServersList doesn't hold them yet, then
 * fills the cards. A press on a card ends in OnSelect, which stores the choice and hides the
 * window.
 */
namespace Velmorin.Client.Start;

/// <summary>The servers of a region, newest first, or those that the player has played on.</summary>
public sealed partial class ChangeServerWindow(LocalServerInfoStorage servers, GameSettings settings) : UIWindowBase, IUpdates
{
    const float CardsApart = 0.04f;
    const float DegreesASecond = 70;

    /// <summary>
    /// Begins as a lifetime that is over, so the first SetRegion can end it like any other.
    /// </summary>
    Lifetime listing = Lifetime.Over;
    string selectedRegion = "";

    protected override void PrepareForShow() =>
        SetRegion(servers.GetSelectedServerName().Length > 0 ? servers.GetSelectedRegionName() : servers.FirstRegionWithServers ?? servers.GetSelectedRegionName());

    public void SetRegion(string region)
    {
        selectedRegion = region;
        string[] regions = [PlayerServersList.MyServers, .. settings.ServersPriority!.Servers.Select(entry => entry.ServerRegionName)];
        changeRegionButtons.Show(regions, () => new ChangeServerRegionButton(), (button, name) => button.Init(name, name == region, SetRegion));
        // The list of a region that the player has left meanwhile is not shown.
        listing.End();
        listing = Showing.Nested();
        listing.Start(token => ShowList(region, token));
    }

    public void OnSelect(string server)
    {
        // When the card was picked from the player's own servers, selectedRegion is
        // PlayerServersList.MyServers and not the name of a real region.
        servers.ChangeServer(server, selectedRegion);
        HideWindow();
    }

    /// <summary>
    /// The arguments are swapped to sort downwards: index 12 comes before index 3.
    /// </summary>
    public static int SortServers(string x, string y) => NetworkUtils.GetServerIndex(y).CompareTo(NetworkUtils.GetServerIndex(x));

    async Task ShowList(string region, CancellationToken token)
    {
        var isMine = region == PlayerServersList.MyServers;
        if (!isMine && !servers.AllServersList.ContainsKey(region))
        {
            (loadingContainer.Active, elements.Active) = (true, false);
            await servers.RequestServersListFromServer(region);
            // The request doesn't take the token, so the player may have changed region by the
            // time it returns. Going on would put this region's cards under the other's button.
            token.ThrowIfCancellationRequested();
        }
        (loadingContainer.Active, elements.Active) = (false, true);

        var own = servers.GetPlayerServers();
        List<string> names = isMine ? [.. own.Select(server => server.ServerName)] : [.. servers.AllServersList[region].Order(Comparer<string>.Create(SortServers))];
        elements.Show(names.Index(), () => new ChangeServerWindowElement(), (card, item) =>
        {
            var (place, name) = item;
            card.Init(name, region, ServerNameView.StateOf(name, names), name == servers.GetSelectedServerName(), OnSelect,
                own.FirstOrDefault(server => server.ServerName == name));
            card.Alpha = 0;
            // Each card starts 0.04 seconds after the one before, so the sixth, at place 5, waits
            // 0.2.
            card.Play(card.FadeTo(1, Motion.Change.Seconds, Motion.Change.Ease, place * CardsApart));
        });
    }

    void IUpdates.Update()
    {
        if (loadingContainer.Active) loadingContainer.Rotation = -(float)(Game.Clocks.Real * DegreesASecond % 360);
    }
}
