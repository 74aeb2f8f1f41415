namespace Velmorin.Benchmarks;

/// <summary>With 60 fellows and 40 housemates, no frame of their collections or of their own windows should take more than 16 ms.</summary>
static class FellowWindowsBenchmark
{
    public static void Run()
    {
        var sheets = FellowPowerBenchmark.LoadManyCharacters();
        FrameTimes.Report(_ => Play(sheets));
    }

    static IEnumerable<(string, double[])> Play(ConfigService sheets)
    {
        using var game = new HeadlessGame(sheets);
        var (ui, profile) = (game.Get<GameUi>(), game.Get<Player>().Profile);
        // The server knows nothing of these people.
        game.Get<GameProfileProvider>().AddSendCommandBlocker(nameof(FellowWindowsBenchmark));
        var rich = FellowPowerBenchmark.CreatePlayer(ui.Player.Rules);
        (profile.Fellows, profile.Family, profile.Artifacts) = (rich.Fellows, rich.Family, rich.Artifacts);
        profile.Fellows.Collection!.ForEach(fellow => fellow.Level = 91);
        profile.Resources.Resources[ResourcesUtils.FellowXp] = 1_000_000;
        game.Frames(30);

        yield return ("the collection opens", game.Frames(50, () => _ = ui.MainScreens.Open(MainChangeController.MainType.fellow)));
        var list = ui.Windows.LastOpenedWindow!.Find<ScrollView>()!;
        yield return ("and scrolls", game.Frames(70, () => list.ScrollTo(new(0, 1500), 1)));
        game.Frames(50, list.Find<FellowPreview>()!.Click);
        yield return ("a fellow at rest", game.Frames(30));
        yield return ("level up", Press("levelUpPage/upgradeButton"));
        yield return ("the next fellow", Press("nextButton"));
        yield return ("another page", Press("sideBar/Skins"));
        yield return ("back to the collection", Press("closeButton"));

        profile.Resources.Resources[ResourcesProvider.GetBlessingPointResourceName("amara")] = 1_000;
        yield return ("the housemates open", game.Frames(50, () => _ = ui.Windows.Show<FamilyCollectionWindow>()));
        var shelf = ui.Windows.LastOpenedWindow!.Find<ScrollView>()!;
        yield return ("and scroll", game.Frames(70, () => shelf.ScrollTo(new(1500, 0), 1)));
        game.Frames(50, shelf.Tree().OfType<FamilyPreview>().First(card => card.Id == "amara").Click);
        yield return ("the blessing's page", Press("sideBar/Blessing"));
        yield return ("a level of it", Press("blessingPage/family_blessing_1/button"));

        profile.Resources.Resources[ResourcesUtils.ArtifactUpgradeResource] = profile.Resources.Resources[ResourcesUtils.Gold] = 1_000_000;
        game.Frames(50, () => _ = ui.Windows.Show<ArtifactsWindow>(hideOtherWindows: true));
        game.Frames(50, ui.Windows.LastOpenedWindow!.Find<ArtifactsWindowElement>()!.Click);
        yield return ("an artifact on its pedestal", game.Frames(30));
        yield return ("it is enhanced", Press("artifactUpgradeContainer/skillsPage/enhanceButton"));
        yield return ("the list of all opens", Press("artifactContainer/unequipButton"));

        double[] Press(string path) => game.Frames(40, ((UIButton)game.Host.Find($"{ui.Windows.LastOpenedWindow!.Name}/{path}")).Click);
    }
}
