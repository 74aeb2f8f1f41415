namespace Velmorin.Playthrough;

public sealed class FellowsGallery : FellowsTest
{
    [Fact]
    public void Collection()
    {
        Start(Sample.FirstHour);
        Show<FellowCollectionWindow>(hideOtherWindows: true);
        Keep(after: 1);
        Show(new FellowNewWindow.ShowData("isaura"));
        Keep("new_fellow", after: 1.5);
    }

    [Fact]
    public void Pages()
    {
        Start(Sample.Veteran);
        Show(new FellowInfoWindow.ShowData("kofi") { AllIds = ["kofi", "tamsin"] });
        Keep("level");
        foreach (var page in new[] { "Operation", "Aptitude", "Stella", "Skins", "Awaken" })
        {
            Tap(Info + "sideBar/" + page);
            Keep(page);
        }
        Tap(Info + "sideBar/Skins");
        Tap(Info + "skinsPage/cards/SkinPreview_festive");
        foreach (var tab in new[] { "upgrade", "skills", "effects" })
        {
            Tap($"{Info}skinsPage/{tab}Tab");
            Keep("skin_" + tab);
        }
        Tap(Info + "closePageButton");
        Tap(Info + "showBioButton");
        Tap(Info + "commonDataView/characterButton");
        Keep("bio", after: 1.5);
        Tap(Info + "closePageButton");
        Tap(Info + "hideUiButton");
        Keep("hidden");
        Press(Key.Escape);
        Assert.Equal(FellowInfoPageType.LevelUp, InfoWindow.Data.Page);
    }

    [Fact]
    public void Questions()
    {
        StartWith(At(20, "zahira"));
        Open(id: "zahira");
        Tap(Info + "levelUpPage/upgradeButton");
        Keep("limit_break");
        Press(Key.Escape);
        Tap(Info + "sideBar/Awaken");
        Tap(Info + "awakenPage/openPanelButton");
        Keep("awaken_question");
    }

    [Fact]
    public void Stranger()
    {
        Start();
        Open(id: "ilvar");
        Keep();
        Tap(Info + "lockedPage/skillsButton");
        Keep("stranger_skills");
        Get<GameUi>().Go(new Doors.Fellow("ilvar", "festive"));
        Keep("stranger_look");
        Assert.Equal(["festive"], All<CharacterSkinPreview>().Select(card => card.Id));
    }

    [Fact]
    public void At_the_maximum_with_trillions()
    {
        var tamsin = At(200);
        (tamsin.AwakenLevel, tamsin.StellaLevel, tamsin.FixedPowerBonus["Resources"]) = (6, 18, int.MaxValue);
        tamsin.Skills = [new() { Id = "op_tamsin", UpgradeLevel = 49 }, new() { Id = "apt_self_r", UpgradeLevel = 39 }];
        StartWith(tamsin);
        Own("fellow_xp", 9_000_000_000_000);
        foreach (var page in Enum.GetValues<FellowInfoPageType>().Where(page => page <= FellowInfoPageType.Stella))
        {
            Open(page);
            Keep($"max_{page}", after: 0.1);
            Assert.DoesNotContain(All<UIButton>(), button => button is { Name: "upgradeButton" or "openPanelButton", LooksReady: true });
        }
    }
}
