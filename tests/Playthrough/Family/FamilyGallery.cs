namespace Velmorin.Playthrough;

public sealed class FamilyGallery : FamilyTest
{
    [Fact]
    public void Empty_house()
    {
        StartWith();
        Show<FamilyCollectionWindow>();
        Keep(after: 1);
        Tap(House + "dateButton");
        Tap(All<FamilyPreview>()[0]);
        Keep("stranger");
        Tap(Info + "lockedPage/skillsButton");
        Keep("stranger_skills");
        Get<GameUi>().Go(new Doors.Family("yuna", "festive"));
        Keep("stranger_look");
        Get<GameUi>().Go(new Doors.NewFamily("noemi"));
        Keep("new_housemate", after: 1.5);
    }

    [Fact]
    public void Pages()
    {
        Start(Sample.Veteran);
        Show<FamilyCollectionWindow>();
        Keep("collection", after: 1);
        Tap(All<FamilyPreview>()[0]);
        foreach (var page in new[] { "Main", "Date", "Gift", "Blessing", "Skills", "Stella", "Skins", "Bond" })
        {
            Tap(Info + "sideBar/" + page);
            Keep(page, after: 0.3);
        }
        Tap(Info + "sideBar/Skills");
        Tap(Info + "skillsPage/steps/craft_brave");
        Keep("craft_attempts");
        Tap(Info + "sideBar/Bond");
        Tap(Info + "bondPage/upgradeButton");
        Keep("bond_question");
        Press(Key.Escape);
        Tap(Info + "bondPage/bondInfoButton");
        Keep("bond_steps");
        Show<FamilyDateNewWindow>();
        Keep("new_date");
        Show(new FamilyDateResultWindow.ShowData([new(FellowRarity.SR, "noemi", "noemid2", "i_noemi_big", 63, 50)]));
        Keep("date_result", after: 1);
    }

    [Fact]
    public void At_the_maximum_with_trillions()
    {
        var amara = Housemate(intimacy: int.MaxValue, bond: FamilyBond.ForeverPlusPlus);
        amara.BlessingSkills["family_blessing_1"] = new() { Id = "family_blessing_1", UpgradeLevel = 60 };
        amara.BuildingSkills["craft_diligent"] = new() { LevelUpgradeCount = 30 };
        amara.CustomBlessedFellows["first"] = "tamsin";
        Sheets = With(Changed<FamilyDataProvider>(",,bond_amara", ",first:R|second:SR|third:SSR:reach_rank_total;99;,bond_amara"));
        StartWith(amara);
        Own("blessing_point_amara", 9_000_000_000_000);
        Show<FamilyCollectionWindow>();
        Keep("max_collection");
        foreach (var page in new[] { FamilyInfoPageType.Blessing, FamilyInfoPageType.Skills, FamilyInfoPageType.Bond })
        {
            Open(page);
            Keep($"max_{page}", after: 0.1);
            Assert.DoesNotContain(All<UIButton>(), button => button is { Name: "upgradeButton", LooksReady: true });
        }
    }
}
