/*
 * Tests of loading pictures: whole sets that are kept until unloaded, and small copies shown while
 * the large picture is on its way. Open handles in the asset store tell whether something is still
 * held. Obstacle is awaited before a load, so a test can make it fail or wait.
 */
namespace Velmorin.Client.Tests;

public sealed class PictureSetTests : UiTest
{
    AssetStore Assets => (AssetStore)Game.Assets;

    [Fact]
    public async Task A_set_stays_in_memory_until_it_is_unloaded()
    {
        var loader = new AddressablesSpriteAtlasLoader(Assets);

        await loader.PreloadAtlas("_VillageMainMapAtlas");
        var held = Assets.OpenHandles;
        Assert.True(held > 10);
        // Loading a set again must not take more handles, or UnloadAll could not bring the count
        // back to zero.
        await loader.PreloadAtlas("_VillageMainMapAtlas");
        Assert.Equal(held, Assets.OpenHandles);
        loader.UnloadAll();
        Assert.Equal(0, Assets.OpenHandles);
    }

    [Fact]
    public async Task A_set_that_fails_leaves_nothing_behind_and_is_tried_again()
    {
        using var log = RecordingLog.Start();
        var loader = new AddressablesSpriteAtlasLoader(Assets);
        Assets.Obstacle = _ => Task.FromException(new IOException("unreadable"));

        // Both failures are logged and not thrown, so the awaits pass. Whatever was opened before
        // the failure is given back.
        await loader.PreloadAtlas("_VillageMainMapAtlas");
        await loader.PreloadAtlas("no such set");

        Assert.Equal("[AddressablesSpriteAtlasLoader] Failed to load SpriteAtlas '_VillageMainMapAtlas': unreadable", log.Errors[0]);
        Assert.Equal((2, 0), (log.Errors.Count, Assets.OpenHandles));
        Assets.Obstacle = null;
        await loader.PreloadAtlas("_VillageMainMapAtlas");
        Assert.NotEqual(0, Assets.OpenHandles);
    }

    [Fact]
    public async Task Small_copies_of_large_pictures()
    {
        using var log = RecordingLog.Start();
        var copies = new LowResProvider(Game);
        Assets.Obstacle = address => address.StartsWith("scene", StringComparison.Ordinal) ? Task.FromException(new IOException("unreadable")) : Task.CompletedTask;
        await copies.Init();
        // One copy that fails does not stop the others, and a second Init fetches what is missing.
        Assert.Null(copies.GetSprite("scene-bar_lowres"));
        Assert.NotNull(copies.GetSprite("city-square_lowres"));

        Assets.Obstacle = null;
        await copies.Init();
        Assert.NotNull(copies.GetSprite("scene-bar_lowres"));
        Assert.Null(copies.GetSpriteOrDefault("gold_lowres", null));

        var gate = new TaskCompletionSource();
        Assets.Obstacle = address => address == "scene-bar" ? gate.Task : Task.CompletedTask;
        var picture = new Picture("scene-bar");
        Game.Root.Add(picture);
        // The large picture is held back by the gate, so the small copy fills in. It is swapped as
        // soon as the load ends, without a frame in between.
        Assert.Equal("scene-bar_lowres", picture.Sprite!.Name);
        gate.SetResult();
        Assert.Equal("scene-bar", picture.Sprite!.Name);
    }

    [Fact]
    public void Every_rarity_has_its_pictures()
    {
        // Null is a case of its own, for a fellow without a rarity, and needs pictures too.
        foreach (FellowRarity? rarity in new FellowRarity?[] { null }.Concat(Enum.GetValues<FellowRarity>().Cast<FellowRarity?>()))
        {
            Assert.All([CommonSprites.RarityIcon(rarity), CommonSprites.RarityLabelIcon(rarity), CommonSprites.RarityCharacterBgIcon(rarity)],
                address => Assert.True(Assets.Knows(address), address));
        }
        Assert.Equal(("i_rarity_srp", "i_rarity_label_ssr"), (CommonSprites.RarityIcon(FellowRarity.SRp), CommonSprites.RarityLabelIcon(FellowRarity.SSRp)));
    }
}
