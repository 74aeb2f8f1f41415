/*
 * Tests what a character may wear, which preview picture suits a look, and what can be marked as
 * seen in an interactive scene. Apply sends a look for the heroine and Worn reads back what the
 * profile stored, which can differ from what was sent. Tests that need special rows fill a
 * provider themselves; the others use the shared content.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class WardrobeRulesTests
{
    const string Heroine = "Dirodevad";

    [Fact]
    public void Open_and_owned_items_are_worn_and_the_rest_is_left_out()
    {
        // Dress4 is not owned, so dress1 takes its place. The crown and the red shoes vanish
        // without a refusal, while chest, sent as null, and hips, not sent at all, both end as
        // "l".
        var run = new DualRun().Run(Apply(new() { ["hair"] = "hair1", ["dress"] = "dress4", ["accessory"] = "crown", ["shoes"] = "red", ["chest"] = null! }));
        Assert.Equal("chest=l dress=dress1 hair=hair1 hips=l", Worn(run));

        // Ownership is stored as "slot/item". Only the dress is sent this time, yet the other
        // slots are still filled.
        run.Change((profile, _) => profile.CharacterCustomization.OwnedItems[Heroine] = ["dress/dress4"]).Run(Apply(new() { ["dress"] = "dress4" }));
        Assert.Equal("chest=l dress=dress4 hair=hair1 hips=l", Worn(run));
        run.AssertRefused(Apply(null), "needs a character and slots");
    }

    [Fact]
    public void Colours_are_clamped_and_kept_when_none_are_sent()
    {
        // The first number of a colour is held within 0 to 360 and the second within 0 to 100, so
        // (-5, 900) becomes (0, 100). The second command sends no colour and must leave the first
        // one standing.
        var run = new DualRun().Run(Apply(new(), new() { R = new(-5, 900), G = new(999, -1), B = new(20, 30) }), Apply(new()));

        var color = run.Profile.CharacterCustomization.Settings[Heroine].Color;
        Assert.Equal((new(0, 100), new(360, 0), new(20, 30)), (color.R, color.G, color.B));
    }

    [Fact]
    public void The_first_variation_that_suits_the_sent_items_decides()
    {
        var slots = new CharacterCustomizationSlotsConfigDataProvider();
        slots.FillFromSheetData(TestContent.Table(slots.SheetName, "character_id|slot|item|requires|skins|binary_unlock_type|binary_unlock_value|binary_unlock_modulation",
            [Heroine, "dress", "red", "hair/hair3", "red", "", "", ""],
            [Heroine, "dress", "blue", "", "fine", "reach_rank_total", "9", ""],
            [Heroine, "dress", "blue", "", "plain", "", "", ""]).Rows, "");
        var run = new DualRun(content: TestContent.With(slots));

        // Red alone misses its hair. Blue fits its first row, which is locked until rank 9, and
        // the open row below does not rescue it. Both therefore fall back to dress1.
        Assert.Contains("dress=dress1", Worn(run.Run(Apply(new() { ["dress"] = "red" }), Apply(new() { ["dress"] = "blue" }))));
        Assert.Contains("dress=red", Worn(run.Run(Apply(new() { ["dress"] = "red", ["hair"] = "hair3" }))));
        var (wardrobe, blue) = (new CharacterWardrobe(run.Profile, run.Rules, Heroine), new CharacterCustomizationSetting { Slots = { ["dress"] = "blue" } });
        // Reading skins is more lenient than applying: by default the lock is ignored and "fine"
        // is found, while onlyOpen skips the locked row and reaches "plain".
        Assert.Equal(["fine", "plain"], [.. wardrobe.GetSkins(blue), .. wardrobe.GetSkins(blue, onlyOpen: true)]);
    }

    [Fact]
    public void A_preview_without_requirements_may_stand_beside_one_with()
    {
        var previews = new CharacterCustomPreviewConfigDataProvider();
        // The slash divides the preview into two parts, the second being null when there is none.
        // Spaces around the slash of a requirement do not matter.
        previews.FillFromSheetData(TestContent.Table(previews.SheetName, "id|preview|requirements", ["her", "bun/map", "hair / bun"], ["her", "any", ""]).Rows, "");

        Assert.Equal(new("bun", "map"), previews.GetPreview("her", new() { Slots = { ["hair"] = "bun" } }));
        // No look at all meets no requirement, so only the row without any remains.
        Assert.Equal(new("any", null), previews.GetPreview("her", null));
    }

    [Fact]
    public void Each_hair_with_each_dress_has_a_small_face_of_its_own()
    {
        var run = new DualRun();
        var (wardrobe, previews) = (new CharacterWardrobe(run.Profile, run.Rules, Heroine), run.Rules.Config<CharacterCustomPreviewConfigDataProvider>(run.Profile));
        // Pairs each hair with each dress. A pair without a row of its own would fall back to a
        // picture already used and break the Distinct check below.
        var looks = wardrobe.ItemsOf("hair").SelectMany(_ => wardrobe.ItemsOf("dress"), (hair, dress) => FaceOf(new() { Slots = { ["hair"] = hair, ["dress"] = dress } }));

        Assert.Distinct(looks.Append(FaceOf(null)));

        CharacterCustomPreview FaceOf(CharacterCustomizationSetting? look) => previews.GetPreview("i_character_dirodevad_preview_small", look);
    }

    [Fact]
    public void Only_what_belongs_to_an_open_pose_is_marked_as_seen()
    {
        // The refusals cover, in turn, an empty pose, an unknown scene, an unknown pose, a pose
        // still locked, an empty action, and a dress the pose does not have.
        var run = new DualRun()
            .AssertRefused(new InteractiveSceneMarkPoseSeenCommand { SceneId = "garden" }, "Empty sceneId/poseId")
            .AssertRefused(new InteractiveSceneMarkPoseSeenCommand { SceneId = "moon", PoseId = "stand" }, "Couldn't find interactive scene \"moon\"")
            .AssertRefused(new InteractiveSceneMarkPoseSeenCommand { SceneId = "garden", PoseId = "fly" }, "Couldn't find pose \"fly\"")
            .AssertRefused(new InteractiveSceneMarkActionSeenCommand { SceneId = "garden", PoseId = "bench", ActionId = "tea" }, "\"garden/bench\" is not unlocked")
            .AssertRefused(new InteractiveSceneMarkActionSeenCommand { SceneId = "garden", PoseId = "stand" }, "empty ActionId")
            .AssertRefused(new InteractiveSceneMarkDressSeenCommand { SceneId = "garden", PoseId = "stand", DressId = "dress4" }, "is not part of pose")
            .Run(new InteractiveSceneMarkActionSeenCommand { SceneId = "garden", PoseId = "stand", ActionId = "any" },
                new InteractiveSceneMarkDressSeenCommand { SceneId = "garden", PoseId = "stand", DressId = "dress5" });

        var pose = run.Profile.InteractiveScene.Scenes["garden"].Poses["stand"];
        // Marking an action or a dress does not mark the pose itself, and seeing an action does
        // not make it owned.
        Assert.Equal((false, true, false, true), (pose.Seen, pose.Actions["any"].Seen, pose.Actions["any"].Owned, pose.Dresses["dress5"].Seen));
    }

    [Fact]
    public void Faulty_poses_are_skipped_and_a_third_is_not_shown()
    {
        using var log = RecordingLog.Start();
        var scenes = new InteractiveSceneDataProvider();
        // Ids are trimmed, so " s " joins the scene s, but case counts, so "A" is no duplicate of
        // "a". Row 1 fails before it is stored, which leaves the id "a" free for row 2.
        scenes.FillFromSheetData(TestContent.Table(scenes.SheetName, "scene_id|pose_id|skeleton|background|data_asset|dress_items",
            [" ", "", "", "", "", ""], ["s", "a", "her", "", "", ""], [" s ", "a", "her", "sky", "data", " x, y "], ["s", "a", "him", "sky", "data", ""],
            ["s", "A", "her", "sky", "data", ""], ["s", "c", "her", "sky", "data", ""]).Rows, "");

        Assert.Equal(["s/a", "s/A"], scenes.GetShownPoses().Select(pose => pose.ToString()));
        // The cell is trimmed as a whole and then split at the commas, so the space inside it
        // stays part of the second item.
        Assert.Equal(["x", " y"], scenes.Scenes["s"][0].DressItems);
        // Poses are skipped with a line in the log, not an exception, so the rest of the sheet
        // still loads.
        Assert.All(["Row 0 missing 'scene_id'", "Row 1 (s/a) missing 'background'", "Row 3 duplicate pose 'a'"],
            warning => Assert.Contains(log.Lines, line => line.Contains(warning)));
    }

    static CharacterCustomizationApplyCommand Apply(SortedTextMap<string>? slots, CharacterCustomizationColorSetting? color = null) =>
        new() { CharacterId = Heroine, Slots = slots, Color = color };

    /// <summary>
    /// The slots come out in the order of their names, which the expected texts rely on.
    /// </summary>
    static string Worn(DualRun run) => string.Join(" ", run.Profile.CharacterCustomization.Settings[Heroine].Slots.Select(slot => $"{slot.Key}={slot.Value}"));
}
